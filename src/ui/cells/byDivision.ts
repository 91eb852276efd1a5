import { type DivisionBand, divisionOf } from '#src/network/messages/ranks';
import { Segment_Config } from '#src/tables/configs';
import type { Board } from './LeaderboardItem';

const nameOf = (division: number): string => Segment_Config.getDataByKey(String(division), 'Name')?.NameShow ?? '';

/** For modes with divisions: the division's shield and name stand before the score. */
export const byDivision = (bands: readonly DivisionBand[]): Board => ({
  mark: ({ score }) => `resComm/textures/division/${divisionOf(score, bands)}`,
  score: ({ score }) => `${nameOf(divisionOf(score, bands))} ${score}`,
});

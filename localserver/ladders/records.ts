import type { RankRecord } from '#src/network/messages/ranks';
import type { Board, Place } from './Ladder';

const PODIUM = 3;

const recordOf = ({ avatar, change, headBox, helpPlant, level, name, ranking, row, score }: Place): RankRecord => ({
  ranking,
  score,
  name,
  avatar,
  headBox,
  change,
  id: level,
  plantIds: JSON.stringify(row),
  helpPlant,
  plant: ranking !== null && ranking < PODIUM && row[0] ? JSON.stringify(row[0]) : undefined,
});

/** A board in the form that the client reads. */
export const recordsOf = ({ own, rows }: Board): { rows: RankRecord[]; own: RankRecord } => ({
  rows: rows.map(recordOf),
  own: recordOf(own),
});

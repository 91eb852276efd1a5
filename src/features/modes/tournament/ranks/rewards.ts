import type { ServerReward } from '#src/framework/data/rewards';
import { serverTables } from '#src/tables/server/index';
import type { DfRewardRow } from '#src/tables/server/rows';

const TAKING_PART = '0';

export const rewardRows = (): readonly DfRewardRow[] => serverTables.allConfigData.dfRewardConfig ?? [];

/** Reads ranks such as "1" and "3|4". */
const placesOf = ({ rank }: DfRewardRow): readonly [first: number, last: number] => {
  const [first = 0, last = first] = rank.split('|').map(Number);
  return [first, last];
};

export function placesName(row: DfRewardRow): string {
  const [first, last] = placesOf(row);
  if (row.rank === TAKING_PART) return '参与奖';
  return first === last ? `第${first}名` : `${first}-${last}名`;
}

/** `place` counts from 1; null for a player who was only in the preliminary. */
export function rewardsFor(place: number | null): readonly ServerReward[] {
  const fits = (row: DfRewardRow): boolean => {
    const [first, last] = placesOf(row);
    return place === null ? row.rank === TAKING_PART : first <= place && place <= last;
  };
  return rewardRows().findLast(fits)?.reward ?? [];
}

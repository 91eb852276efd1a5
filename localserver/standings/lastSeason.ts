import type { RankRecord } from '#src/network/messages/ranks';
import { readLast, type Visitor } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import type { DividedMode } from './modes';
import { rewardsOfPlace } from './seasonRewards';

/** Returns the final places of the last season, with their rewards. */
export function lastSeason(visitor: Visitor, mode: DividedMode) {
  const { own, rows } = recordsOf(readLast(visitor, mode));
  const rewarded = (record: RankRecord) => {
    const ranking = typeof record.ranking === 'number' ? record.ranking : undefined;
    const rewardInfoBeans = ranking === undefined ? [] : rewardsOfPlace(mode, record.score ?? 0, ranking);
    // The places won or lost on the season's last day say nothing any more.
    return { ...record, change: 0, ranking, rewardInfoBeans };
  };
  return { rows: rows.map(rewarded), own: rewarded(own) };
}

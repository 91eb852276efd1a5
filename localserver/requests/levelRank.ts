import type { RankRecord } from '#src/network/messages/ranks';
import { claimLevel, ladders, levelAt, passLevel } from '../accounts/bossLevels';
import { read } from '../ladders/index';
import type { Board } from '../ladders/Ladder';
import { recordsOf } from '../ladders/records';
import { type Requests, reads } from './Requests';

const levels = (board: Board) => {
  const { own, rows } = recordsOf(board);
  return { levelRankInfo: rows, userRankInfo: own };
};

/** Neither rivals nor records of older versions name the level that was reached. */
const withLevel = (row: RankRecord): RankRecord => ({ ...row, id: row.id ?? levelAt(row.score ?? 0) });

export const levelRank: Requests = {
  'levelRank/getLevelRankV1': reads((call, { bossDifficulty }) =>
    levels(read(call, ladders[bossDifficulty] ?? 'easyBosses')),
  ),
  'levelRank/updateBossStarV1': (call, { id }) => {
    passLevel(call, id);
    return { bossChallengeLevelRecordMap: call.account.bossChallengeLevelRecordMap };
  },
  'levelRank/getFirstRewardV1': (call, { id }) => {
    const rewards = claimLevel(call, id);
    return { rewards, bossChallengeRewardRecordMap: call.account.bossChallengeRewardRecordMap };
  },
  'levelRank/getBossRankV1': reads((call) => {
    const { levelRankInfo, userRankInfo } = levels(read(call, 'bossStars'));
    return { levelRankInfo: levelRankInfo.map(withLevel), userRankInfo: withLevel(userRankInfo) };
  }),
};

import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, orEmpty, stateMap } from '../fields';
import { ownRank, ranks } from '../ranks';
import type { Area } from './Area';

const levels = { levelRankInfo: ranks, userRankInfo: ownRank };

/** The levels of the boss challenge and their ranks. */
export const levelRank = {
  /** Reports that the player has passed a level. */
  'levelRank/updateBossStarV1': {
    once: true,
    body: { id: number },
    reply: { bossChallengeLevelRecordMap: stateMap },
  },
  'levelRank/getFirstRewardV1': {
    once: true,
    body: { id: number },
    reply: { rewards: orEmpty(list<ServerReward>()), bossChallengeRewardRecordMap: stateMap },
  },
  'levelRank/getLevelRankV1': { body: { bossDifficulty: number }, reply: levels },
  'levelRank/getBossRankV1': { reply: levels },
  'levelRank/getRoundRankV1': { body: { id: number } },
  'levelRank/updateRoundNumV1': { body: { id: number, userRoundNum: number, plantIds: list<number>() } },
  'levelRank/updateLevelV1': { body: { bossLevel: number, bossDifficulty: number, plantIds: list<number>() } },
} satisfies Area<'levelRank'>;

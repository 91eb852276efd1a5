import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number } from '../fields';
import type { Area } from './Area';

/** "1" by reward. */
const taken = { pvpGamePassFreeLevelMap: map<string>(), pvpGamePassPayLevelMap: map<string>() };
/** The chosen plant by reward; "0" holds that of the gold pass itself. */
const chosen = { pvpGamePassFreeChooseMap: map<string>(), pvpGamePassPayChooseMap: map<string>() };

export const pvpGamePass = {
  'pvpGamePass/homepageV1': {
    reply: {
      ...taken,
      ...chosen,
      pvpGamePassLevel: number,
      /** 0 none, 1 gold, 2 luxury. */
      pvpGamePassPayState: number,
      /** Points earned today. */
      pvpGamePassLevelDailyReward: number,
      /** Purchases of today by goods. */
      levelDailyBuyNumMap: map<string>(),
    },
  },
  /** Type 2 with reward 0 chooses the plant of the pass itself. */
  'pvpGamePass/chooseCardV1': { once: true, body: { type: number, rewardId: number, cardId: number }, reply: chosen },
  /** Claims everything at once with method 1 and id 0. */
  'pvpGamePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { ...taken, rewards: list<ServerReward>() },
  },
} satisfies Area<'pvpGamePass'>;

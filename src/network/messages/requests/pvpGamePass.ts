import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, oneOf, orEmpty } from '../fields';
import type { PassState } from '../passes';
import type { Area } from './Area';

/** "1" for each reward that was claimed, by its id. */
const taken = { pvpGamePassFreeLevelMap: map<string>(), pvpGamePassPayLevelMap: map<string>() };
/** The chosen plant by reward; "0" holds the plant that comes with the gold pass itself. */
const chosen = { pvpGamePassFreeChooseMap: map<string>(), pvpGamePassPayChooseMap: map<string>() };

export const pvpGamePass = {
  'pvpGamePass/homepageV1': {
    reply: {
      pvpGamePassFreeLevelMap: orEmpty(taken.pvpGamePassFreeLevelMap),
      pvpGamePassPayLevelMap: orEmpty(taken.pvpGamePassPayLevelMap),
      pvpGamePassFreeChooseMap: orEmpty(chosen.pvpGamePassFreeChooseMap),
      pvpGamePassPayChooseMap: orEmpty(chosen.pvpGamePassPayChooseMap),
      pvpGamePassLevel: number,
      pvpGamePassPayState: oneOf<PassState>(),
      /** Levels earned today. */
      pvpGamePassLevelDailyReward: number,
      /** Purchases of today by goods. */
      levelDailyBuyNumMap: orEmpty(map<string>()),
    },
  },
  /** With `type` 2 and `rewardId` 0, chooses the plant that comes with the gold pass itself. */
  'pvpGamePass/chooseCardV1': { once: true, body: { type: number, rewardId: number, cardId: number }, reply: chosen },
  /** With `collectionMethod` 1 and `rewardId` 0, claims all rewards at once. */
  'pvpGamePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { ...taken, rewards: list<ServerReward>() },
  },
} satisfies Area<'pvpGamePass'>;

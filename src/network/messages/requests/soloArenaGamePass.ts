import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, oneOf, orEmpty } from '../fields';
import type { PassState } from '../passes';
import type { Area } from './Area';

/** "1" for each reward that was claimed, by its id. */
const taken = { soloGamePassFreeLevelMap: map<string>(), soloGamePassPayLevelMap: map<string>() };
/** The chosen plant by reward; "0" holds the plant that comes with the gold pass itself. */
const chosen = { soloGamePassFreeChooseMap: map<string>(), soloGamePassPayChooseMap: map<string>() };

export const soloArenaGamePass = {
  'soloArenaGamePass/homepageV1': {
    reply: {
      soloGamePassFreeLevelMap: orEmpty(taken.soloGamePassFreeLevelMap),
      soloGamePassPayLevelMap: orEmpty(taken.soloGamePassPayLevelMap),
      soloGamePassFreeChooseMap: orEmpty(chosen.soloGamePassFreeChooseMap),
      soloGamePassPayChooseMap: orEmpty(chosen.soloGamePassPayChooseMap),
      soloGamePassLevel: number,
      soloGamePassPayState: oneOf<PassState>(),
      /** Levels earned today. */
      soloGamePassLevelDailyReward: number,
      /** The season with which the lists of its goods begin. */
      soloInitSeasonId: number,
    },
  },
  /** With `type` 2 and `rewardId` 0, chooses the plant that comes with the gold pass itself. */
  'soloArenaGamePass/chooseCardV1': {
    once: true,
    body: { type: number, rewardId: number, cardId: number },
    reply: chosen,
  },
  /** With `collectionMethod` 1 and `rewardId` 0, claims all rewards at once. */
  'soloArenaGamePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { ...taken, rewards: list<ServerReward>() },
  },
} satisfies Area<'soloArenaGamePass'>;

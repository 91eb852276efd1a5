import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number } from '../fields';
import type { Area } from './Area';

/** "1" by reward. */
const taken = { soloGamePassFreeLevelMap: map<string>(), soloGamePassPayLevelMap: map<string>() };
/** The chosen plant by reward; "0" holds that of the gold pass itself. */
const chosen = { soloGamePassFreeChooseMap: map<string>(), soloGamePassPayChooseMap: map<string>() };

export const soloArenaGamePass = {
  'soloArenaGamePass/homepageV1': {
    reply: {
      ...taken,
      ...chosen,
      soloGamePassLevel: number,
      /** 0 none, 1 gold, 2 luxury. */
      soloGamePassPayState: number,
      /** Levels earned today. */
      soloGamePassLevelDailyReward: number,
      /** The season with which the lists of its goods begin. */
      soloInitSeasonId: number,
    },
  },
  /** Type 2 with reward 0 chooses the plant of the pass itself. */
  'soloArenaGamePass/chooseCardV1': {
    once: true,
    body: { type: number, rewardId: number, cardId: number },
    reply: chosen,
  },
  /** Claims everything at once with method 1 and id 0. */
  'soloArenaGamePass/getRewardsV1': {
    once: true,
    body: { collectionMethod: number, rewardId: number },
    reply: { ...taken, rewards: list<ServerReward>() },
  },
} satisfies Area<'soloArenaGamePass'>;

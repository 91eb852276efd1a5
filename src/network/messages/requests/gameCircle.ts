import type { ServerReward } from '#src/framework/data/rewards';
import { boolean, list, longString, number, stateMap, string } from '../fields';
import type { Area } from './Area';

const claimed = { once: true as const, gameIdIsNumber: true as const, reply: { rewards: list<ServerReward>() } };

/** The game's page on WeChat, and what taking part in it brings. */
export const gameCircle = {
  /** The body carries the platform's own counts, encrypted: only the game server can read them. */
  'gameCircle/homePageV1': {
    gameIdIsNumber: true,
    body: { sessionKey: string, encryptedData: longString, iv: string },
    reply: {
      newReward: boolean,
      /** Days on which the player has signed in. */
      signInDay: number,
      /** Days whose reward was taken. */
      signInReward: list<string>(),
      /** 0 in progress, 1 to be taken, 2 taken. */
      taskRewardState: stateMap,
      likeNum: number,
      shareNum: number,
      shareVideoNum: number,
      totalLikeNum: number,
    },
  },
  'gameCircle/getNewRewardV1': claimed,
  'gameCircle/getSignInRewardV1': { ...claimed, body: { day: number } },
  'gameCircle/getTaskRewardV1': { ...claimed, body: { id: number } },
} satisfies Area<'gameCircle'>;

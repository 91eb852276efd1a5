import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, orEmpty, stateMap, string } from '../fields';
import type { Area } from './Area';

const rewards = list<ServerReward>();

export const signIn = {
  'signIn/homePageV1': {
    reply: {
      /** Counts the days on which the player has logged in, from 1. */
      userLoginDay: number,
      /** "1" for each day of the table that was signed. */
      signInStateMap: orEmpty(stateMap),
    },
  },
  'signIn/signInV1': { once: true, reply: { rewards } },
  /** Makes up a missed day. */
  'signIn/supplementarySignInV1': { once: true, body: { days: string }, reply: { rewards } },
} satisfies Area<'signIn'>;

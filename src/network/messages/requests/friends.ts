import { list, optional } from '../fields';
import type { Area } from './Area';

export const friends = {
  /** Friends who came by the player's invitation. */
  'friends/homePageV1': { reply: { userFriends: optional(list<unknown>()) } },
} satisfies Area<'friends'>;

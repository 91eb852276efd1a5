import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, optional, stateMap } from '../fields';
import type { Area } from './Area';

export interface InvitedFriend {
  openId: string;
  avatarUrl?: string;
}

export const friends = {
  /** Friends who came by the player's invitation, and the tiers whose reward was taken. */
  'friends/homePageV1': {
    reply: { userFriends: optional(list<InvitedFriend>()), friendsRewardMap: optional(stateMap) },
  },
  'friends/getInviteFriendsRewardV1': { once: true, body: { id: number }, reply: { rewards: list<ServerReward>() } },
} satisfies Area<'friends'>;

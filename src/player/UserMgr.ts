import type { vq_common_user_userinfo } from '#src/platform/adapters/requests';
import { Lifecycle } from './start/Lifecycle';

/**
 * The player's record. Each topic is a class in a file of its own and builds on the one before it: the record itself,
 * counters, plants, purchases, teams, runs, wallet, and how all of it is loaded.
 */
export class UserMgr extends Lifecycle {
  /** Invited friends that a tester has made up. */
  gmAddInviteCount: vq_common_user_userinfo[] = [];
}

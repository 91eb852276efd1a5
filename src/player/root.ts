import { gg } from '#src/framework/gg';
import { UserMgr } from './UserMgr';

/** Gives the root object the player's record, once. */
export function buildPlayer(): void {
  gg.userMgr = new UserMgr();
}

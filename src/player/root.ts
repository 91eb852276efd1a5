import { gg } from '#src/framework/gg';
import { neighbours as network } from '#src/network/neighbours';
import { neighbours as platform } from '#src/platform/neighbours';
import { UserMgr } from './UserMgr';

/** Gives the root object the player's record, once, and the record to those who ask for it from below. */
export function buildPlayer(): void {
  gg.userMgr = new UserMgr();
  platform.userMgr = gg.userMgr;
  network.userMgr = gg.userMgr;
}

import { gg } from '#src/framework/gg';
import { plug } from '#src/upper/index';
import { UserMgr } from './UserMgr';

/** Gives the root object the player's record, once, and the record to those who ask for it from below. */
export function buildPlayer(): void {
  gg.userMgr = new UserMgr();
  plug({ player: gg.userMgr });
}

import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

// How far the player has come.
export const runs = (): number => gg.userMgr.getAllRoundNum();
export const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

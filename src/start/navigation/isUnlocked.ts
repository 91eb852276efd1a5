import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

/** Otherwise the player is told what is missing. */
export function isUnlocked(feature: ProStuck): boolean {
  const { unLock, tip } = gg.gameMgr.checkProUnlock(feature);
  if (!unLock) gg.tzUtils.showToast(tip);
  return unLock;
}

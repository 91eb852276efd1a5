import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

const told = ({ tip, unLock }: { tip: string; unLock: boolean }): boolean => {
  if (!unLock) gg.tzUtils.showToast(tip);
  return unLock;
};

export const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

/** Whether a feature is unlocked. If it isn't, the player is told what is missing. */
export const isUnlocked = (feature: ProStuck): boolean => told(gg.gameMgr.checkProUnlock(feature));

/** The trophy road opens with runs instead of trophies. */
export const isTrophyRoadOpen = (): boolean => gg.userMgr.getAllRoundNum() >= 3;

/** What unlocks the arena: either of its two modes does, and this is the nearer goal. */
export const arenaUnlock = () => {
  const [ranked, solo] = [ProStuck.PVP, ProStuck.BattleSolo].map((mode) => gg.gameMgr.checkProUnlock(mode));
  return solo!.unLockNum < ranked!.unLockNum ? solo! : ranked!;
};
export const isArenaUnlocked = (): boolean => told(arenaUnlock());

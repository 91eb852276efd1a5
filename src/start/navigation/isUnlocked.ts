import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

const told = ({ tip, unLock }: { tip: string; unLock: boolean }): boolean => {
  if (!unLock) gg.tzUtils.showToast(tip);
  return unLock;
};

export const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

/** The same, but the player is told what is missing. */
export const isUnlocked = (feature: ProStuck): boolean => told(gg.gameMgr.checkProUnlock(feature));

/** Those who may enter the arena by one of its two modes see the nearer goal. */
export const arenaUnlock = () => {
  const [ranked, solo] = [ProStuck.PVP, ProStuck.BattleSolo].map((mode) => gg.gameMgr.checkProUnlock(mode));
  return solo!.unLockNum < ranked!.unLockNum ? solo! : ranked!;
};
export const isArenaUnlocked = (): boolean => told(arenaUnlock());

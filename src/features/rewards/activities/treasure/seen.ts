import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

const SEEN = 'openShipmasterTreasure';

/** The chests have a red point until the player has looked at them on this device. */
export const isTreasureNew = (): boolean =>
  gg.gameMgr.checkProUnlock(ProStuck.LimitActivity).unLock && !Number(gg.storage.getItem(SEEN));

export const noteTreasure = (): void => gg.storage.setItem(SEEN, '1');

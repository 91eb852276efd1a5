import type { ProStuck } from '#src/enums/run';
import type { CardStates, GiftPackStates } from './messages/requests/mall';

/** What purchases change in the server's record of the player. */
export interface PurchaseRecord {
  monthlyCardState?: Partial<CardStates & GiftPackStates>;
  demonTowerPassCoupon?: number;
  pvePassCoupon?: number;
}

/** What the requests ask of the game above them. Each owner puts itself in when it is built. */
export interface Neighbours {
  userMgr: { getServerData(): PurchaseRecord };
  gameMgr: { checkProUnlock(feature: ProStuck): { unLock: boolean } };
}

const nobody: PurchaseRecord = {};

export const neighbours: Neighbours = {
  userMgr: { getServerData: () => nobody },
  gameMgr: { checkProUnlock: () => ({ unLock: false }) },
};

import { EAwardType } from '#src/enums/EAwardType';
import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { type FightItemConfigRow, serverTables } from '#src/tables/server/index';
import { topic } from './topic';

/**
 * The currency that unlocks an item, by its `unlock` type. Items of other types come with passes, events and the like.
 */
const currencies: Readonly<Partial<Record<number, Ecurrency.Jewel | Ecurrency.JB>>> = {
  [EAwardType.JEWEL]: Ecurrency.Jewel,
  [EAwardType.GOLD]: Ecurrency.JB,
};

/** Items for the shop of the runs, which the player unlocks once. */
export const battleItems = topic(['_fightItemIds'], {
  get fightItemIds(): number[] {
    return this._fightItemIds;
  },

  set fightItemIds(ids: number[] | null | undefined) {
    if (ids) this._fightItemIds = ids;
  },

  fightItemIsUnlock(itemId: number): boolean {
    return this._fightItemIds.includes(itemId);
  },

  /** Whether the player can pay for unlocking the item. */
  unlockNumMeet({ unlock, unlockNum }: FightItemConfigRow): boolean {
    const currency = currencies[unlock];
    return currency !== undefined && unlockNum <= gg.userMgr.getCurrencyNum(currency);
  },

  /** Whether the item is still locked and the player can pay for unlocking it. */
  isPropsUnlock(itemId: number): boolean {
    const row = this.getPropsConfig(itemId);
    return !!row && !this.fightItemIsUnlock(itemId) && this.unlockNumMeet(row);
  },

  allPropsHaveUnlock(): boolean {
    return this.isPhasePropsUnlock(0);
  },

  /** Whether any item of a tier can be unlocked now; 0 for all tiers. */
  isPhasePropsUnlock(rank: number): boolean {
    const rows = serverTables.allConfigData?.fightItemConfig ?? [];
    return rows.some((row) => row.rank !== 0 && (!rank || row.rank === rank) && this.isPropsUnlock(row.itemId));
  },

  /** Unlocks an item for its price. */
  unlockProps(row: FightItemConfigRow, done?: () => void, fail?: () => void): void {
    const { itemId, unlock, unlockNum } = row;
    const unlocked = (): void => {
      if (!this.fightItemIsUnlock(itemId)) this._fightItemIds.push(itemId);
      gg.userMgr.changeCurrency(-unlockNum, currencies[unlock]!, false, null, false, '解锁道具');
      done?.();
    };
    if (!this.unlockNumMeet(row)) fail?.();
    else CommonRequest.getInstance().toRequest('shop/buyFightItemV1', { fightItemId: itemId }, unlocked, fail);
  },
});

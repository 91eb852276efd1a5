import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import type { OnReply } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { did } from '#src/upper/deeds';
import { topic } from '../topic';
import { describeCurrency, reportChanges } from './resourceReports';

/** Every change of a currency goes through here. */
export const currencies = topic({
  get JB(): number {
    return this.getServerData().goldCoin;
  },

  /**
   * Adds an amount, which may be negative, to a currency. The server has already granted or charged it, except for gold
   * and stamina that are spent: those are reported to it, unless `syncSpend` is off, and `onSpent` gets its reply. What
   * they buy may be kept only in the client's record, so write that first: it is stored together with the payment.
   */
  changeCurrency(
    amount: number | null | undefined,
    currency: Ecurrency,
    showToast = false,
    onSpent: OnReply | null = null,
    syncSpend = true,
    reason = '',
  ): true | undefined {
    if (amount == null || Number.isNaN(amount)) {
      console.log('changeCurrency err ', currency);
      return undefined;
    }
    if (showToast) gg.tzUtils.showToastItem(amount, currency);
    const isTold = amount < 0 && syncSpend && (currency === Ecurrency.JB || currency === Ecurrency.TL);
    if (isTold) {
      const spent = onSpent ?? undefined;
      if (currency === Ecurrency.JB) vq_common.serverdata.spendGoldCoin(-amount, spent);
      if (currency === Ecurrency.TL) vq_common.serverdata.spendPhysicalStrength(-amount, spent);
    }
    this._apply(amount, currency);
    this.saveData(isTold ? 1 : 0);
    if (reason && currency !== Ecurrency.TL) {
      reportChanges([describeCurrency(currency, amount, this.holding(currency), reason)]);
    }
    return true;
  },

  _apply(amount: number, currency: Ecurrency): void {
    const record = this.getServerData();
    const { eventManager } = gg;
    switch (currency) {
      case Ecurrency.JB:
        record.goldCoin = Math.max(0, Math.floor(record.goldCoin + amount));
        if (amount > 0) {
          this.data.totalGetGold += amount;
          did('goldGained', amount);
        }
        eventManager.emit('OnUserCoinChange');
        eventManager.emit('UnlockBuffCardRedPoint');
        eventManager.emit('runeRedPoint');
        break;
      case Ecurrency.TL:
        this.setTL(Math.max(0, Math.floor(this.TL + amount)));
        if (amount < 0) did('staminaSpent', -amount);
        break;
      case Ecurrency.Score:
        this.setScore(this.getScore() + amount);
        break;
      case Ecurrency.SkinCoin:
        record.skinCoin += amount;
        eventManager.emit('skinChip');
        break;
      case Ecurrency.Jewel:
        record.diamonds += amount;
        if (amount < 0) {
          this.data.totalConsumeDiamond -= amount;
          did('diamondsSpent', -amount);
        }
        eventManager.emit('diamonds');
        eventManager.emit('Item_Data_Update');
        break;
      case Ecurrency.Seed:
        record.userGoldSeed += amount;
        eventManager.emit('OnUserGoldSeed');
        break;
      case Ecurrency.PVPGold:
        this.addArenaCoin(amount);
        eventManager.emit('OnPvpGold');
        break;
      case Ecurrency.DiamondOneDrawTicket:
        this.addDiamondOneDrawTicket(amount);
        break;
      case Ecurrency.DiamondTenDrawTicket:
        this.addDiamondTenDrawTicket(amount);
        break;
    }
  },

  holding(currency: Ecurrency): number {
    const record = this.getServerData();
    const holdings: Record<Ecurrency, number> = {
      [Ecurrency.JB]: record.goldCoin,
      [Ecurrency.TL]: this.TL,
      [Ecurrency.Score]: this.getScore(),
      [Ecurrency.SkinCoin]: record.skinCoin,
      [Ecurrency.Jewel]: record.diamonds,
      [Ecurrency.Seed]: record.userGoldSeed,
      [Ecurrency.TaskActive]: 0,
      [Ecurrency.PVPGold]: record.arenaCoin,
      [Ecurrency.DiamondOneDrawTicket]: record.diamondsOneDrawTicket,
      [Ecurrency.DiamondTenDrawTicket]: record.diamondsTenDrawTicket,
    };
    return holdings[currency];
  },

  /** Returns how much gold, diamonds or arena coins the player has; 0 for the other currencies. */
  getCurrencyNum(currency: Ecurrency): number {
    const isAnswered = [Ecurrency.JB, Ecurrency.Jewel, Ecurrency.PVPGold].includes(currency);
    return isAnswered ? this.holding(currency) : 0;
  },

  /** Returns how much gold or stamina is missing; 0 or less when there is enough. */
  enoughCurrency(amount: number, currency = Ecurrency.JB): number {
    return currency === Ecurrency.JB || currency === Ecurrency.TL ? amount - this.holding(currency) : 0;
  },

  getScore(): number {
    return this.data.score;
  },

  setScore(score: number): void {
    this.data.score = score;
    gg.eventManager.emit('rankScoreChange');
  },

  addSkinCoin(amount: number, toast = false, reason?: string): void {
    this.changeCurrency(amount, Ecurrency.SkinCoin, toast, null, true, reason);
  },
});

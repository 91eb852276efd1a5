import { ActionPlant } from '#src/enums/ActionPlant';
import { PackKind } from '#src/enums/PackKind';
import type { ERewardTypes } from '#src/enums/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';
import { vq_common } from '#src/platform/vq_common';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { type GiftPackRow, serverTables } from '#src/tables/server/index';
import { topic } from '../topic';

const FIRST_PURCHASE_GROUPS = [1, 2, 3];
/** On how many days a first-charge pack brings a reward. */
const CHARGE_DAYS = 3;
const PEACH_PACK = 1055;
const SEEN_PACKS = 'GIFTPACKDATA';

export const packsOf = (kind: PackKind): GiftPackRow[] =>
  (serverTables.allConfigData?.giftPackConfig ?? []).filter(({ type }) => type[0] === kind);

/** Packs that can be bought once, or once more each chapter. */
export const giftPacks = topic(['_firstCharges', '_seenPacks'], {
  _getPayedFirshGiftPack(): GiftPackRow[] {
    if (!this._firstCharges.length) this._firstCharges = packsOf(PackKind.firstCharge);
    return this._firstCharges;
  },

  /** Is a first-charge pack still on offer? */
  isPayfirstCharge(): boolean {
    return this._getPayedFirshGiftPack().some(({ id }) => !this._isChargeBought(id));
  },

  isShowFirstCharge(): boolean {
    const packs = this._getPayedFirshGiftPack();
    const claimed = packs.reduce((sum, { id }) => sum + this._daysClaimed(id), 0);
    return claimed < CHARGE_DAYS * packs.length || this._firstPurchasesLeft().length > 0;
  },

  /** Does a first-charge pack have a reward for today that isn't taken yet? */
  isCanFirstCharge(): boolean {
    const lastClaims = this.getServerData().monthlyCardState.firstChargeGiftPackDailyRewardTimeMap ?? {};
    const { now } = vq_common.servertime;
    return this._getPayedFirshGiftPack().some(({ id }) => {
      if (!this._isChargeBought(id)) return false;
      const last = Number(lastClaims[id] ?? 0);
      return !last || (this._daysClaimed(id) < CHARGE_DAYS && !TimeUtils.IsSameDay(last, now));
    });
  },

  isPayedFirstCharge(packId?: number | null): boolean {
    if (!packId || packId <= 0) return false;
    const isFirstCharge = this._getPayedFirshGiftPack().some(({ id }) => id === packId);
    return (isFirstCharge && this._isChargeBought(packId)) || this._isFirstPurchaseBought(packId);
  },

  /** The reward plants of packs that can still be bought, in the order of their offers. */
  fitstChargeGetNotBuy(): number[] {
    const rewards = this._firstPurchasesLeft().flatMap((pack) => pack.reward1[0]?.itemId ?? []);
    return this._isChargeBought(PEACH_PACK) ? rewards : [ActionPlant.taozi, ...rewards];
  },

  getFirstCharge_firstPurchaseGiftPackStateMap(packId: number): string | number | undefined {
    return this.getServerData().monthlyCardState.firstPurchaseGiftPackStateMap?.[packId];
  },

  addFirstCharge_firstPurchaseGiftPackStateMap(packId: number): void {
    (this.getServerData().monthlyCardState.firstPurchaseGiftPackStateMap ??= {})[packId] = '1';
  },

  getIsFirstPay(): boolean {
    const { firstPurchaseGiftPackState, firstPurchaseGiftPackStateMap = {} } = this.getServerData().monthlyCardState;
    const bought = Object.values(firstPurchaseGiftPackStateMap).filter((state) => String(state) === '1');
    return firstPurchaseGiftPackState === 1 && bought.length === 2;
  },

  getISNewGitPayIndex(index: number): boolean {
    if (this.is011PrePlayer()) return true;
    if (index === 0) return this.isPayfirstCharge();
    const packId = gg.gameMgr.getTeamPackPayID()[index];
    return packId !== undefined && !gg.gameMgr.isCanBuyGenrePackById(packId);
  },

  getChapterGiftsBuyCs(packId: number): number {
    return Number(this.getServerData().monthlyCardState.chapterGiftPackStateMap?.[packId] ?? 0);
  },

  setChapterGiftBuyCs(packId: number, count: number): void {
    (this.getServerData().monthlyCardState.chapterGiftPackStateMap ??= {})[packId] = String(count);
  },

  /** Returns the packs that the player's trophies have revealed and that aren't bought yet. */
  getChapterGifts(): GiftPackRow[] {
    return packsOf(PackKind.chapter).filter(
      ({ id, groupId }) => groupId <= this.getMaxCup() && this.getChapterGiftsBuyCs(id) === 0,
    );
  },

  /** Does the player choose the reward? */
  typeIsChoose(rewardType: ERewardTypes): boolean {
    return leavesChoice({ rewardType });
  },

  /** School packs that the player has looked at. */
  get openGiftPackData(): Record<string, boolean> {
    return (this._seenPacks ??= readMap<boolean>(SEEN_PACKS));
  },

  set openGiftPackData(seen: Record<string, boolean>) {
    this._seenPacks = seen;
  },

  updateGiftPackData(packId: number): void {
    const seen = this.openGiftPackData;
    if (seen[packId]) return;
    seen[packId] = true;
    gg.storage.setItem(SEEN_PACKS, JSON.stringify(seen));
    this.checkGenrePackRedPoint();
  },

  isShowGenrePackRedPoint(packId: number): boolean {
    return !this.openGiftPackData[packId] && gg.gameMgr.isCanBuyGenrePackById(packId);
  },

  checkGenrePackRedPoint(): void {
    const genrePack = packsOf(PackKind.genre).some(({ id }) => this.isShowGenrePackRedPoint(id));
    gg.eventManager.emit('OnUpdateRedPot', { genrePack });
  },

  /** Returns, for each group, the first pack that isn't bought yet. */
  _firstPurchasesLeft(): GiftPackRow[] {
    const packs = packsOf(PackKind.firstPurchase).filter(({ id }) => !this._isFirstPurchaseBought(id));
    return FIRST_PURCHASE_GROUPS.flatMap((group) => packs.find(({ groupId }) => groupId === group) ?? []);
  },

  /** The server may count the purchases: two payments can be under way at once. */
  _isFirstPurchaseBought(packId: number): boolean {
    return Number(this.getFirstCharge_firstPurchaseGiftPackStateMap(packId) ?? 0) > 0;
  },

  /** The server tells when the pack was bought, in whatever form: only 0 and an empty text mean that it wasn't. */
  _isChargeBought(packId: number): boolean {
    return Number(this.getServerData().monthlyCardState.firstChargeGiftPackOpenTimeMap?.[packId] ?? 0) !== 0;
  },

  _daysClaimed(packId: number): number {
    return Number(this.getServerData().monthlyCardState.firstChargeGiftPackRewardNumMap?.[packId] ?? 0);
  },
});

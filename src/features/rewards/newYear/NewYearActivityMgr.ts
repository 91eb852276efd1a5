import { ERewardState, EShopType } from '#src/enums/states';
import { ActivityMgr } from '#src/features/rewards/activities/ActivityMgr';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Told } from '#src/network/messages/requests/index';
import type { NewYearExchangeRow, NewYearSignRow } from '#src/network/messages/requests/newYear';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import type { NewYear } from '#src/upper/NewYear';

/** The event's pages, in the order of their tabs. */
export enum ENewYearActivityType {
  sign = 0,
  exchange = 1,
  gift = 2,
}

const { alreadyGet, canGet, unmet } = ERewardState;

/** The new-year event: gifts for coming back, lucky bags from battles, and packs. */
export class NewYearActivityMgr extends ActivityMgr<'newYear/homePageV1'> implements NewYear {
  static get Inst(): NewYearActivityMgr {
    return single(NewYearActivityMgr);
  }

  protected override readonly homePath = 'newYear/homePageV1';
  protected override readonly news = { newYear: true };

  private _config: Told<'newYear/getConfigV1'> | null = null;

  /**
   * Loads the event when the player comes to the lobby. Battles bring lucky bags without telling the player, who learns
   * of them here.
   */
  async init(): Promise<void> {
    const before = this.isOpen ? this.bags : null;
    await this.loadAll();
    const found = this.bags - (before ?? this.bags);
    if (found > 0) gg.tzUtils.showToast(`战斗中获得新春福袋x${found}`);
  }

  /** Loads the event's tables and its home record; false if either is missing. */
  override async loadAll(): Promise<boolean> {
    const [, isThere] = await Promise.all([this._getConfig(), this.load()]);
    return !!this._config && isThere;
  }

  /** Loads the event's tables until there are any: some servers send none before the event begins. */
  private async _getConfig(): Promise<void> {
    if (this.signs.length > 0 || this.exchanges.length > 0) return;
    this._config = (await lookUp('newYear/getConfigV1', {})) ?? this._config;
  }

  get isOpen(): boolean {
    const { home } = this;
    const { now } = vq_common.servertime;
    return (
      !!home?.newYearActivityOpenState && now >= home.newYearActivityOpenTime && now < home.newYearActivityCloseTime
    );
  }

  override get end(): number {
    return this.home?.newYearActivityCloseTime ?? 0;
  }

  get mianBtnRedPoint(): boolean {
    return this.isOpen && this.getRedPointState(ENewYearActivityType.sign);
  }

  getRedPointState(tab: ENewYearActivityType): boolean {
    return tab === ENewYearActivityType.sign && this.signs.some((row) => this.signRewardState(row) === canGet);
  }

  protected override tell(): void {
    super.tell();
    gg.eventManager.emit('NewYearRedPointUpdate');
  }

  // Days

  get signs(): readonly NewYearSignRow[] {
    return this._config?.newYearSignInConfig ?? [];
  }

  get days(): number {
    return this.home?.newYearSignInDay ?? 0;
  }

  signRewardState({ days, id }: NewYearSignRow): ERewardState {
    if (days > this.days) return unmet;
    return (this.home?.newYearSignInRewardStateMap[id] ?? 0) > 0 ? alreadyGet : canGet;
  }

  /** Null when the server refuses; the player is told so. */
  getSignInReward(id: number, cardId?: number) {
    return this.take('newYear/getSignInRewardV1', { id, cardId }, (reply) => ({
      newYearSignInRewardStateMap: reply.newYearSignInRewardStateMap,
      newYearSignInDay: reply.signInDay,
    }));
  }

  // Lucky bags

  get exchanges(): readonly NewYearExchangeRow[] {
    return this._config?.newYearShopConfig ?? [];
  }

  get bags(): number {
    return this.home?.userRedLantern ?? 0;
  }

  addUserRedLantern(_count: number): void {
    if (this.home) this.loadAnew();
  }

  getExchangeRewardCount(id: number): number {
    return this.home?.userNewYearExchangeNumMap[id] ?? 0;
  }

  getExchangeState({ id, spendNum, totalNum }: NewYearExchangeRow): ERewardState {
    if (this.getExchangeRewardCount(id) >= totalNum) return alreadyGet;
    return this.bags >= spendNum ? canGet : unmet;
  }

  getExchangeReward(id: number, cardId?: number) {
    return this.take('newYear/exchangeShopV1', { id, cardId }, (reply) => ({
      userNewYearExchangeNumMap: reply.userNewYearExchangeNumMap,
      userRedLantern: reply.itemNum,
    }));
  }

  // Packs

  get packs(): readonly ShopConfigRow[] {
    return serverTables.allConfigData.shopConfig.filter(({ shopType }) => shopType === EShopType.newYear);
  }

  getGiftBuyCount(goodsId: number): number {
    return Number(this.home?.userLimitGoodsBuyNumMap[goodsId] ?? 0);
  }

  getGiftState({ goodsId, limit0 = 0 }: ShopConfigRow): ERewardState {
    return this.getGiftBuyCount(goodsId) >= limit0 ? alreadyGet : canGet;
  }

  addGiftBuyNum(goodsId: number): void {
    this.noteBought(({ userLimitGoodsBuyNumMap: bought }) => ({
      userLimitGoodsBuyNumMap: { ...bought, [goodsId]: this.getGiftBuyCount(goodsId) + 1 },
    }));
  }
}

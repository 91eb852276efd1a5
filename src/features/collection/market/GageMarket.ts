import { type ClickEvent, ToggleGroup } from '#engine';
import { type MarketFilterEntry, MarketFilterType } from '#src/enums/market';
import { fillTile } from '#src/features/collection/looks/plantTile';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import {
  type ChallengeBossMarketHomeData,
  type MarketListing,
  MarketListingState,
  type MarketPage,
  type RentalCardRecord,
} from '#src/network/messages/requests/bossChallengeLease';
import { askLater } from '#src/network/requests/askServer';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { succeeds } from '#src/network/requests/succeeds';
import { vq_common } from '#src/platform/vq_common';
import { open, ViewMgr } from '#src/start/navigation/ViewMgr';
import { BaseClass } from '#src/ui/base/BaseClass';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { WAITING } from '#src/ui/kit/hubs';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { CustomList } from '#src/ui/widgets/CustomList';
import { MarketChooseType } from './GageChoosePop';
import { MarketMgr, type MarketQuery } from './MarketMgr';
import { drawHire, drawMyHire, isListed, isReservable } from './ownTabs';
import { formartPlayerName, MarketSortType, MarketTab, sortNames, sortTypes } from './sorts';
import { readyOf } from './tellWon';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GageMarket: undefined;
  }
}

const UNLIMITED = 9999;
/** Pause before the result of the reservations' draw is asked for again. */
const RETRY_MS = 10_000;
/** What reports call the rewards that a lent plant has earned. */
const INCOME = '租凭市场收益奖励';

const empty: Readonly<Partial<Record<MarketTab, string>>> = {
  [MarketTab.Borrow]: '租赁市场暂时没有精灵出租',
  [MarketTab.Subscribe]: '预约市场暂时没有精灵可预约\n仅十星及以上的精灵才可进入预约市场',
};

/** The market on which players lend each other plants. */
export class GageMarket extends PopupPanel<undefined> {
  static override readonly className: string = 'GageMarket';
  protected override readonly panel = PanelConfigs.GageMarket;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';

  private _sortType = MarketSortType.HotLeast;
  /** The sort order last used for reservations. */
  private _yuyueSortType: MarketSortType | null = null;
  private _filterData: readonly MarketFilterEntry[] = [];
  private _page: MarketPage | null = null;
  /** Counts what the server was asked: only the answer to the last question is shown. */
  private _questions = 0;
  private _isWaiting = false;
  /** Server time before which the result of the reservations' draw isn't asked for again. */
  private _nextLook = 0;

  override onLoad(): void {
    const { eventManager } = gg;
    // A tap on the open tab loads it anew.
    for (const event of ['checked', 'checkedAgain'] as const) this.$('_tabs')!.on(event, this.onBtnLeftToggle, this);
    eventManager.on('ChoosePlantListingUpdate', this._onListed, this);
    eventManager.on('ChallengeBossFilter', this._onFilter, this);
    eventManager.on('ChallengeBossBorrowPlant', this._renew, this);
    eventManager.on('ChallengeBossSubscribePlant', this._renew, this);
    eventManager.on('TransskyUpdate', this._dayBegan, this);
  }

  private get _home(): ChallengeBossMarketHomeData | null {
    return MarketMgr.Inst.marketHomeData;
  }

  protected override async fill(): Promise<void> {
    this._drawSort();
    this.schedule(this._countLease, 1);
    await this._refresh({ withHome: true });
    if (!this.isValid) return;
    this.schedule(this._countDown, 1);
    this._countDown();
    if ((this._home?.lastIncome ?? 0) >= 1) this._collect();
  }

  /** Collects what the player's own plant has earned. */
  private _collect(): void {
    MarketMgr.Inst.getCBMarketIncom((data) => {
      if (this._home) this._home.lastIncome = 0;
      ViewMgr.Inst.getRewardWin(data, INCOME);
    });
  }

  /** Asks for the market's home record; false when the server doesn't answer. */
  private _askHome(isUnasked: boolean): Promise<boolean> {
    return succeeds((done, fail) => MarketMgr.Inst.getCBMarketHomeData(done, fail, { unasked: isUnasked }));
  }

  private _query(pageNum: number): MarketQuery {
    const wish = <T>(type: MarketFilterType): T | null =>
      (this._filterData.find((entry) => entry.type === type)?.data as T | undefined) ?? null;
    return {
      pageNum,
      plantId: wish(MarketFilterType.Plant),
      groupId: wish(MarketFilterType.Px),
      quality: wish(MarketFilterType.Rare),
      rankRange: wish(MarketFilterType.Pj),
      starRange: wish(MarketFilterType.starLevel),
      sortType: this._sortType + 1,
    };
  }

  private get _tab(): MarketTab {
    return this.$('_tabs', ToggleGroup)!.index;
  }

  private get _isMarket(): boolean {
    return this._tab === MarketTab.Borrow || this._tab === MarketTab.Subscribe;
  }

  /** Shows the current tab anew. What was there stays meanwhile, and the player is free to leave. */
  private async _refresh({ pageNum = 1, withHome = false, isUnasked = false } = {}): Promise<void> {
    const question = ++this._questions;
    const requests = CommonRequest.getInstance();
    this._isWaiting = true;
    this._draw();
    const isHomeKnown =
      (!withHome && !!this._home) || (await requests.unasked(() => this._askHome(isUnasked), isUnasked));
    const isPageWanted = this._home && this._isMarket && question === this._questions;
    const page = isPageWanted ? await requests.unasked(() => this._askPage(pageNum), isUnasked) : null;
    if (!this.isValid || question !== this._questions) return;
    this._isWaiting = false;
    this._page = page ?? this._page;
    this._draw();
    if (isHomeKnown && (page || !this._isMarket)) return;
    askLater(() => {
      // The player may have asked for something else by then.
      if (question === this._questions) void this._refresh({ pageNum, withHome: !isHomeKnown, isUnasked: true });
    }, this);
  }

  private _askPage(pageNum: number): Promise<MarketPage | null> {
    const ask = this._tab === MarketTab.Borrow ? 'queryCBBorrow' : 'queryCBHire';
    return new Promise((resolve) => MarketMgr.Inst[ask](this._query(pageNum), resolve, () => resolve(null)));
  }

  // Drawing

  private _draw(): void {
    const isMarket = this._isMarket;
    // What the player lends and rents isn't known before the first answer: an empty shelf says so.
    const isShelf = isMarket || !this._home;
    for (const part of ['_market', '_btRefresh']) this.$(part)!.active = isShelf;
    for (const part of ['_top', '_btLeft', '_btRight', '_pages']) this.$(part)!.active = isMarket;
    this.$('_countdown')!.active = this._tab === MarketTab.Subscribe;
    this.$('_hire')!.active = !isShelf && this._tab === MarketTab.hire;
    this.$('_myHire')!.active = !isShelf && this._tab === MarketTab.myHire;
    if (isShelf) this._drawMarket();
    else if (this._tab === MarketTab.hire) drawHire(this);
    else {
      drawMyHire(this);
      this._countLease();
    }
    this._drawCounter();
  }

  private _drawMarket(): void {
    const { contentList = [], currentPage = 1, totalPage = 1 } = this._page ?? {};
    const market = MarketMgr.Inst;
    const canReserve = this._tab === MarketTab.Subscribe;
    this.$('_cells', CustomList)!.setList(contentList, (cell, listing) => {
      if (!cell) return;
      fillTile(cell, { id: listing.cardId, level: listing.cardLevel, line: formartPlayerName(listing.name) });
      cell.$('_hot')!.active = market.isFiveCard(listing.id);
      cell.$('_heat')!.active = canReserve;
      setText(cell.$('_heat'), listing.heat ?? 0);
      cell.$('_reserved')!.active = canReserve && market.isSubscribePlant(listing.id);
    });
    const nothing = this.$('_empty')!;
    nothing.active = contentList.length === 0;
    setText(nothing, this._page ? (empty[this._tab] ?? '') : this._isWaiting ? WAITING : '请刷新，重新加载');
    setText(this.$('_pageNum'), `${currentPage}/${Math.max(1, totalPage)}`);
  }

  private _drawCounter(): void {
    const market = MarketMgr.Inst;
    const home = this._home;
    const reserved = home?.reservedToday ?? home?.userBookedCards.length ?? 0;
    const counters: Record<MarketTab, readonly [caption: string, count: number, most: number]> = {
      [MarketTab.Borrow]: ['可租赁总次数', home?.dailyLeaseCount ?? 0, market.getDayBorrowCountMax()],
      [MarketTab.Subscribe]: ['可预约数量', reserved, market.getDaySubscribeCountMax()],
      [MarketTab.hire]: ['可挂租数量', isListed(home?.rentalCardInfo) ? 1 : 0, market.getDayHireCountMax()],
      [MarketTab.myHire]: [
        '可租赁数量',
        Object.keys(market.getUserLeaseCardMap()).length,
        market.getDayMyhireCountMax(),
      ],
    };
    const [caption, count, most] = counters[this._tab];
    this.$('_counter')!.active = !!home && (this._tab !== MarketTab.Borrow || most !== UNLIMITED);
    setText(this.$('_counterName'), caption);
    setText(this.$('_counterValue'), `${count}/${most}`);
  }

  // Time

  /** Counts down to the draw of the reservations, then shows the player what has come of them. */
  private _countDown(): void {
    const due = this._home?.nextUpdateBookTime;
    if (!due) return;
    const { now } = vq_common.servertime;
    if (due >= now) setText(this.$('_countdownTime'), TimeUtils.getTimeHHMMSS0(due - now));
    else if (now >= this._nextLook) {
      this._nextLook = now + RETRY_MS;
      void this._refresh({ withHome: true, isUnasked: true });
    }
  }

  /** Counts down to the end of the player's lease, whatever tab is open: then they can rent the same plant again. */
  private _countLease(): void {
    const [lease] = Object.values(MarketMgr.Inst.getUserLeaseCardMap());
    if (!lease) return;
    const left = lease.leaseExpirationTime - vq_common.servertime.now;
    setText(this.$('_leaseTime'), `租赁倒计时：${TimeUtils.getTimeHHMMSS0(Math.max(0, left))}`);
    if (left > 0) return;
    this._home!.userLeaseCardMap = {};
    this._draw();
  }

  // What the player chooses

  onBtnLeftToggle(): void {
    if (this._tab === MarketTab.Borrow) {
      this._yuyueSortType = this._sortType;
      // Plants for rent can't be sorted by demand: the server tells it only for reservations.
      if (this._sortType === MarketSortType.HotLeast) this._sortType = MarketSortType.New;
    } else if (this._tab === MarketTab.Subscribe) this._sortType = this._yuyueSortType ?? this._sortType;
    this._page = null;
    this._drawSort();
    this._onBtRefresh();
  }

  private _drawSort(): void {
    this.$('_sorts')!.active = false;
    setText(this.$('_btMoreSort'), sortNames[this._sortType]);
    for (const sort of sortTypes) {
      const isOffered = this._tab !== MarketTab.Borrow || sort !== MarketSortType.HotLeast;
      this.$(`_btChooseSort#${sort}`)!.active = isOffered && sort !== this._sortType;
    }
  }

  _onBtMoreSort(): void {
    const sorts = this.$('_sorts')!;
    sorts.active = !sorts.active;
  }

  _onBtChooseSort(_event: ClickEvent, sort: string): void {
    this._sortType = Number(sort);
    this._drawSort();
    void this._refresh();
  }

  _onBtMarketFilter(): void {
    const filterData = this._filterData.filter(({ type }) => type !== MarketFilterType.Plant);
    open(PanelConfigs.GageMarketFilter, null, { filterData });
  }

  private _onFilter(entries: readonly MarketFilterEntry[]): void {
    this._filterData = entries;
    const count = this.$('_filters')!;
    count.active = entries.length > 0;
    setText(count, entries.length);
    void this._refresh();
  }

  _onBtLeft(): void {
    this._turn(-1);
  }
  _onBtRight(): void {
    this._turn(1);
  }
  private _turn(by: 1 | -1): void {
    const { currentPage = 1, totalPage = 1 } = this._page ?? {};
    const pageNum = currentPage + by;
    if (pageNum >= 1 && pageNum <= totalPage) void this._refresh({ pageNum });
  }

  /**
   * A tap shows that the player is there, so the lease of a plant that was won begins now. The tab of the player's own
   * listing asks anew who rents it.
   */
  _onBtRefresh(): void {
    const hasReady = !!this._home && !!readyOf(this._home);
    void this._refresh({ withHome: hasReady || this._tab === MarketTab.hire });
  }

  _onBtCell({ target }: ClickEvent): void {
    const config = this.getData<MarketListing>(target.needComponent(BaseClass));
    const chooseType = this._tab === MarketTab.Borrow ? MarketChooseType.Borrow : MarketChooseType.Subscribe;
    if (config) open(PanelConfigs.GageChoosePop, null, { chooseType, config });
  }

  /** Called when a plant was reserved, or rented, which ends reservations. */
  private _renew(): void {
    void this._refresh({ withHome: true });
  }
  /** A new day counts rentals and reservations anew. */
  private _dayBegan(): void {
    void this._refresh({ pageNum: this._page?.currentPage, withHome: true, isUnasked: true });
  }

  // The player's own listing

  _onBtChooseHire(): void {
    open(PanelConfigs.GageChoosePlant);
  }

  private _onListed(listing: RentalCardRecord | null): void {
    if (this._home) this._home.rentalCardInfo = listing;
    if (this._tab === MarketTab.hire) this._draw();
  }

  async _onBtDelist(): Promise<void> {
    const listing = this._home?.rentalCardInfo;
    if (!listing) return;
    if (!listing.canDelisting) {
      gg.tzUtils.showToast(isReservable(listing) ? '预约中不能下架' : '租赁中不能下架');
      return;
    }
    const content = '确定将该精灵下架？点击确认后将会在所有租赁玩家时间结束后退出租赁市场，同时不再进入预约市场';
    if (!(await agrees(content, { yes: '确定', no: '取消' }))) return;
    MarketMgr.Inst.delistingPlant(listing.cardId, (data) => {
      // The listing that was tapped may have been loaded anew since.
      const own = this._home?.rentalCardInfo;
      if (own?.id === listing.id) own.state = MarketListingState.delist;
      ViewMgr.Inst.getRewardWin(data, INCOME);
      if (this.isValid) this._draw();
    });
  }

  _onBtRule(): void {
    open(PanelConfigs.commonRuleTips, null, { tipId: ETipID.ChallengeBossMarket });
  }
}

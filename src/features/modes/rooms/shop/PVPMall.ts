import type { ClickEvent } from '#engine';
import { VirtualList } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes, IRewadItemType } from '#src/enums/rewards';
import { SeasonBoxes } from '#src/features/collection/season/SeasonBoxes';
import { buy } from '#src/features/shop/buying/buy';
import { featurePlant } from '#src/features/shop/buying/featurePlant';
import type { Price } from '#src/framework/data/prices';
import { type ServerReward, toGoods } from '#src/framework/data/rewards';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestReply, Told } from '#src/network/messages/requests/index';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { succeeds } from '#src/network/requests/succeeds';
import { isOwned } from '#src/player/record/isOwned';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ARENA_POOL } from '#src/tables/rows/featured';
import { readChoice } from '#src/tables/rows/plantChoice';
import { type PvpExchangeRow, serverTables } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { untilKnown } from '#src/ui/base/untilKnown';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { fillList, setText } from '#src/ui/kit/fill';
import { choiceTitle } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { tellCoins } from '../../seasons/arenaCoins';
import { timeUntil } from '../../seasons/timeUntil';
import { reportShop } from './reportShop';

interface MallData {
  /** The tab to begin with. */
  index?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpMall: MallData;
  }
}

export type ShopHome = Told<'pvp/pvpShopHomePageV1'>;

const { card, emote, optionalCard, optionalHaveCard, props, randomDrawCard, talent } = ERewardTypes;
/** What each tab sells. */
const pages: readonly (readonly ERewardTypes[])[] = [
  [randomDrawCard, optionalCard, optionalHaveCard, card],
  [talent],
  [emote],
  [props],
];

/** What arena coins buy. */
export class PVPMall extends ToggleManager<MallData> {
  static override readonly className: string = 'PVPMall';

  /** The plants that the player has chosen, by id of the table row; kept as long as the shop is open. */
  private _plants = new Map<number, number>();
  /** The goods of each tab, in their order since the shop was filled: what is bought stays in its place. */
  private _goods: readonly (readonly PvpExchangeRow[])[] = [];

  /** The shop's state. Other pages renew it, too, and the red points look at the latest answer. */
  private get _home(): ShopHome | null {
    return PVPMallRequest.getInstance().pvpShopHomeData;
  }

  /** The entrance of all shops shows this page, too, and calls this without `request`. */
  override show(request?: ShowRequest<MallData>): void {
    request?.onShowed();
    if (!this.isValid) return;
    setText(this.$('_endTime'), '');
    // The entrance of all shops has its own ground, title and way back.
    const isPage = !gg.panelRouter.isShow({ panel: PanelConfigs.pvpMall });
    if (isPage) for (const part of this.node.children) part.active = part === this.$('_board');
    gg.eventManager.on('TransskyUpdate', () => void this._ask(), this);
    // The pass, to which the shop itself leads, may have brought a talent or an emoji that is sold here.
    gg.eventManager.on('CloseCommonGotTips', this._drawGoods, this);
    this.showIndex(request?.data?.index ?? 0);
    void this._ask(() => this._report(ReportDef.ReportPvp1_8, ReportDef.getUserLevelPlantDes()));
  }

  private async _ask(shown?: () => void): Promise<void> {
    const shop = PVPMallRequest.getInstance();
    const ask = (): Promise<boolean> => succeeds((done, fail) => shop.reqPvpShopHomePage(done, fail));
    if (!(await untilKnown(this, ask))) return;
    this._goods = pages.map((kinds) => this._goodsOf(kinds));
    this._drawTime();
    this.schedule(this._drawTime, 1);
    this.$('_season', SeasonBoxes)!.draw(shop.pvpShopHomeData!);
    // The player may have chosen another tab meanwhile.
    this.showIndex(this.index);
    shown?.();
  }

  private _report(id: number, text: string): void {
    reportShop(id, text, this._home);
  }

  private _drawTime(): void {
    const end = Number(serverTables.allConfigData.soloGamePassConfig.seasonEndTime);
    setText(this.$('_endTime'), timeUntil(end));
  }

  // Goods

  /** One list shows every tab. */
  override showIndex(tab: number): void {
    super.showIndex(tab);
    this._drawGoods();
  }

  private _goodsOf(kinds: readonly ERewardTypes[]): PvpExchangeRow[] {
    return serverTables.allConfigData.pvpExchangeConfig
      .filter(({ rewardInfoBean }) => kinds.includes(rewardInfoBean.rewardType))
      .toSorted((a, b) => this._placeOf(a) - this._placeOf(b));
  }

  /**
   * The lower, the further ahead: the present before other plants, ordinary items before rare ones, and among equals
   * what can still be bought. Plants stay in the order of their table.
   */
  private _placeOf(row: PvpExchangeRow): number {
    if (isPlant(row)) return isGift(row) ? 0 : 1;
    const { detailRewardType, rewardType } = row.rewardInfoBean;
    const item = serverTables.allConfigData.itemConfig.find(({ itemId }) => itemId === detailRewardType);
    const rarity = rewardType === props ? (item?.background ?? 0) : 0;
    return rarity * 2 + Number(this._isClosed(row));
  }

  private _drawGoods(): void {
    const goods = this._goods[this.index];
    if (!goods) return;
    fillList(this.$('_goods', VirtualList), goods, (cell, row) => {
      const plant = this._plants.get(row.id);
      const chosen = plant && { type: IRewadItemType.plant, rewardID: plant, num: row.rewardInfoBean.rewardNum };
      const item = cell.$('_item', MallAwardItem)!;
      item.init(chosen || awardOf(row.rewardInfoBean));
      item.selCallback = (choice) => this._keep(row, choice);
      const name = plant ? '' : nameOf(row.rewardInfoBean);
      if (name) {
        item.title(name);
        item.count();
      }
      cell.$('_btLook')!.active = !isPlant(row);
      cell.$('_btChoose')!.active = plant !== undefined && !this._isClosed(row);
      cell.$('_gift')!.active = isGift(row);
      cell.$('_red')!.active = isGift(row) && !this._isClosed(row);
      setText(cell.$('_limit'), isGift(row) ? '' : this._limitText(row));
      cell.$('_price')!.active = !isGift(row) && row.spendNum > 0;
      setText(cell.$('_price'), row.spendNum);
      cell.$('_btBuy', PriceButton)!.show(...this._offerOf(row));
      setGrey(cell.node, isPlant(row) && this._isClosed(row));
    });
  }

  private _limitOf({ dayNum, id, season }: PvpExchangeRow): readonly [sold: number, limit: number, span: string] {
    const { exchangeDailyNumMap: today = {}, exchangeSeasonNumMap: ever = {} } = this._home ?? {};
    return season > 0 ? [Number(ever[id] ?? 0), season, '赛季'] : [Number(today[id] ?? 0), dayNum, '每日'];
  }

  private _limitText(row: PvpExchangeRow): string {
    if (this._isOwned(row)) return '';
    if ([emote, talent].includes(row.rewardInfoBean.rewardType)) return '永久有效';
    const [sold, limit, span] = this._limitOf(row);
    return `${span}限购 ${sold}/${limit}`;
  }

  private _isOwned({ rewardInfoBean }: PvpExchangeRow): boolean {
    return isOwned(gg.userMgr.getServerData(), rewardInfoBean);
  }

  private _isClosed(row: PvpExchangeRow): boolean {
    const [sold, limit] = this._limitOf(row);
    return sold >= limit || this._isOwned(row);
  }

  /** What the button of some goods says; the price stands above it. */
  private _offerOf(row: PvpExchangeRow): readonly [offer: Offer, caption?: string] {
    if (this._isOwned(row)) return [{ locked: '已拥有' }];
    if (this._isClosed(row)) return [isGift(row) ? 'taken' : 'soldOut'];
    if (isGift(row)) return [priceOf(row), '领取'];
    return [row.spendNum ? 'exchange' : 'free'];
  }

  _onBtBuy({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<PvpExchangeRow>();
    if (!row) return;
    const { detailRewardType, rewardType } = row.rewardInfoBean;
    if (isPlant(row) && !this._canPay(row)) return;
    if (this._isClosed(row)) gg.tzUtils.showToast('已售罄');
    else if (isGift(row)) void this._buy(row);
    else if (readChoice(rewardType, detailRewardType) && !this._plants.has(row.id)) this._choose(row);
    else {
      const text = { content: '是否确认兑换', leftStr: '确定', rightStr: '取消' };
      const fn = (): void => void (this._canPay(row) && this._buy(row));
      ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, fn });
    }
  }

  /** A tap anywhere on a talent, an emoji or an item does what their button does. */
  _onBtLook(event: ClickEvent): void {
    this._onBtBuy(event);
  }

  /** Whether the player has the coins; if not, a message says so. */
  private _canPay({ spendNum }: PvpExchangeRow): boolean {
    const canPay = gg.userMgr.getArenaCoin() >= spendNum;
    if (!canPay) gg.tzUtils.showToast('竞技币不足');
    return canPay;
  }

  private _buy(row: PvpExchangeRow): Promise<void> {
    const { id } = row;
    const bought = (reply: RequestReply<'pvp/exchangeShopV1'>): void => {
      const { exchangeDailyNumMap, exchangeSeasonNumMap } = reply;
      if (isOfToday(reply)) Object.assign(this._home!, { exchangeDailyNumMap, exchangeSeasonNumMap });
      else if (this.isValid) void this._ask();
      if (isGift(row)) gg.eventManager.emit('OnUpdateRedPot', { mall: false });
      this._report(ReportDef.ReportPvp1_15, String(id));
    };
    return buy(
      {
        price: priceOf(row),
        take: () => claim('pvp/exchangeShopV1', { id, cardId: this._plants.get(id) }),
        reason: '竞技场商店',
        tellsPayment: true,
        source: 'pvp商城',
        bought,
        redraw: () => this._drawGoods(),
      },
      this,
    );
  }

  _onBtChoose({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<PvpExchangeRow>();
    if (row) this._choose(row);
  }
  private _choose(row: PvpExchangeRow): void {
    const callback = (plant: number): void => this._keep(row, plant);
    const itemData = toGoods(row.rewardInfoBean);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.CommonChosePlantPopup, null, { itemData, callback });
  }

  private _keep({ id }: PvpExchangeRow, plant: number): void {
    this._plants.set(id, plant);
    if (this.isValid) this._drawGoods();
  }

  /** Lets the player choose which plant the gift brings more often. */
  _onBtFeature(): void {
    featurePlant(ARENA_POOL);
  }

  _onBtCoins(): void {
    tellCoins();
  }
  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.pvpDrawCard });
  }
  _onBtClose(): void {
    void fadeAway(PanelConfigs.pvpMall);
  }
}

const isPlant = ({ rewardInfoBean }: PvpExchangeRow): boolean => pages[0]!.includes(rewardInfoBean.rewardType);

/** The random plant of the day. It costs a video; a price is only what the player must have. */
const isGift = ({ rewardInfoBean }: PvpExchangeRow): boolean => rewardInfoBean.rewardType === randomDrawCard;

function priceOf(row: PvpExchangeRow): Price {
  if (isGift(row)) return { video: eVideoPoint.pvpMallSoloReward };
  return row.spendNum ? { currency: Ecurrency.PVPGold, num: row.spendNum } : 'free';
}

/** The name of a plant that isn't chosen yet; empty for other rewards, which have names of their own. */
const nameOf = (reward: ServerReward): string =>
  readChoice(reward.rewardType, reward.detailRewardType) ? choiceTitle(toGoods(reward)) : '';

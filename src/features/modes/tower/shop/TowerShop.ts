import { type ClickEvent, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { DAY_GIFT } from '#src/tables/rows/runes';
import type { TowerShopRow } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { awardOf } from '#src/ui/cells/awardOf';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { fillList, setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { TowerGameMgr } from '../TowerGameMgr';
import { payShards, shards, shardsOf } from './shards';

const rewardOf = ({ itemType, num, runeId }: TowerShopRow): ServerReward => ({
  rewardType: itemType === DAY_GIFT ? ERewardTypes.props : ERewardTypes.rune,
  detailRewardType: runeId,
  rewardNum: num,
});

/** Sells runes for the shards that the tower's bosses leave behind. */
export class TowerShop extends ToggleManager {
  static override readonly className: string = 'TowerShop';

  private _mgr = TowerGameMgr.INST;
  private _tab = 0;

  /** The entrance of all shops shows it as one of its pages. */
  override async show(request?: ShowRequest): Promise<void> {
    request?.onShowed();
    if (!this.isValid) return;
    const isPage = !gg.panelRouter.isShow({ panel: PanelConfigs.towerShop });
    if (isPage) for (const part of this.node.children) part.active = part === this.$('_board');
    // In a new week, the first request only drops the old season and emits `towerReset`: then ask again.
    for (const event of ['TransskyUpdate', 'towerReset'] as const) gg.eventManager.on(event, this._open, this);
    await this._open();
  }

  private async _open(): Promise<void> {
    this._drawShards();
    const isThere = await this._mgr.requestHomePage();
    if (!this.isValid) return;
    if (isThere) this.showIndex(this._tab);
    else askLater(this._open, this);
  }

  private get _isTaken(): boolean {
    return !!this._mgr.towerHomePageData?.getDayFree;
  }

  override showIndex(tab: number): void {
    super.showIndex(tab);
    this._tab = tab;
    this._drawGoods();
    this.$('_goods', VirtualList)!.scrollToRow(0);
  }

  private _drawShards(): void {
    for (const [i, kind] of shards.entries()) setText(this.$(`_shards#${i}`), shardsOf(kind));
  }

  /** The gift of the day comes first, then the newest blue runes. */
  private _drawGoods(): void {
    this.list[0]!.toggle.node.need('red').active = !this._isTaken;
    const rows = this._mgr.towerShopConfigs.filter(({ runeType }) => runeType === this._tab + 1);
    if (this._tab === 0) rows.sort((a, b) => b.itemType - a.itemType || b.id - a.id);
    fillList(this.$('_goods', VirtualList), rows, (cell, row) => {
      cell.$('_item', MallAwardItem)!.init(awardOf(rewardOf(row)));
      const isGift = row.itemType === DAY_GIFT;
      cell.$('_btBuy', PriceButton)!.offer = isGift
        ? this._isTaken
          ? 'taken'
          : 'free'
        : { item: row.costType, num: row.costNum };
    });
  }

  _onBtBuy({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<TowerShopRow>();
    if (!row) return;
    if (row.itemType !== DAY_GIFT) this._offer(row);
    else if (this._isTaken) gg.tzUtils.showToast('您已经兑换过当前商品');
    else void this._buy(row);
  }

  private _offer(row: TowerShopRow): void {
    RuneMgr.INST.getRuneConfigs((runes) => {
      const runeData = runes.find(({ id }) => id === row.runeId);
      const data = { configId: row.id, func: () => void this._buy(row) };
      if (runeData) ViewMgr.Inst.showResViewWindow(PanelConfigs.TowerRuneShopInfo, null, { ...data, runeData });
    });
  }

  private _buy(row: TowerShopRow): Promise<void> {
    const isGift = row.itemType === DAY_GIFT;
    const bought = (reply: object): void => {
      if (!isGift) {
        payShards(row.costType, row.costNum);
        return;
      }
      if (!isOfToday(reply)) return;
      if (this._mgr.towerHomePageData) this._mgr.towerHomePageData.getDayFree = true;
      gg.eventManager.emit('OnUpdateRedPot', { towerShopRuneRed: false });
      gg.eventManager.emit('OnUpdateRedPot', { worldBoss: true });
      gg.eventManager.emit('towerPassRewardsNotReceived');
    };
    const take = async () => {
      const reply = await claim('demonTower/runeShopBuyV1', { shopId: row.id });
      return reply && { ...reply, rewards: [reply.reward] };
    };
    const redraw = (): void => {
      this._drawShards();
      this._drawGoods();
    };
    const source = isGift ? '符文商店兑换免费礼包' : '符文商店购买符文';
    return buy({ price: 'free', take, source, bought, redraw }, this);
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.towerShop });
  }
  _onBtClose(): void {
    void fadeAway(PanelConfigs.towerShop);
  }
}

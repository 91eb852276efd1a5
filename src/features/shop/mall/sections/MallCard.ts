import type { ClickEvent } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { DailyPick } from '#src/network/messages/requests/shop';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isLimited } from '#src/tables/rows/plantChoice';
import { serverTables } from '#src/tables/server/index';
import { setText } from '#src/ui/kit/fill';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { cardOf, type GoodsFace } from '../GoodsCard';
import type { DailyGoods } from '../Mall';
import { MallSection } from './MallSection';

/** Plants of the day. Videos bring other ones. */
export class MallCard extends MallSection {
  static override readonly className: string = 'MallCard';

  private get _goods(): DailyGoods | null {
    return this.mall.dailyGoodsHomePage;
  }

  private get _redrawsLeft(): number {
    const { dailyPicksRefreshMaxNum = 0, dailyPicksRefreshNum = 0 } = this._goods ?? {};
    return dailyPicksRefreshMaxNum - dailyPicksRefreshNum;
  }

  onShowView(): void {
    const picks = Object.values(this._goods?.userDailyPicksGoodsInfos ?? {}).map((text): DailyPick => JSON.parse(text));
    this.lay(picks, (pick) => faceOf(pick));
    const most = this._goods?.dailyPicksRefreshMaxNum ?? 0;
    setText(this.$('_left'), this._goods ? `今日还可刷新 ${this._redrawsLeft}/${most}` : '');
  }

  private async _askAgain(): Promise<void> {
    await this.mall.refreshGoods();
    if (this.isValid) this.onShowView();
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pick = cardOf(target).getData<DailyPick>();
    if (!pick) return;
    if (pick.state === 1) {
      gg.tzUtils.showToast('已售罄');
      return;
    }
    const { goodsId, goodsPrice, reward } = pick;
    // The server has chosen the plant, and may have put another one there since.
    const order = { goodsId, goodsPrice, channel: EShopChannel.sift, configId: reward[0]?.itemId };
    const sale = { ...goodsSale(order), choose: null };
    return buy({ ...sale, redraw: () => void this._askAgain() }, this);
  }

  _onBtRefresh(): Promise<void> | void {
    // As long as the server hasn't answered, nobody knows how many are left.
    if (!this._goods) return this._askAgain();
    if (this._redrawsLeft <= 0) {
      gg.tzUtils.showToast('刷新次数已用完');
      return;
    }
    const take = () => claim('shop/refreshDailyPicksV1', {});
    // After midnight this answer is out of date: the new day has goods of its own.
    const bought = (goods: DailyGoods): void => {
      if (isOfToday(goods)) this._show(goods);
    };
    return buy({ price: { video: eVideoPoint.mallDay }, take, bought }, this);
  }

  private _show(goods: DailyGoods): void {
    if (!this.isValid) return;
    const newest = (from: DailyGoods | null): number => from?.customizedGoodsInfoBeans?.[0]?.createTime ?? 0;
    const hasNewPack = newest(goods) > newest(this._goods);
    this.mall.takeGoods(goods);
    this.onShowView();
    this.mall.drawChosenPacks();
    if (hasNewPack) this.mall.scrollToIndex(EShopMenuIndex.custom);
  }

  _onBtPreview(): void {
    const cards = serverTables.allConfigData.cardConfig
      .filter((card) => card.choose === 1 && !isLimited(card))
      .sort((a, b) => b.quality - a.quality)
      .map(({ id }) => id);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCardPoolPreview, null, { cards });
  }
}

function faceOf({ goodsPrice, reward: [reward], state }: DailyPick): GoodsFace {
  const plant = serverTables.allConfigData.cardConfig.find(({ id }) => id === reward?.itemId);
  const isSoldOut = state === 1;
  return {
    name: plant?.name ?? '',
    rarity: plant?.quality,
    picture: plant && gg.gameMgr.getPlantPicPath2(plant.id, EIconPic.plant_cultivate),
    count: `x${reward?.itemNum ?? 0}`,
    plant: plant?.id,
    sign: plant && 'New',
    offer: isSoldOut ? 'soldOut' : { yuan: goodsPrice },
    caption: isSoldOut ? undefined : `￥${goodsPrice}元`,
  };
}

import { type ClickEvent, Layout, ScrollView } from '#engine';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import type { DeliveryReply } from '#src/features/shop/buying/deliver';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { rewardsOf } from '#src/features/shop/buying/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import type { GiftPackRow } from '#src/tables/server/index';
import { showTab } from '#src/ui/base/showTab';
import { CustomList } from '#src/ui/widgets/CustomList';
import { cardOf, type GoodsCard, type GoodsFace } from '../mall/GoodsCard';
import { StripPage } from '../mall/StripPage';

interface GbaGiftsData {
  /** The set of plants whose pack comes first. */
  genreId: number;
}

/** Runs in which the shops show a bought plant more often. */
const BOOST = 3;

/** A pack of plants for each style of play, side by side. */
export class GbaGifts extends StripPage<GbaGiftsData | null> {
  static override readonly className: string = 'GbaGifts';

  private _packs: GiftPackRow[] = [];
  private _chosen = 0;

  override show({ data, onShowed }: ShowRequest<GbaGiftsData | null>): void {
    onShowed();
    gg.eventManager.on('TransskyUpdate', this._draw, this);
    this._packs = packsOf(PackKind.genre).sort((a, b) => a.page1 - b.page1);
    this._draw();
    const first = this._packs.findIndex(({ page3 }) => page3 > 0 && page3 === data?.genreId);
    this._scrollTo(Math.max(0, first));
  }

  protected override get strip(): ScrollView {
    return this.$('_packs', ScrollView)!;
  }

  private _draw(): void {
    this.$('_goods', CustomList)!.setList(this._packs, (cell, pack) => {
      gg.userMgr.updateGiftPackData(pack.id);
      (cell as GoodsCard).draw(faceOf(pack));
    });
    this._drawTabs();
  }

  private _drawTabs(): void {
    this.$('_tabs', CustomList)!.setList(this._packs, (cell, { name }, i) =>
      showTab(cell!, { caption: name, isChosen: i === this._chosen }),
    );
  }

  private _step(): number {
    const { node } = this.$('_goods', CustomList)!;
    const [first, second] = node.children;
    node.needComponent(Layout).updateNow();
    return first && second ? second.x - first.x : 1;
  }

  private _scrollTo(index: number): void {
    const { content } = this.strip;
    this.leadTo(index * this._step() * content.scale, 0.5);
    this._chosen = index;
    this._drawTabs();
  }

  protected override scrolled(): void {
    const { content, offset, view } = this.strip;
    const middle = (view.width / 2 - offset.x) / content.scale / this._step();
    const index = offset.x >= -150 ? 0 : Math.min(this._packs.length - 1, Math.floor(middle));
    if (index === this._chosen) return;
    this._chosen = index;
    this._drawTabs();
  }

  _onBtTab({ target }: ClickEvent): void {
    const pack = this.getJs(target)?.getData<GiftPackRow>();
    if (pack) this._scrollTo(this._packs.indexOf(pack));
  }

  /** Opens the guide to the pack's style of play. */
  _onBtRecommend({ target }: ClickEvent): void {
    const genreId = cardOf(target).getData<GiftPackRow>()?.page3;
    if (genreId) ViewMgr.Inst.showResViewWindow(PanelConfigs.gba, null, { genreId }, false);
    else gg.tzUtils.showToast('该流派暂无介绍');
  }

  _onBtVideo({ target }: ClickEvent): void {
    const teamid = cardOf(target).getData<GiftPackRow>()?.page3;
    if (teamid && vq_adapter.inst.onWx()) ViewMgr.Inst.showResViewWindow(PanelConfigs.gbaVideo, null, { teamid });
    else gg.tzUtils.showToast('该流派暂无介绍');
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = cardOf(target).getData<GiftPackRow>();
    if (!pack) return;
    if (!gg.gameMgr.isCanBuyGenrePackById(pack.id)) {
      gg.tzUtils.showToast('礼包已购买');
      return;
    }
    const bought = (reply: DeliveryReply): void => {
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_1Port02, pack.page3);
      for (const { detailRewardType, rewardType } of rewardsOf(reply))
        if (rewardType === ERewardTypes.card) gg.userMgr.putBuyPlantRefreshOff(detailRewardType, BOOST);
    };
    const sale = goodsSale({ goodsId: pack.id, channel: EShopChannel.sift });
    return buy({ ...sale, bought, redraw: () => this._draw() }, this);
  }
}

function faceOf({ discount, id, name, page1, payNum, reward1 }: GiftPackRow): GoodsFace {
  const isBought = !gg.gameMgr.isCanBuyGenrePackById(id);
  return {
    name,
    rarity: 2,
    picture: `resComm/textures/genrePack/${page1}`,
    cells: reward1.map((reward) => ({ reward })),
    note: `原价${payNum / (discount / 10)}元`,
    sign: `${discount}折`,
    offer: isBought ? 'taken' : { yuan: payNum },
    caption: isBought ? '已购买' : `￥${payNum}元`,
  };
}

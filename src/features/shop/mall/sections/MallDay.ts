import type { ClickEvent } from '#engine';
import { PackKind } from '#src/enums/PackKind';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { type GiftPackRow, serverTables } from '#src/tables/server/index';
import { byRarity, cellsOf, choosePlant } from '../cells';
import { cardOf, type GoodsFace } from '../GoodsCard';
import { MallSection } from './MallSection';

const always: readonly number[] = [1002, 1003, 1004, 1009];
const pictures = [
  'resComm/textures/pack/daily',
  'resComm/textures/pack/week',
  'resIconPic/award_item/itemaward61',
  'resIconPic/award_item/itemaward62',
];
/** The rarities in whose colours the packs are drawn: dearer ones look richer. */
const rarities = [1, 0, 2, 3];

/** Packs for a few yuan, a limited number a day. */
export class MallDay extends MallSection {
  static override readonly className: string = 'MallDay';

  /** The plants that were chosen for packs. */
  private _plants: Record<number, number> = {};

  onShowView(): void {
    this._plants = {};
    this._draw();
  }

  private _draw(): void {
    const packs = serverTables.allConfigData.giftPackConfig
      .filter(({ id, type }) => always.includes(id) || type[0] === PackKind.daily)
      .sort((a, b) => a.payNum - b.payNum);
    this.lay(packs, (pack, i) => this._faceOf(pack, i));
  }

  private _faceOf(pack: GiftPackRow, i: number): GoodsFace {
    const { id, name, payNum, reward1, reward2 } = pack;
    const [bought, limit] = [this._boughtToday(id), vq_common.config.mallDayPayLimitNum];
    return {
      name,
      rarity: rarities[i] ?? 3,
      picture: pictures[i] ?? pictures[0],
      cells: cellsOf([...reward1, ...reward2].sort(byRarity), this._plants[id]),
      note: limit > 1 ? `今日已购 ${bought}/${limit}` : '每日限购一次',
      offer: bought >= limit ? 'soldOut' : { yuan: payNum },
      caption: bought >= limit ? undefined : `￥${payNum}元`,
    };
  }

  private _boughtToday(id: number): number {
    return Number(this.mall.dailyGoodsHomePage?.dailyGiftPackPurchasedTagMap?.[id] ?? 0);
  }

  _onBtChoose({ target }: ClickEvent): void {
    const pack = cardOf(target).getData<GiftPackRow>();
    if (pack) this._choose(pack);
  }

  private _choose({ id, reward1, reward2 }: GiftPackRow): void {
    choosePlant([...reward1, ...reward2], (plant) => {
      this._plants[id] = plant;
      if (this.isValid) this._draw();
    });
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = cardOf(target).getData<GiftPackRow>();
    if (!pack) return;
    if (this._boughtToday(pack.id) >= vq_common.config.mallDayPayLimitNum) {
      gg.tzUtils.showToast('已售罄');
      return;
    }
    const order = { goodsId: pack.id, channel: EShopChannel.sift, configId: this._plants[pack.id] };
    const redraw = async (): Promise<void> => {
      await this.mall.refreshGoods();
      if (this.isValid) this.onShowView();
    };
    return buy({ ...goodsSale({ ...order, choose: () => this._choose(pack) }), redraw }, this);
  }
}

import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { IRewadItemType } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import type { PassSaleData } from './GatePassPay';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePassLevel: PassSaleData;
  }
}

/** Goods of the mall. Every mode's pass sells them. */
const LEVELS = [25, 26];

/** Sells levels of a pass, a few times a day. */
export class PVPGatePassLevel extends PopupPanel<PassSaleData> {
  static override readonly className: string = 'PVPGatePassLevel';
  protected override readonly panel = PanelConfigs.pvpGatePassLevel;

  private _data: PassSaleData | null = null;

  protected override fill(data?: PassSaleData): void {
    if (!data) return;
    this._data = data;
    this._draw();
  }

  private _left(goodsId: number, limit = 0): number {
    return limit - Number(this._data?.home.bought[goodsId] ?? 0);
  }

  private _draw(): void {
    const goods = LEVELS.flatMap((id) => findGoods(serverTables.allConfigData, id) ?? []);
    this.$('_goods', CustomList)!.setList(goods, (cell, { id: goodsId, limit = 0, payNum, rewards }) => {
      const levels = rewards.find(({ itemId }) => itemId === EAwardType.PVPLEVEL)?.itemNum ?? 0;
      const left = this._left(goodsId, limit);
      cell!.saveData(goodsId);
      cell!.$('_item', MallAwardItem)!.init({ type: IRewadItemType.prop, rewardID: EAwardType.PVPLEVEL, num: levels });
      setText(cell!.$('_limit'), `每日限购${limit}次（${limit - left}/${limit}）`);
      cell!.$('_btPay', PriceButton)!.offer = left > 0 ? { yuan: payNum } : 'soldOut';
    });
  }

  _onBtPay({ target }: ClickEvent): Promise<void> | void {
    const goodsId = this.getJs(target)?.getData<number>() ?? 0;
    const goods = findGoods(serverTables.allConfigData, goodsId);
    if (!goods) return;
    if (this._left(goodsId, goods.limit) <= 0) {
      gg.tzUtils.showToast('购买次数已达上限');
      return;
    }
    const data = this._data!;
    const bought = (): void => {
      data.home.bought = { ...data.home.bought, [goodsId]: String(Number(data.home.bought[goodsId] ?? 0) + 1) };
      data.changed();
    };
    return buy({ ...goodsSale({ goodsId }), bought, redraw: () => this._draw() }, this);
  }
}

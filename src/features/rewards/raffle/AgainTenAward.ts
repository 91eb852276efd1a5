import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { priceOf } from '#src/features/shop/buying/goods';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RaffleRow } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { PriceButton } from '#src/ui/widgets/PriceButton';

export interface AgainData {
  /** The reward beside which the draws are offered. */
  config: RaffleRow;
  /** Runs once the draws are paid for. */
  cb(): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    AgainTenAward: AgainData;
  }
}

const PACK = 1121;

/** Offers ten more draws to a player who has just had some. */
export class AgainTenAward extends PopupPanel<AgainData> {
  static override readonly className: string = 'AgainTenAward';
  protected override readonly panel = PanelConfigs.AgainTenAward;

  private _data?: AgainData;

  protected override fill(data?: AgainData): void {
    this._data = data;
    const yuan = priceOf(PACK);
    this.$('_btPay', PriceButton)!.offer = { yuan };
  }

  async _onBtPay(): Promise<void> {
    if (!this._data) return;
    const { config, cb } = this._data;
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      cb();
    };
    const sale = goodsSale({ goodsId: PACK, channel: EShopChannel.winGift, configId: config.id });
    await buy({ ...sale, source: '胜场礼包-再来一次', bought, redraw: () => this.closeWindow() }, this);
  }
}

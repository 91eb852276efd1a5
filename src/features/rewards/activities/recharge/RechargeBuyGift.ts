import type { ClickEvent } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';

const channel = EShopChannel.rechargeGift;

const ticketsIn = ({ reward }: ShopConfigRow): number =>
  reward.find(({ itemId, itemType }) => itemType === ERewardTypes.props && itemId === EAwardType.Lottery)?.itemNum ?? 0;

/** Tickets for the lucky board, in packs. */
export class RechargeBuyGift extends PopupPanel {
  static override readonly className: string = 'RechargeBuyGift';

  protected override readonly panel = PanelConfigs.rechargeBuyGift;

  protected override fill(): void {
    const packs = serverTables.allConfigData.shopConfig.filter(
      ({ shopType }) => shopType === EShopType.rechargeTickets,
    );
    this.$('_packs', CustomList)!.setList(packs, (cell, pack) => {
      setText(cell!.$('_count'), `抽奖券x${ticketsIn(pack)}`);
      cell!.$('_btBuy', PriceButton)!.offer = { yuan: pack.payNum };
    });
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = this.getJs(target)?.getData<ShopConfigRow>();
    if (pack) return buy({ ...goodsSale({ goodsId: pack.goodsId, channel }), source: '运营活动加量奖券' }, this);
  }
}

import type { ClickEvent } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { ask } from '#src/network/requests/ask';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import { cardOf } from '../GoodsCard';
import { MallSection } from './MallSection';

const LINES = 2;

/** Diamonds for money; the first purchase of each size counts double. */
export class MallPay extends MallSection {
  static override readonly className: string = 'MallPay';

  async onShowView(): Promise<void> {
    const state = await ask('shop/getDiamondsShopStateV1', {});
    if (!this.isValid) return;
    if (!state) this.mall.fillLater(this);
    const goods = serverTables.allConfigData.shopConfig.filter(({ shopType }) => shopType === EShopType.recharge);
    this.lay(
      goods,
      (row, i) => ({
        name: row.goodsName,
        rarity: i > 3 ? 3 : i > 1 ? 2 : 1,
        picture: gg.gameMgr.getPlantPicPath2(row.goodsId, EIconPic.shop_item),
        count: `x${row.reward.find(({ itemType }) => itemType === ERewardTypes.props)?.itemNum ?? 0}`,
        sign: Number(state?.firstPurchaseDoubleRewardTag[row.goodsId]) === 0 ? '双倍' : undefined,
        offer: { yuan: row.payNum },
      }),
      LINES,
    );
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const card = cardOf(target);
    const goods = card.getData<ShopConfigRow>();
    if (!goods) return;
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      // They no longer count double, but the server may be slow to tell that.
      if (card.isValid) card.$('_sign')!.active = false;
    };
    return buy({ ...goodsSale({ goodsId: goods.goodsId }), bought, redraw: () => void this.onShowView() }, this);
  }
}

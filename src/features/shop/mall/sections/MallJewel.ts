import type { ClickEvent } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { EIconPic } from '#src/enums/pictures';
import { EShopType } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import { agrees } from '#src/ui/popups/nomalTipWIndow/agrees';
import { qualityOf } from '../cells';
import { cardOf } from '../GoodsCard';
import { MallSection } from './MallSection';

const LINES = 2;
/** Id of the goods that have reports of their own. */
const FIRST = 9;

/** Gold and helpers for diamonds. */
export class MallJewel extends MallSection {
  static override readonly className: string = 'MallJewel';

  onShowView(): void {
    const goods = serverTables.allConfigData.shopConfig
      .filter(({ shopType }) => shopType === EShopType.diamonds)
      .sort((a, b) => a.payNum - b.payNum);
    this.lay(
      goods,
      ({ goodsId, goodsName, payNum, reward: [reward] }) => ({
        name: goodsName,
        rarity: qualityOf(reward?.itemId ?? 0),
        picture: gg.gameMgr.getPlantPicPath2(goodsId, EIconPic.shop_item),
        count: `x${reward?.itemNum ?? 0}`,
        offer: { currency: Ecurrency.Jewel, num: payNum },
      }),
      LINES,
    );
  }

  async _onBtBuy({ target }: ClickEvent): Promise<void> {
    const goods = cardOf(target).getData<ShopConfigRow>();
    if (goods && (await agrees('确认购买?', { yes: '是的', no: '不了' }))) await this._buy(goods);
  }

  private _buy({ goodsId, payNum, reward }: ShopConfigRow): Promise<void> {
    const report = (id: number): void =>
      vq_common.mpsdk.reportEvent(id, `${reward[0]?.itemNum ?? 0}_${payNum}`, ReportDef.getDiamondsJBCoinDes());
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      report(goodsId === FIRST ? ReportDef.P20321 : ReportDef.P20324);
    };
    const failed = (): void => report(goodsId === FIRST ? ReportDef.P20322 : ReportDef.P20325);
    return buy({ ...goodsSale({ goodsId }), source: '钻石商店', bought, failed }, this);
  }
}

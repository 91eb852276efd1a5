import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { serverTables } from '#src/tables/server/index';
import type { Sale } from './buy';
import type { DeliveryReply } from './deliver';
import type { EShopChannel } from './EShopChannel';
import { contentsOf, findGoods, tableOf } from './findGoods';
import { getConfigTableType } from './goods';
import { MallRequest } from './MallRequest';
import { PurchaseFailure } from './PurchaseFailure';

export interface Order {
  goodsId: number;
  /** How the goods are sold; if absent, it follows from their id. */
  channel?: EShopChannel;
  /**
   * What the player has chosen inside the goods. Some goods that leave no choice send their plant or their row here.
   */
  configId?: number;
  /** Lets the player choose. The purchase waits for the next press. */
  choose?: () => void;
  /** Price in yuan, in place of the table's. */
  goodsPrice?: number;
}

/** Goods of the tables, for money or diamonds: `buy({ ...goodsSale({ goodsId: 101 }), redraw: () => this.fill() }, this)`. */
export function goodsSale(order: Order): Pick<Sale<DeliveryReply>, 'price' | 'choose' | 'take'> {
  const { goodsId, channel = getConfigTableType(goodsId), configId, goodsPrice } = order;
  const goods = findGoods(serverTables.allConfigData, goodsId, tableOf[channel] ?? undefined);
  const { payNum = 0, isForDiamonds = false } = goods ?? {};
  const isOpen = !!goods && !contentsOf(goods, configId);
  const ask = order.choose ?? (() => gg.tzUtils.showToast('至少选择一个'));
  const mall = MallRequest.getInstance();
  return {
    price: isForDiamonds ? { currency: Ecurrency.Jewel, num: payNum } : { yuan: goodsPrice ?? payNum },
    choose: isOpen ? ask : null,
    take: () =>
      new Promise((success, reject) => {
        const fail = (reason?: object, isPaid?: boolean) =>
          reject(reason instanceof Error ? reason : new PurchaseFailure(reason as DeliveryReply | undefined, isPaid));
        if (isForDiamonds) mall.requestSessionKey({ goodsid: goodsId }, success, fail, channel);
        else mall.toPay({ goodsId, channel, configId, goodsPrice, success, fail });
      }),
  };
}

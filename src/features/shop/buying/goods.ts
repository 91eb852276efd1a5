import { type DeliveryPath, delivery } from '#src/network/messages/requests/shopDelivery';
import { vq_adapter } from '#src/platform/vq_adapter';
import { serverTables } from '#src/tables/server/index';
import { type EShopChannel, EShopChannelTable } from './EShopChannel';
import { channelOf, findGoods, type Goods, tableOf } from './findGoods';

const { Shop, Package, Customized, RecommonPlantGift } = EShopChannelTable;

const deliveryKinds = {
  [Shop]: 'shopBuy',
  [Package]: 'giftPackBuy',
  [Customized]: 'customizedBuy',
  [RecommonPlantGift]: 'triggerPackBuy',
} as const;

export function getConfigInfo(goodsId: number, channel: EShopChannel): Goods | undefined {
  const table = tableOf[channel];
  return table === null ? undefined : findGoods(serverTables.allConfigData, goodsId, table);
}

/** What goods cost, in yuan or, in the diamond shop, in diamonds; 0 for goods that aren't sold. */
export const priceOf = (goodsId: number): number => findGoods(serverTables.allConfigData, goodsId)?.payNum ?? 0;

/** The channel of goods of which only the id is known. */
export const getConfigTableType = (goodsId: number): EShopChannel => channelOf(serverTables.allConfigData, goodsId);

/** Returns the path of the request that delivers such goods; null when this runtime can't deliver them. */
export function deliveryPath(channel: EShopChannel): DeliveryPath | null {
  const table = tableOf[channel];
  if (table === null) return null;
  const path = `shop/${deliveryKinds[table]}${deliveryRuntime()}V1`;
  return Object.hasOwn(delivery, path) ? (path as DeliveryPath) : null;
}

function deliveryRuntime() {
  const device = vq_adapter.inst;
  if (platformKeepsOrders()) return 'Android';
  if (device.onNativeIOS()) return 'AppIos';
  if (device.onQQ()) return 'QQAndroid';
  if (device.onHuaWei()) return 'HWAndroid';
  return device.onNative() ? 'AppAndroid' : '';
}

/** Whether purchases need no order of ours: on Android and on PCs, WeChat counts coins by itself. */
export function platformKeepsOrders(): boolean {
  const device = vq_adapter.inst;
  return device.onWx() && (device.onAndroid() || device.onPC());
}

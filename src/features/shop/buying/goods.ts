import { EShopType } from '#src/enums/states';
import { type DeliveryPath, delivery } from '#src/network/messages/requests/shopDelivery';
import { vq_adapter } from '#src/platform/vq_adapter';
import { serverTables } from '#src/tables/server/index';
import { EShopChannel, EShopChannelTable } from './EShopChannel';

export interface Goods {
  name: string;
  goodsInfo: string;
  /** In yuan. */
  payNum: number;
}

const { Shop, Package, Customized, RecommonPlantGift } = EShopChannelTable;

/** The order in which goods are looked up that only their id is known of. */
const payTableArray = [Shop, Package, Customized, RecommonPlantGift];

const tableOf: Record<EShopChannel, EShopChannelTable | null> = {
  [EShopChannel.mall]: Shop,
  [EShopChannel.trophy]: Shop,
  [EShopChannel.totalGift]: Shop,
  [EShopChannel.rechargeGift]: Shop,
  [EShopChannel.firstPay]: Package,
  [EShopChannel.sift]: Package,
  [EShopChannel.newcomerGit]: Package,
  [EShopChannel.duanWu]: Package,
  [EShopChannel.growupPackage]: Package,
  [EShopChannel.winGift]: Package,
  [EShopChannel.plantAscend]: Package,
  [EShopChannel.shipmasterTreasure]: Package,
  [EShopChannel.customized]: Customized,
  [EShopChannel.recommonPlantGift]: RecommonPlantGift,
  [EShopChannel.newYear]: null,
};

const deliveryKinds = {
  [Shop]: 'shopBuy',
  [Package]: 'giftPackBuy',
  [Customized]: 'customizedBuy',
  [RecommonPlantGift]: 'triggerPackBuy',
} as const;

/** By the kind of gift pack; any other kind is `sift`. */
const packChannels = new Map<number | undefined, EShopChannel>([
  [4, EShopChannel.newcomerGit],
  ...[5, 7, 10, 14, 15, 16, 17, 21, 22, 23, 24].map((kind) => [kind, EShopChannel.firstPay] as const),
  [8, EShopChannel.growupPackage],
  [9, EShopChannel.plantAscend],
  [11, EShopChannel.winGift],
  [20, EShopChannel.winGift],
  [12, EShopChannel.shipmasterTreasure],
  [13, EShopChannel.shipmasterTreasure],
]);

const findShopRow = (id: number) => serverTables.allConfigData.shopConfig.find(({ goodsId }) => goodsId === id);
const findPack = (id: number) => serverTables.allConfigData.giftPackConfig.find((row) => row.id === id);

function findGoods(table: EShopChannelTable, id: number): Goods | undefined {
  if (table === Shop) return findShopRow(id);
  if (table === Package) return findPack(id);
  const { customizedConfig, triggerPackConfig } = serverTables.allConfigData;
  return (table === Customized ? customizedConfig : triggerPackConfig).find((row) => row.id === id);
}

export function getConfigInfo(goodsId: number, channel: EShopChannel): Goods | undefined {
  const table = tableOf[channel];
  return table === null ? undefined : findGoods(table, goodsId);
}

/** The channel of goods of which only the id is known. */
export function getConfigTableType(goodsId: number): EShopChannel {
  const table = payTableArray.find((each) => findGoods(each, goodsId)) ?? Shop;
  if (table === Customized) return EShopChannel.customized;
  if (table === RecommonPlantGift) return EShopChannel.recommonPlantGift;
  if (table === Package) return packChannels.get(findPack(goodsId)?.type[0]) ?? EShopChannel.sift;
  const type = findShopRow(goodsId)?.shopType;
  const isTotalGift = type === EShopType.totalTopUpWeekGift || type === EShopType.totalTopUpSeasonGift;
  return isTotalGift ? EShopChannel.totalGift : EShopChannel.mall;
}

/** Null when this runtime can't deliver such goods. */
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

/** WeChat counts coins by itself there, so purchases need no order of ours. */
export function platformKeepsOrders(): boolean {
  const device = vq_adapter.inst;
  return device.onWx() && (device.onAndroid() || device.onPC());
}

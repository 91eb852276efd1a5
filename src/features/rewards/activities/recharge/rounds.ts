import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ERechargeActivityLoopOpenType, topUpPacks, usualPacks } from '#src/enums/recharge';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import type { GlobalRow, GoodsReward, ShopConfigRow } from '#src/tables/server/index';

const { hyls, lhxc, rune, totalTopUp } = ERechargeActivityLoopOpenType;

/** Id of the free pack, which stands among a round's packs but isn't sold. */
export const FREE_PACK = -1;

/** What a round is about, by its number. */
export const skinOf = (period: number): ERechargeActivityLoopOpenType => ({ 1: totalTopUp, 2: hyls })[period] ?? lhxc;

const gifts: { readonly [About in ERechargeActivityLoopOpenType]?: GlobalSetting } = {
  [totalTopUp]: GlobalSetting.rechargeGiftTotal,
  [rune]: GlobalSetting.rechargeGiftRune,
};

/** The setting that tells what is free each day of a round. */
export const freePackSetting = (period: number): GlobalSetting => gifts[skinOf(period)] ?? GlobalSetting.rechargeGift;

/** Names of the groups whose packs are sold in a round. */
export const packGroups = (period: number): typeof usualPacks =>
  skinOf(period) === totalTopUp ? topUpPacks : usualPacks;

/** Reads items and their counts from text such as "1,20|2,500". */
const readItems = (text: string): GoodsReward[] =>
  text.split('|').map((entry) => {
    const [itemId = 0, itemNum = 0] = entry.split(',').map(Number);
    return { itemType: ERewardTypes.props, itemId, itemNum };
  });

/** Returns the free pack that a setting describes; none when the setting is missing. */
export function freePack(setting: GlobalRow | null | undefined): ShopConfigRow[] {
  if (!setting?.globalLock) return [];
  const name = '每日免费礼包';
  return [
    {
      goodsId: FREE_PACK,
      shopType: EShopType.totalTopUpWeekGift,
      goodsName: name,
      name,
      goodsInfo: name,
      payNum: 0,
      discount: 0,
      limit: 1,
      reward: readItems(setting.globalLock),
      dailyReward: [],
    },
  ];
}

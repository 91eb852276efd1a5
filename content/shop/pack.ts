import type { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import type { EShopType } from '#src/enums/states';
import { toServerReward } from '#src/framework/data/rewards';
import type { CustomizedRow, GiftPackRow, GoodsReward, ShopConfigRow, TriggerPackRow } from '#src/tables/server/index';

/** Goods, wherever they are sold. The tables below are written from this one description. */
export interface Pack {
  id: number;
  name: string;
  /** The price in yuan, or in diamonds in the diamond shop. */
  price: number;
  /** What the pack brings. `choice` leaves a plant to the buyer. */
  contents: readonly GoodsReward[];
  /** A prize for buying a whole row of packs, of which this is the last. */
  prize?: GoodsReward;
  /** Presents that come day by day after the purchase, one list a day. Cards have a single list, for every day. */
  daily?: readonly (readonly GoodsReward[])[];
  /** Purchases a day; any number when absent. Gift packs have the limit of their kind. */
  limit?: number;
}

export const pack = (
  id: number,
  name: string,
  price: number,
  contents: readonly GoodsReward[] = [],
  more: Pick<Pack, 'prize' | 'daily' | 'limit'> = {},
): Pack => ({ id, name, price, contents, ...more });

const sold = ({ name, price }: Pack) => ({ name, goodsInfo: name, payNum: price });

export const shopRows = (shopType: EShopType, packs: readonly Pack[]): ShopConfigRow[] =>
  packs.map((each) => ({
    ...sold(each),
    goodsId: each.id,
    goodsName: each.name,
    shopType,
    reward: each.contents,
    dailyReward: each.daily?.[0] ?? [],
    discount: 0,
    limit: each.limit ?? 0,
  }));

/** Where a kind of packs is shown: what the columns mean is up to the kind. */
type Place = Partial<Pick<GiftPackRow, 'groupId' | 'page1' | 'page2' | 'page3' | 'intraClassId' | 'discount'>>;

export const packRows = (
  kind: PackKind,
  packs: readonly Pack[],
  placeOf: (pack: Pack, i: number) => Place = () => ({}),
): GiftPackRow[] =>
  packs.map((each, i) => {
    const [dailyReward1 = [], dailyReward2 = [], dailyReward3 = []] = each.daily ?? [];
    return {
      ...sold(each),
      id: each.id,
      type: [kind],
      groupId: 0,
      page1: 0,
      page2: 0,
      page3: 0,
      intraClassId: 0,
      discount: 0,
      reward1: each.contents,
      reward2: each.prize ? [each.prize] : [],
      reward3: [],
      dailyReward1,
      dailyReward2,
      dailyReward3,
      ...placeOf(each, i),
    };
  });

const EVERY_TIER = [1, 2, 3, 4, 5, 6];

/**
 * The rows of a pack of which the buyer takes one of the contents, within `hours`. `anyPlant` stands for any plant of
 * its quality.
 */
export const chosenRows = (group: number, hours: number, each: Pack): CustomizedRow[] =>
  each.contents.map((reward, i) => ({
    ...sold(each),
    id: each.id + i,
    group,
    time: hours,
    rewards: [reward],
    ranks: reward.itemType === ERewardTypes.card ? EVERY_TIER : [],
  }));

/** The row of a pack that brings copies of a plant that the server recommends. */
export const recommendedRow = (rewardCardNum: number, each: Pack): TriggerPackRow => ({
  ...sold(each),
  id: each.id,
  price: each.price,
  rewardCardNum,
  rewardInfoBeans: each.contents.map(toServerReward),
});

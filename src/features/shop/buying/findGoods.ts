import { GoodsId } from '#src/enums/GoodsId';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { toGoods } from '#src/framework/data/rewards';
import { plantsOfChoice, readChoice } from '#src/tables/rows/plantChoice';
import type { CardConfigRow, GoodsReward, ServerTables } from '#src/tables/server/index';
import { EShopChannel, EShopChannelTable } from './EShopChannel';

/** One of the rewards among which the player chooses. */
export interface Option {
  /** Id by which an order names the choice: that of a plant, or of an item. */
  configId: number;
  reward: GoodsReward;
  /** Only for players who have the plant already. */
  isOwnOnly?: boolean;
}

/** Goods of any table, as screens show them and servers sell them. */
export interface Goods {
  id: number;
  table: EShopChannelTable;
  name: string;
  goodsInfo: string;
  /** In yuan; in the diamond shop, in diamonds. */
  payNum: number;
  isForDiamonds: boolean;
  /** What the purchase brings. A reward that the player chooses is listed as it stands in the tables. */
  rewards: readonly GoodsReward[];
  /** The player gets one of these for the open reward; empty where nothing is left open. */
  options: readonly Option[];
  /** What can be taken on the days after the purchase, one list a day. A card has a single list, for every day. */
  daily: readonly (readonly GoodsReward[])[];
  /** How often it can be bought; 0 for any number. */
  limit: number;
  /** Whether the limit is one for each day. */
  isLimitDaily: boolean;
}

const { Shop, Package, Customized, RecommonPlantGift } = EShopChannelTable;

/** The order of the tables in which goods are looked up when only their id is known. */
const payTableArray = [Shop, Package, Customized, RecommonPlantGift];

export const tableOf: Readonly<Record<EShopChannel, EShopChannelTable | null>> = {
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

/** Channels by the kind of gift pack; any other kind is sold through `sift`. */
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

/** How often a day each daily pack can be bought; the operator may set another limit. */
const DAILY_PACKS = 3;
const soldOnce: readonly (number | undefined)[] = [
  PackKind.genre,
  PackKind.firstCharge,
  PackKind.firstPurchase,
  PackKind.chapter,
];

type Found = Omit<Goods, 'id' | 'table'>;

const plain = { isForDiamonds: false, options: [], daily: [], limit: 0, isLimitDaily: false };

const finders: Readonly<Record<EShopChannelTable, (tables: ServerTables, id: number) => Found | undefined>> = {
  [Shop]({ shopConfig, cardConfig }, id) {
    const row = shopConfig.find(({ goodsId }) => goodsId === id);
    if (!row) return undefined;
    const { name, goodsInfo, payNum, reward, dailyReward, limit, shopType } = row;
    return {
      name,
      goodsInfo,
      payNum,
      limit,
      isLimitDaily: limit > 0,
      rewards: reward,
      isForDiamonds: shopType === EShopType.diamonds,
      options: reward.flatMap(
        (each) => optionsOf(cardConfig, each) ?? (id === GoodsId.normalCard ? asOption(each) : []),
      ),
      daily: dailyReward.length ? [dailyReward] : [],
    };
  },
  [Package]({ giftPackConfig, cardConfig }, id) {
    const row = giftPackConfig.find((pack) => pack.id === id);
    if (!row) return undefined;
    const { name, goodsInfo, payNum, type } = row;
    const rewards = [row.reward1, row.reward2, row.reward3].flatMap((list) => list ?? []);
    const daily = [row.dailyReward1, row.dailyReward2, row.dailyReward3].filter((list) => list?.length);
    const isLimitDaily = type[0] === PackKind.daily;
    return {
      ...plain,
      name,
      goodsInfo,
      payNum,
      rewards,
      daily,
      isLimitDaily,
      // The server puts a plant on each pick of the day.
      options: type[0] === PackKind.pick ? [] : rewards.flatMap((each) => optionsOf(cardConfig, each) ?? []),
      limit: isLimitDaily ? DAILY_PACKS : soldOnce.includes(type[0]) ? 1 : 0,
    };
  },
  [Customized]({ customizedConfig, cardConfig }, id) {
    const row = customizedConfig.find((pack) => pack.id === id);
    if (!row) return undefined;
    const { name, goodsInfo, payNum, ranks = [], rewards = [] } = row;
    const options = rewards.flatMap((each): Option[] => {
      if (each.itemType !== ERewardTypes.card) return [asOption(each)];
      // In these rewards, the id of a plant stands for the rarity of the plants to choose from.
      const plants = plantsOfChoice(cardConfig, { rarity: each.itemId });
      return plants.filter(({ choose, rank }) => choose === 1 && ranks.includes(rank)).map(plantOption(each));
    });
    return { ...plain, name, goodsInfo, payNum, rewards, options };
  },
  [RecommonPlantGift]({ triggerPackConfig, cardConfig }, id) {
    const row = triggerPackConfig.find((pack) => pack.id === id);
    if (!row) return undefined;
    const { name, goodsInfo, payNum, rewardCardNum, rewardInfoBeans = [] } = row;
    // The tens of the id are the rarity of the plants that it is recommended for.
    const plant = { itemType: ERewardTypes.optionalCard, itemId: Math.floor(id / 10) % 10, itemNum: rewardCardNum };
    return {
      ...plain,
      name,
      goodsInfo,
      payNum,
      rewards: [plant, ...rewardInfoBeans.map(toGoods)],
      options: optionsOf(cardConfig, plant) ?? [],
    };
  },
};

const asOption = (reward: GoodsReward): Option => ({ configId: reward.itemId, reward });

const plantOption =
  ({ itemNum }: GoodsReward, isOwnOnly = false) =>
  ({ id }: CardConfigRow): Option => {
    const option = { configId: id, reward: { itemType: ERewardTypes.card, itemId: id, itemNum } };
    return isOwnOnly ? { ...option, isOwnOnly } : option;
  };

/** Returns what the player can choose for a reward; null for a reward that leaves nothing open. */
function optionsOf(cards: readonly CardConfigRow[], reward: GoodsReward): Option[] | null {
  const choice = readChoice(reward.itemType, reward.itemId);
  return choice ? plantsOfChoice(cards, choice).map(plantOption(reward, choice.isOwnOnly)) : null;
}

/** Finds goods by their id; without `table`, in the first table that has the id. */
export function findGoods(tables: ServerTables, id: number, table?: EShopChannelTable): Goods | undefined {
  for (const each of table === undefined ? payTableArray : [table]) {
    const found = finders[each](tables, id);
    if (found) return { ...found, id, table: each };
  }
  return undefined;
}

/** The channel through which goods are bought when only their id is known. */
export function channelOf(tables: ServerTables, id: number): EShopChannel {
  const table = findGoods(tables, id)?.table;
  if (table === Customized) return EShopChannel.customized;
  if (table === RecommonPlantGift) return EShopChannel.recommonPlantGift;
  if (table === Package) {
    return packChannels.get(tables.giftPackConfig.find((row) => row.id === id)?.type[0]) ?? EShopChannel.sift;
  }
  const type = tables.shopConfig.find(({ goodsId }) => goodsId === id)?.shopType;
  const isTotalGift = type === EShopType.totalTopUpWeekGift || type === EShopType.totalTopUpSeasonGift;
  return isTotalGift ? EShopChannel.totalGift : EShopChannel.mall;
}

const isOpenRune = ({ itemType }: GoodsReward): boolean => itemType === ERewardTypes.runeChoose;

/** What the goods bring with the player's choice; null if they need one and it is missing or not on offer. */
export function contentsOf({ rewards, options, id }: Goods, configId = 0): readonly GoodsReward[] | null {
  if (rewards.some(isOpenRune)) {
    // Which runes can be chosen is known to the caller and to the server.
    const rune = { itemType: ERewardTypes.rune, itemId: configId };
    return configId ? rewards.map((each) => (isOpenRune(each) ? { ...each, ...rune } : each)) : null;
  }
  if (options.length === 0) return rewards;
  const chosen = options.find((option) => option.configId === configId);
  if (!chosen) return null;
  const isOpen = ({ itemType, itemId }: GoodsReward) => readChoice(itemType, itemId) !== undefined;
  // The monthly card, and packs of which one reward is chosen, bring nothing but the choice.
  if (id === GoodsId.normalCard || !rewards.some(isOpen)) return [chosen.reward];
  return rewards.map((each) => (isOpen(each) ? chosen.reward : each));
}

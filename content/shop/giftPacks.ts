import { EAwardType } from '#src/enums/EAwardType';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { TEAMTYPE } from '#src/enums/team';
import { PlantRareType, RandDomBoxId } from '#src/tables/rows/rarities';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import { activityPlant, choice, items, ownChoice, plant, times, unlocked } from '../rewards/rewards';

/** Prices in yuan. */
function pack(
  id: number,
  kind: PackKind,
  name: string,
  payNum: number,
  reward1: GoodsReward[],
  more: Partial<GiftPackRow> = {},
): GiftPackRow {
  return {
    id,
    type: [kind],
    groupId: 0,
    page1: 0,
    page2: 0,
    page3: 0,
    intraClassId: 0,
    name,
    goodsInfo: name,
    payNum,
    discount: 0,
    reward1,
    reward2: [],
    reward3: [],
    dailyReward1: [],
    dailyReward2: [],
    dailyReward3: [],
    ...more,
  };
}

const { JEWEL, GOLD, VIT, GOLDSEE, MEDICAL, PACKET, SUNCARD, PERFECTSTART, ADFREE } = EAwardType;
const { DiamondOneDrawTicket, DiamondTenDrawTicket } = EAwardType;
const { rare, superRare } = PlantRareType;

const dailyPacks = [
  pack(1002, PackKind.daily, '晨露礼包', 1, items([JEWEL, 30], [GOLD, 500])),
  pack(1003, PackKind.daily, '阳光礼包', 3, items([GOLDSEE, 10], [SUNCARD, 2], [VIT, 20])),
  pack(1004, PackKind.daily, '沃土礼包', 6, items([JEWEL, 120], [GOLD, 5000], [MEDICAL, 2])),
  pack(1009, PackKind.daily, '丰收礼包', 12, [choice(rare, 5), ...items([DiamondOneDrawTicket, 1], [GOLD, 5000])]),
];

/** The places of the daily picks. The server puts a plant on each, and a price. */
const picks = [rare, rare, rare, rare, superRare, superRare].map((quality, i) =>
  pack(1031 + i, PackKind.pick, `精灵圣殿${i + 1}`, quality === rare ? 6 : 30, [
    choice(quality, quality === rare ? 5 : 1),
  ]),
);

const randomRare = items([RandDomBoxId.Rare, 1]);

const onePricePacks = [
  pack(1015, PackKind.onePrice, '橘子特惠礼包', 1, [plant('juzi'), ...randomRare]),
  pack(1021, PackKind.onePrice, '猕猴桃特惠礼包', 1, [plant('mht'), ...randomRare]),
];

/** The first set of plants for a style has the style's own number. */
const schoolPack = (id: number, style: TEAMTYPE, name: string, ...plants: GoodsReward[]) =>
  pack(id, PackKind.genre, name, 30, [...plants, ...items([GOLD, 5000])], {
    page1: style,
    page2: 1,
    page3: style,
    discount: 3,
  });

const schoolPacks = [
  schoolPack(1016, TEAMTYPE.GUOXI, '果系礼包', plant('bale'), plant('mht', 5), plant('grape', 5)),
  schoolPack(1017, TEAMTYPE.GUANTOU, '罐头礼包', plant('gtMachine'), plant('cabbage', 5), plant('beet', 5)),
  schoolPack(1018, TEAMTYPE.GUOKE, '果壳礼包', plant('papaya'), plant('longan', 10)),
  schoolPack(1019, TEAMTYPE.FLOOR, '花系礼包', plant('violet'), plant('baihe', 5), plant('bwh', 5)),
  schoolPack(1020, TEAMTYPE.GHOST, '亡灵礼包', plant('baiwuchang'), plant('mandela', 5), plant('pansy', 5)),
  schoolPack(1022, TEAMTYPE.XIEZHAN, '协战礼包', plant('dlj'), plant('wandou', 5), plant('pepper', 5)),
];

/** One purchase, three days of presents. */
const firstCharge = pack(1055, PackKind.firstCharge, '桃太郎礼包', 6, [], {
  dailyReward1: [plant('taozi'), ...items([JEWEL, 60], [GOLD, 2000])],
  dailyReward2: [plant('taozi'), ...items([DiamondOneDrawTicket, 1], [GOLD, 3000])],
  dailyReward3: [unlocked(ERewardTypes.battleProps, FoodType.shiZiJia), plant('taozi', 2), ...items([JEWEL, 120])],
});

/** Bought one after the other; each begins with the plant that the whole row is about. */
const firstPurchases = [
  pack(1134, PackKind.firstPurchase, '火龙果礼包', 12, [plant('pitaya'), ...items([JEWEL, 120], [GOLD, 3000])]),
  pack(1135, PackKind.firstPurchase, '火龙果成长礼包', 30, [
    plant('pitaya', 3),
    ...items([JEWEL, 300], [GOLD, 10_000]),
  ]),
  pack(1136, PackKind.firstPurchase, '火龙果豪华礼包', 68, [plant('pitaya', 8), ...items([DiamondTenDrawTicket, 1])]),
  pack(1137, PackKind.firstPurchase, '鸭梨将军礼包', 12, [plant('pear'), ...items([JEWEL, 120], [GOLD, 3000])]),
  pack(1138, PackKind.firstPurchase, '鸭梨将军成长礼包', 30, [
    plant('pear', 3),
    ...items([JEWEL, 300], [GOLD, 10_000]),
  ]),
  pack(1139, PackKind.firstPurchase, '鸭梨将军豪华礼包', 68, [plant('pear', 8), ...items([DiamondTenDrawTicket, 1])]),
  pack(1140, PackKind.firstPurchase, '模仿果礼包', 6, [plant('copy'), ...items([JEWEL, 60], [GOLD, 2000])]),
  pack(1141, PackKind.firstPurchase, '模仿果成长礼包', 12, [plant('copy', 5), ...items([JEWEL, 120], [GOLDSEE, 20])]),
  pack(1142, PackKind.firstPurchase, '模仿果豪华礼包', 30, [plant('copy', 15), ...items([DiamondOneDrawTicket, 5])]),
].map((row, i) => ({ ...row, groupId: Math.floor(i / 3) + 1 }));

const winPacks = [
  pack(1053, PackKind.tenWins, '十胜进阶奖励', 30, []),
  pack(1121, PackKind.tenWins, '再来十抽', 68, items([DiamondTenDrawTicket, 1])),
];

/** Revealed by trophies. */
const chapterPack = (id: number, trophies: number, payNum: number, discount: number, ...rewards: GoodsReward[]) =>
  pack(id, PackKind.chapter, `${trophies}奖杯礼包`, payNum, rewards, { groupId: trophies, discount });

const chapterPacks = [
  chapterPack(1151, 200, 12, 8, plant('grape', 5), ...items([JEWEL, 120], [GOLD, 5000])),
  chapterPack(1152, 500, 30, 8, choice(rare, 10), ...items([DiamondOneDrawTicket, 5], [GOLD, 10_000])),
  chapterPack(1153, 1000, 68, 10, plant('youzi', 2), ...items([DiamondTenDrawTicket, 1], [GOLD, 20_000], [PACKET, 3])),
  chapterPack(
    1154,
    1500,
    98,
    10,
    choice(superRare, 2),
    ...items([DiamondTenDrawTicket, 1], [GOLDSEE, 100], [GOLD, 30_000]),
  ),
  chapterPack(1155, 2000, 198, 12, choice(superRare, 4), ...items([DiamondTenDrawTicket, 3], [GOLD, 60_000])),
  chapterPack(
    1156,
    3000,
    328,
    12,
    choice(superRare, 8),
    ...items([DiamondTenDrawTicket, 5], [GOLD, 100_000], [ADFREE, 20]),
  ),
];

const fiveDays = [
  items([JEWEL, 30], [GOLD, 1000]),
  items([GOLDSEE, 10], [VIT, 20]),
  items([JEWEL, 60], [SUNCARD, 2]),
  items([DiamondOneDrawTicket, 1], [PERFECTSTART, 1]),
  items([JEWEL, 120], [GOLD, 5000]),
];

/** A pack a day; whoever buys all five chooses a plant. Veterans get half as much again. */
const fiveDayPacks = [
  { kind: PackKind.fiveDays, name: '基础豪礼', prices: [1, 3, 6, 6, 12], factor: 1, last: choice(rare, 10) },
  { kind: PackKind.veteranFiveDays, name: '基础豪礼', prices: [1, 3, 6, 6, 12], factor: 1.5, last: choice(rare, 15) },
  {
    kind: PackKind.bigFiveDays,
    name: '进阶豪礼',
    prices: [6, 12, 18, 30, 30],
    factor: 4,
    last: ownChoice(superRare, 3),
  },
  {
    kind: PackKind.veteranBigFiveDays,
    name: '进阶豪礼',
    prices: [6, 12, 18, 30, 30],
    factor: 6,
    last: ownChoice(superRare, 5),
  },
].flatMap(({ kind, name, prices, factor, last }, row) =>
  prices.map((price, i) =>
    pack(1061 + row * 5 + i, kind, `${name}第${i + 1}日`, price, times(factor, fiveDays[i]!), {
      reward2: i === 4 ? [last] : [],
    }),
  ),
);

/** Chests in rows of three, each about one plant. */
const treasures = [PackKind.treasure, PackKind.veteranTreasure].flatMap((kind, veteran) =>
  [
    [6, 12, 30],
    [12, 30, 68],
    [30, 68, 128],
  ].flatMap((prices, row) =>
    prices.map((price, i) =>
      pack(
        1081 + veteran * 9 + row * 3 + i,
        kind,
        `船长的宝藏${row + 1}-${i + 1}`,
        price,
        [activityPlant((row + 1) * (i + 1) + veteran), ...items([JEWEL, price * 10], [GOLD, price * 200])],
        { groupId: row + 1, intraClassId: i + 1, discount: 5 - i },
      ),
    ),
  ),
);

export const giftPackConfig: readonly GiftPackRow[] = [
  ...dailyPacks,
  ...onePricePacks,
  ...schoolPacks,
  ...picks,
  firstCharge,
  ...firstPurchases,
  ...winPacks,
  ...fiveDayPacks,
  ...treasures,
  ...chapterPacks,
];

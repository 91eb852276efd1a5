import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { TEAMTYPE } from '#src/enums/team';
import { PlantRareType, RandDomBoxId } from '#src/tables/rows/rarities';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import { heroPacks } from '../rewards/activities/heroes';
import { activityPlant, choice, items, ownChoice, plant, times, unlocked } from '../rewards/rewards';
import { pack, packRows } from './pack';
import { weekGoods } from './weekGoods';
import { tenthsOf, timesWorth } from './worth';

const { JEWEL, GOLD, VIT, GOLDSEE, PACKET, SUNCARD, PERFECTSTART, ADFREE, perfectAdCard } = EAwardType;
const { DiamondOneDrawTicket, DiamondTenDrawTicket } = EAwardType;
const { rare, superRare } = PlantRareType;

const dailyPacks = packRows(PackKind.daily, [
  pack(1002, '晨露礼包', 1, items([JEWEL, 30], [GOLD, 500])),
  pack(1003, '阳光礼包', 3, items([GOLDSEE, 10], [SUNCARD, 2], [VIT, 20])),
  pack(1004, '沃土礼包', 6, items([JEWEL, 120], [GOLD, 5000], [perfectAdCard, 4])),
  pack(1009, '丰收礼包', 12, [choice(rare, 5), ...items([DiamondOneDrawTicket, 1], [GOLD, 5000])]),
]);

/** The places of the daily picks. The server puts a plant on each, and a price. */
const picks = packRows(
  PackKind.pick,
  [rare, rare, rare, rare, superRare, superRare].map((quality, i) =>
    pack(1031 + i, `精灵圣殿${i + 1}`, quality === rare ? 6 : 30, [choice(quality, quality === rare ? 5 : 1)]),
  ),
);

const randomRare = items([RandDomBoxId.Rare, 1]);

const onePricePacks = packRows(PackKind.onePrice, [
  pack(1015, '橘子特惠礼包', 1, [plant('juzi'), ...randomRare]),
  pack(1021, '猕猴桃特惠礼包', 1, [plant('mht'), ...randomRare]),
]);

const styles: readonly [id: number, style: TEAMTYPE, name: string, plants: GoodsReward[]][] = [
  [1016, TEAMTYPE.GUOXI, '果系礼包', [plant('bale'), plant('mht', 5), plant('grape', 5)]],
  [1017, TEAMTYPE.GUANTOU, '罐头礼包', [plant('gtMachine'), plant('cabbage', 5), plant('beet', 5)]],
  [1018, TEAMTYPE.GUOKE, '果壳礼包', [plant('papaya'), plant('longan', 10)]],
  [1019, TEAMTYPE.FLOOR, '花系礼包', [plant('violet'), plant('baihe', 5), plant('bwh', 5)]],
  [1020, TEAMTYPE.GHOST, '亡灵礼包', [plant('baiwuchang'), plant('mandela', 5), plant('pansy', 5)]],
  [1022, TEAMTYPE.XIEZHAN, '协战礼包', [plant('dlj'), plant('wandou', 5), plant('pepper', 5)]],
];

/** The first set of plants for a style has the style's own number. */
const genrePacks = packRows(
  PackKind.genre,
  styles.map(([id, , name, plants]) => pack(id, name, 30, [...plants, ...items([GOLD, 5000])])),
  (each, i) => ({ page1: styles[i]![1], page2: 1, page3: styles[i]![1], discount: tenthsOf(each) }),
);

/** The packs of the ranked weeks. */
const weekly = packRows(PackKind.week, weekGoods);

/** The pack for a first payment: one purchase brings three days of presents. */
const firstCharge = packRows(
  PackKind.firstCharge,
  [
    pack(1055, '桃太郎礼包', 6, [], {
      daily: [
        [plant('taozi'), ...items([JEWEL, 60], [GOLD, 2000])],
        [plant('taozi'), ...items([DiamondOneDrawTicket, 1], [GOLD, 3000])],
        [unlocked(ERewardTypes.battleProps, FoodType.shiZiJia), plant('taozi', 2), ...items([JEWEL, 120])],
      ],
    }),
  ],
  (each) => ({ discount: timesWorth(each) }),
);

/** Packs that are bought one after the other. Each begins with the plant that its series is about. */
const firstPurchases = packRows(
  PackKind.firstPurchase,
  [
    pack(1134, '火龙果礼包', 12, [plant('pitaya'), ...items([JEWEL, 120], [GOLD, 3000])]),
    pack(1135, '火龙果成长礼包', 30, [plant('pitaya', 3), ...items([JEWEL, 300], [GOLD, 10_000])]),
    pack(1136, '火龙果豪华礼包', 68, [plant('pitaya', 8), ...items([DiamondTenDrawTicket, 1])]),
    pack(1137, '鸭梨将军礼包', 12, [plant('pear'), ...items([JEWEL, 120], [GOLD, 3000])]),
    pack(1138, '鸭梨将军成长礼包', 30, [plant('pear', 3), ...items([JEWEL, 300], [GOLD, 10_000])]),
    pack(1139, '鸭梨将军豪华礼包', 68, [plant('pear', 8), ...items([DiamondTenDrawTicket, 1])]),
    pack(1140, '模仿果礼包', 6, [plant('copy'), ...items([JEWEL, 60], [GOLD, 2000])]),
    pack(1141, '模仿果成长礼包', 12, [plant('copy', 5), ...items([JEWEL, 120], [GOLDSEE, 20])]),
    pack(1142, '模仿果豪华礼包', 30, [plant('copy', 15), ...items([DiamondOneDrawTicket, 5])]),
  ],
  (each, i) => ({ groupId: Math.floor(i / 3) + 1, discount: timesWorth(each) }),
);

const winPacks = packRows(PackKind.tenWins, [
  pack(GoodsId.raffleTrack, '十胜进阶奖励', 30),
  pack(1121, '再来十抽', 68, items([DiamondTenDrawTicket, 1])),
]);

const chapters: readonly [trophies: number, price: number, rewards: GoodsReward[]][] = [
  [200, 12, [plant('grape', 5), ...items([JEWEL, 120], [GOLD, 5000])]],
  [500, 30, [choice(rare, 10), ...items([DiamondOneDrawTicket, 5], [GOLD, 10_000])]],
  [1000, 68, [plant('youzi', 2), ...items([DiamondTenDrawTicket, 1], [GOLD, 20_000], [PACKET, 3])]],
  [1500, 98, [choice(superRare, 2), ...items([DiamondTenDrawTicket, 1], [GOLDSEE, 100], [GOLD, 30_000])]],
  [2000, 198, [choice(superRare, 4), ...items([DiamondTenDrawTicket, 3], [GOLD, 60_000])]],
  [3000, 328, [choice(superRare, 8), ...items([DiamondTenDrawTicket, 5], [GOLD, 100_000], [ADFREE, 20])]],
];

/** Packs that appear when the player reaches a number of trophies. */
const chapterPacks = packRows(
  PackKind.chapter,
  chapters.map(([trophies, price, rewards], i) => pack(1151 + i, `${trophies}奖杯礼包`, price, rewards)),
  (each, i) => ({ groupId: chapters[i]![0], discount: timesWorth(each) }),
);

const fiveDays = [
  items([JEWEL, 30], [GOLD, 1000]),
  items([GOLDSEE, 10], [VIT, 20]),
  items([JEWEL, 60], [SUNCARD, 2]),
  items([DiamondOneDrawTicket, 1], [PERFECTSTART, 1]),
  items([JEWEL, 120], [GOLD, 5000]),
];

const basic = { name: '基础豪礼', prices: [1, 3, 6, 6, 12] };
const advanced = { name: '进阶豪礼', prices: [6, 12, 18, 30, 30] };

/** A pack a day; players who buy all five choose a plant. Veterans get one and a half times as much. */
const fiveDayPacks = [
  { ...basic, kind: PackKind.fiveDays, factor: 1, last: choice(rare, 10) },
  { ...basic, kind: PackKind.veteranFiveDays, factor: 1.5, last: choice(rare, 15) },
  { ...advanced, kind: PackKind.bigFiveDays, factor: 4, last: ownChoice(superRare, 3) },
  { ...advanced, kind: PackKind.veteranBigFiveDays, factor: 6, last: ownChoice(superRare, 5) },
].flatMap(({ kind, name, prices, factor, last }, row) =>
  packRows(
    kind,
    prices.map((price, i) =>
      pack(
        1061 + row * 5 + i,
        `${name}第${i + 1}日`,
        price,
        times(factor, fiveDays[i]!),
        i === 4 ? { prize: last } : {},
      ),
    ),
  ),
);

const chestPrices = [
  [6, 12, 30],
  [12, 30, 68],
  [30, 68, 128],
];

/** Chests in rows of three, each about one plant. */
const treasures = [PackKind.treasure, PackKind.veteranTreasure].flatMap((kind, veteran) =>
  packRows(
    kind,
    chestPrices.flatMap((prices, row) =>
      prices.map((price, i) =>
        pack(1081 + veteran * 9 + row * 3 + i, `船长的宝藏${row + 1}-${i + 1}`, price, [
          activityPlant((row + 1) * (i + 1) + veteran),
          ...items([JEWEL, price * 10], [GOLD, price * 200]),
        ]),
      ),
    ),
    (each, i) => ({ groupId: Math.floor(i / 3) + 1, intraClassId: (i % 3) + 1, discount: tenthsOf(each) }),
  ),
);

export const giftPackConfig: readonly GiftPackRow[] = [
  ...dailyPacks,
  ...onePricePacks,
  ...genrePacks,
  ...picks,
  ...weekly,
  ...firstCharge,
  ...firstPurchases,
  ...winPacks,
  ...fiveDayPacks,
  ...treasures,
  ...heroPacks,
  ...chapterPacks,
];

export const packsOf = (...kinds: readonly PackKind[]): GiftPackRow[] =>
  giftPackConfig.filter(({ type }) => kinds.some((kind) => kind === type[0]));

import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopType } from '#src/enums/states';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { ShopConfigRow } from '#src/tables/server/index';
import { luxuryTalents } from '../modes/roomTalents';
import { choice, items, plant, unlocked } from '../rewards/rewards';
import { roadGoods } from '../rewards/trophies';
import { newYearGoods } from './newYearGoods';
import { pack, shopRows } from './pack';
import { rechargeGoods } from './rechargeGoods';

const { JEWEL, GOLD, VIT, GOLDSEE, PACKET, SUNCARD, PERFECTSTART, PASSEXP, PVPLEVEL, lookRightCard } = EAwardType;

const cards = [
  pack(GoodsId.goldenCard, '黄金月卡', 30, items([JEWEL, 300]), {
    daily: [items([JEWEL, 120], [GOLD, 1000], [VIT, 10])],
  }),
  // The buyer of the monthly card takes one of its contents.
  pack(GoodsId.normalCard, '月卡', 12, items([JEWEL, 120], [GOLDSEE, 12], [GOLD, 6000], [SUNCARD, 4]), {
    daily: [items([JEWEL, 50], [GOLD, 500])],
  }),
  // It spares its owner all advertisements, so it brings no ad-free cards. Its window shows the plant.
  pack(GoodsId.lifetimeCard, '终生卡', 98, [...items([JEWEL, 980]), plant('blockMG')], {
    daily: [items([JEWEL, 60], [GOLDSEE, 2])],
  }),
];

/** Passes, which open rewards elsewhere. */
const passes = [
  pack(GoodsId.adventureBook, '乱斗宝典', 30, items([PASSEXP, 500])),
  pack(GoodsId.levelPackage, '等级礼包', 30),
  pack(GoodsId.towerBook, '魔塔宝典', 30, items([JEWEL, 300])),
  pack(GoodsId.cheapTowerBook, '魔塔宝典（优惠）', 18, items([JEWEL, 300])),
  pack(GoodsId.cheapAdventureBook, '乱斗宝典（优惠）', 18, items([PASSEXP, 500])),
  pack(GoodsId.trophyGuide, '高级奖杯指南', 30),
  pack(GoodsId.bossBook, '猎星宝典', 30, items([JEWEL, 300])),
];

/**
 * What only the luxury pass of the ranked rooms brings. Buyers of the golden or the luxury pass choose a plant, too;
 * the last goods of `rankedPass` upgrade to luxury.
 */
const luxury = [plant('papaya', 3), ...luxuryTalents.map((id) => unlocked(ERewardTypes.talent, id))];
const frame = unlocked(ERewardTypes.headBox, 103);
const rankedPass = [
  pack(25, '通行证5级', 6, items([PVPLEVEL, 5]), { limit: 5 }),
  pack(26, '通行证20级', 18, items([PVPLEVEL, 20]), { limit: 3 }),
  pack(301, '竞技场黄金通行证', 30, [choice(PlantRareType.rare, 10), frame, ...items([JEWEL, 300])]),
  pack(302, '竞技场豪华通行证', 68, [choice(PlantRareType.rare, 10), frame, ...luxury, ...items([JEWEL, 680])]),
  pack(303, '竞技场豪华通行证（升级）', 38, [...luxury, ...items([JEWEL, 380])]),
];

/** What only the luxury pass of the arena brings. */
const arenaLuxury = [plant('superSunFlower', 3)];
const arenaPass = [
  pack(304, '暴风黄金通行证', 30, [choice(PlantRareType.rare, 10), ...items([JEWEL, 300], [SUNCARD, 5])]),
  pack(305, '暴风豪华通行证', 68, [
    choice(PlantRareType.rare, 10),
    ...arenaLuxury,
    ...items([JEWEL, 680], [SUNCARD, 5]),
  ]),
  pack(306, '暴风豪华通行证（升级）', 38, [...arenaLuxury, ...items([JEWEL, 380])]),
];

const road = roadGoods.map(({ diamonds, goodsId, payNum }) =>
  pack(goodsId, `${payNum}元奖杯礼包`, payNum, items([JEWEL, diamonds])),
);

export const shopConfig: readonly ShopConfigRow[] = [
  ...shopRows(EShopType.offers, [...cards, ...passes, ...rankedPass, ...arenaPass, ...road]),
  ...shopRows(EShopType.recharge, [
    pack(101, '一小袋钻石', 6, items([JEWEL, 60])),
    pack(102, '一袋钻石', 12, items([JEWEL, 130])),
    pack(103, '一大袋钻石', 30, items([JEWEL, 330])),
    pack(104, '一箱钻石', 68, items([JEWEL, 780])),
    pack(106, '一大箱钻石', 128, items([JEWEL, 1500])),
    pack(107, '一屋子钻石', 328, items([JEWEL, 4000])),
  ]),
  ...newYearGoods,
  ...shopRows(EShopType.diamonds, [
    pack(151, '一袋金币', 20, items([GOLD, 1000])),
    pack(152, '一箱金币', 90, items([GOLD, 5000])),
    pack(153, '体力', 50, items([VIT, 30])),
    pack(154, '种子', 100, items([GOLDSEE, 10])),
    pack(155, '阳光卡', 30, items([SUNCARD, 1])),
    pack(156, '阳光储存罐', 30, items([PERFECTSTART, 1])),
    pack(158, '急救箱', 80, items([PACKET, 1])),
    pack(159, '侦查卡', 20, items([lookRightCard, 1])),
  ]),
  ...rechargeGoods,
];

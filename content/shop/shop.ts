import { EAwardType } from '#src/enums/EAwardType';
import type { GoodsReward, ShopConfigRow } from '#src/tables/server/index';
import { items } from '../rewards/rewards';

/** The section of the mall that shows a goods. */
enum Section {
  offers = 1,
  recharge = 2,
  diamonds = 3,
}

function goods(
  goodsId: number,
  shopType: Section,
  name: string,
  payNum: number,
  reward: GoodsReward[],
  more: Partial<ShopConfigRow> = {},
): ShopConfigRow {
  const texts = { goodsName: name, name, goodsInfo: name };
  return { goodsId, shopType, payNum, reward, dailyReward: [], discount: 0, limit: 0, ...texts, ...more };
}

const { JEWEL, GOLD, VIT, GOLDSEE, MEDICAL, PACKET, SUNCARD, PERFECTSTART, ADFREE, PASSEXP } = EAwardType;

/** Prices in yuan, or in diamonds in the diamond shop. */
export const shopConfig: readonly ShopConfigRow[] = [
  goods(1, Section.offers, '黄金月卡', 30, items([JEWEL, 300]), {
    dailyReward: items([JEWEL, 120], [GOLD, 1000], [VIT, 10]),
  }),
  goods(2, Section.offers, '月卡', 12, items([JEWEL, 120]), { dailyReward: items([JEWEL, 50], [GOLD, 500]) }),
  goods(10, Section.offers, '乱斗通行证', 30, items([PASSEXP, 500])),
  goods(14, Section.offers, '等级礼包', 30, items([JEWEL, 300])),
  goods(21, Section.offers, '终生卡', 98, items([JEWEL, 980]), { dailyReward: items([JEWEL, 60], [ADFREE, 1]) }),
  goods(214, Section.offers, '魔塔通行证', 30, []),
  goods(225, Section.offers, '魔塔通行证（优惠）', 18, []),
  goods(234, Section.offers, '乱斗通行证（优惠）', 18, items([PASSEXP, 500])),
  goods(249, Section.offers, '高级奖杯指南', 30, []),

  goods(101, Section.recharge, '一小袋钻石', 6, items([JEWEL, 60])),
  goods(102, Section.recharge, '一袋钻石', 12, items([JEWEL, 130])),
  goods(103, Section.recharge, '一大袋钻石', 30, items([JEWEL, 330])),
  goods(104, Section.recharge, '一箱钻石', 68, items([JEWEL, 780])),
  goods(106, Section.recharge, '一大箱钻石', 128, items([JEWEL, 1500])),
  goods(107, Section.recharge, '一屋子钻石', 328, items([JEWEL, 4000])),

  goods(151, Section.diamonds, '一袋金币', 20, items([GOLD, 1000])),
  goods(152, Section.diamonds, '一箱金币', 90, items([GOLD, 5000])),
  goods(153, Section.diamonds, '体力', 50, items([VIT, 30])),
  goods(154, Section.diamonds, '种子', 100, items([GOLDSEE, 10])),
  goods(155, Section.diamonds, '阳光卡', 30, items([SUNCARD, 1])),
  goods(156, Section.diamonds, '阳光储存罐', 30, items([PERFECTSTART, 1])),
  goods(157, Section.diamonds, '治疗药水', 40, items([MEDICAL, 1])),
  goods(158, Section.diamonds, '急救箱', 80, items([PACKET, 1])),
];

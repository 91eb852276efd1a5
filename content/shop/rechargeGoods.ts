import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { topUpPacks, usualPacks } from '#src/enums/recharge';
import { EShopType } from '#src/enums/states';
import { PlantRareType } from '#src/tables/rows/rarities';
import { RuneQuality } from '#src/tables/rows/runes';
import type { ShopConfigRow } from '#src/tables/server/index';
import { anyRune, eventPlant } from '../rewards/activities/recharge';
import { choice, items } from '../rewards/rewards';
import { type Pack, pack, shopRows } from './pack';

const { DiamondOneDrawTicket, DiamondTenDrawTicket, GOLD, GOLDSEE, JEWEL, Lottery } = EAwardType;
const { rare, superRare } = PlantRareType;

/** A group of packs. `goodsName` says in which rounds they are sold, `limit` how often. */
const group = (
  section: EShopType,
  goodsName: string,
  limit: Partial<Pick<ShopConfigRow, 'limit' | 'limit1' | 'limit2'>>,
  packs: readonly Pack[],
): ShopConfigRow[] => shopRows(section, packs).map((row) => ({ ...row, ...limit, goodsName }));

const { offers, totalTopUpSeasonGift, rechargeTickets, totalTopUpWeekGift } = EShopType;

/** What the recharge activity sells. */
export const rechargeGoods: readonly ShopConfigRow[] = [
  ...shopRows(offers, [pack(GoodsId.rechargeTrack, '活动任务进阶奖励', 30, items([JEWEL, 300]))]),
  ...shopRows(rechargeTickets, [
    pack(401, '抽奖券礼包', 6, items([Lottery, 4])),
    pack(402, '抽奖券大礼包', 12, items([Lottery, 9])),
    pack(403, '抽奖券豪华礼包', 30, items([Lottery, 24])),
    pack(404, '抽奖券至尊礼包', 68, items([Lottery, 60])),
  ]),

  ...group(totalTopUpWeekGift, usualPacks.week, { limit1: 2 }, [
    pack(411, '幸运礼包', 6, items([Lottery, 3], [JEWEL, 60])),
    pack(412, '精灵礼包', 18, [choice(rare, 6), ...items([GOLD, 5000])]),
    pack(413, '符文礼包', 30, [anyRune(RuneQuality.Orange), ...items([JEWEL, 200])]),
  ]),
  ...group(totalTopUpSeasonGift, usualPacks.day, { limit: 1 }, [
    pack(414, '每日种子礼包', 3, items([GOLDSEE, 10], [GOLD, 1000])),
  ]),
  ...group(totalTopUpSeasonGift, usualPacks.round, { limit2: 1 }, [
    pack(415, '限定精灵礼包', 68, [eventPlant(2), ...items([Lottery, 10])]),
    pack(416, '限定精灵豪华礼包', 128, [eventPlant(4), ...items([DiamondTenDrawTicket, 1])]),
  ]),

  ...group(totalTopUpWeekGift, topUpPacks.week, { limit1: 2 }, [
    pack(421, '累充幸运礼包', 6, items([Lottery, 3], [GOLD, 3000])),
    pack(422, '累充召唤礼包', 18, items([DiamondOneDrawTicket, 4], [JEWEL, 60])),
    pack(423, '累充精灵礼包', 30, [choice(superRare, 1), ...items([GOLD, 5000])]),
  ]),
  ...group(totalTopUpSeasonGift, topUpPacks.day, { limit: 1 }, [
    pack(424, '每日金币礼包', 3, items([GOLD, 5000], [JEWEL, 20])),
  ]),
  ...group(totalTopUpSeasonGift, topUpPacks.round, { limit2: 1 }, [
    pack(425, '累充豪华礼包', 68, [choice(superRare, 2), ...items([Lottery, 10])]),
    pack(426, '累充至尊礼包', 128, [anyRune(RuneQuality.Orange), ...items([DiamondTenDrawTicket, 3])]),
  ]),
];

import { EAwardType } from '#src/enums/EAwardType';
import { EShopType } from '#src/enums/states';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { ShopConfigRow } from '#src/tables/server/index';
import { choice, items } from '../rewards/rewards';
import { pack, shopRows } from './pack';
import { tenthsOf } from './worth';

const { DiamondOneDrawTicket, GOLD, JEWEL, newYear: LUCKY_BAG } = EAwardType;

/** The packs, each with how often a player can buy it while the event runs. */
const packs = [
  [pack(501, '开门红礼包', 1, items([LUCKY_BAG, 5], [JEWEL, 20])), 1],
  [pack(502, '恭喜发财礼包', 6, items([LUCKY_BAG, 10], [JEWEL, 60], [GOLD, 5000])), 3],
  [pack(503, '年年有余礼包', 18, [choice(PlantRareType.rare, 3), ...items([LUCKY_BAG, 20], [JEWEL, 180])]), 3],
  [
    pack(504, '福星高照礼包', 30, [
      choice(PlantRareType.superRare, 1),
      ...items([LUCKY_BAG, 30], [DiamondOneDrawTicket, 3]),
    ]),
    2,
  ],
] as const;

/** What the new-year event sells. */
export const newYearGoods: readonly ShopConfigRow[] = packs.flatMap(([goods, limit0]) =>
  shopRows(EShopType.newYear, [goods]).map((row) => ({ ...row, discount: tenthsOf(goods), limit0 })),
);

import { EAwardType } from '#src/enums/EAwardType';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { CustomizedRow, TriggerPackRow } from '#src/tables/server/index';
import { anyPlant, items } from '../rewards/rewards';
import { chosenRows, pack, recommendedRow } from './pack';

const { JEWEL, GOLD, GOLDSEE, VIT, DiamondOneDrawTicket, DiamondTenDrawTicket } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

export const customizedConfig: readonly CustomizedRow[] = [
  ...chosenRows(
    1,
    24,
    pack(2010, '自选小礼包', 6, [anyPlant(ordinary, 20), ...items([JEWEL, 180], [GOLD, 10_000], [GOLDSEE, 20])]),
  ),
  ...chosenRows(
    2,
    24,
    pack(2020, '自选礼包', 30, [
      anyPlant(rare, 12),
      anyPlant(ordinary, 100),
      ...items([JEWEL, 900], [GOLD, 50_000], [DiamondOneDrawTicket, 10]),
    ]),
  ),
  ...chosenRows(
    3,
    48,
    pack(2030, '自选豪华礼包', 68, [
      anyPlant(superRare, 3),
      anyPlant(rare, 30),
      ...items([JEWEL, 2200], [DiamondTenDrawTicket, 3]),
    ]),
  ),
];

interface Recommended {
  quality: PlantRareType;
  name: string;
  /** A small pack and a large one, in yuan. */
  prices: readonly [number, number];
  copies: readonly [number, number];
}

const recommended: readonly Recommended[] = [
  { quality: ordinary, name: '普通', prices: [3, 6], copies: [10, 25] },
  { quality: rare, name: '稀有', prices: [6, 18], copies: [3, 10] },
  { quality: superRare, name: '超稀有', prices: [30, 68], copies: [1, 3] },
];

/** The packs for a plant that the server recommends. The tens digit of a pack's id is the plant's quality. */
export const triggerPackConfig: readonly TriggerPackRow[] = recommended.flatMap(({ quality, name, prices, copies }) =>
  prices.map((price, i) => {
    const title = `${name}精灵${i === 0 ? '推荐' : '豪华'}礼包`;
    const rewards = items([GOLD, price * 500], [JEWEL, price * 10], [VIT, 10]);
    return recommendedRow(copies[i]!, pack(3000 + quality * 10 + i, title, price, rewards));
  }),
);

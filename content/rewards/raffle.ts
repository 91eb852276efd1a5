import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { GoodsReward, RaffleRow } from '#src/tables/server/index';
import { item } from './rewards';

const { DiamondOneDrawTicket, DiamondTenDrawTicket, GOLD, JEWEL } = EAwardType;
const { normalAllCardOptional, rareAllCard, rareHaveCardOptional, superRareAllCard, superRareHaveCard } = EAwardType;

type Step = readonly [victories: number, reward: GoodsReward];

/** The steps of the free track. An ordinary player wins five times a day, so that each track lasts for some weeks. */
const free: readonly Step[] = [
  [10, item(DiamondTenDrawTicket, 1)],
  [20, item(normalAllCardOptional, 3)],
  [35, item(JEWEL, 100)],
  [55, item(rareHaveCardOptional, 2)],
  [75, item(GOLD, 5000)],
  [100, item(rareAllCard, 3)],
];

const paid: readonly Step[] = [
  [10, item(DiamondTenDrawTicket, 1)],
  [25, item(rareAllCard, 3)],
  [45, item(DiamondOneDrawTicket, 5)],
  [70, item(superRareHaveCard, 1)],
  [100, item(superRareAllCard, 2)],
];

export const raffleRows: readonly RaffleRow[] = [free, paid].flatMap((steps, i) =>
  steps.map(([num, reward], place) => ({
    id: 100 * i + place + 1,
    type: i + 1,
    num,
    rewardInfoBean: toServerReward(reward),
  })),
);

import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type { NewYearExchangeRow, NewYearSignRow } from '#src/network/messages/requests/newYear';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';
import { choice, item, items, ownChoice, unlocked } from '../rewards';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, newYear: LUCKY_BAG, SUNCARD } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

/** Rewards for each day on which the player signs in: seven of the event's fourteen days are enough for all of them. */
const days: readonly (readonly GoodsReward[])[] = [
  items([LUCKY_BAG, 5], [GOLD, 1000]),
  items([JEWEL, 50]),
  items([GOLDSEE, 10], [SUNCARD, 1]),
  [choice(ordinary, 10)],
  items([LUCKY_BAG, 10], [JEWEL, 50]),
  items([DiamondOneDrawTicket, 1], [GOLD, 3000]),
  [choice(rare, 5), item(JEWEL, 100)],
];

export const newYearSigns: readonly NewYearSignRow[] = days.map((rewards, i) => ({
  id: i + 1,
  days: i + 1,
  rewardInfoBean: rewards.map(toServerReward),
}));

/** A player who plays some runs a day has about eighty bags in the end. */
const exchanges: readonly (readonly [bags: number, times: number, reward: GoodsReward])[] = [
  [30, 1, ownChoice(superRare, 1)],
  [12, 3, choice(rare, 2)],
  [10, 1, unlocked(ERewardTypes.emote, 5)],
  [8, 5, item(DiamondOneDrawTicket, 1)],
  [5, 5, item(JEWEL, 30)],
  [4, 5, item(GOLDSEE, 5)],
  [3, 5, choice(ordinary, 3)],
  [2, 20, item(GOLD, 500)],
];

export const newYearExchanges: readonly NewYearExchangeRow[] = exchanges.map(([spendNum, totalNum, reward], i) => ({
  id: i + 1,
  totalNum,
  spendNum,
  reward: toServerReward(reward),
}));

/** Gold for each lucky bag that is left at the end, or comes after it. */
export const GOLD_FOR_BAG = 100;

import { EAwardType } from '#src/enums/EAwardType';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';
import { choice, item } from '../rewards/rewards';
import { worthIn } from './worth';

const { JEWEL, GOLD, VIT, GOLDSEE, PACKET, SUNCARD, PERFECTSTART, DiamondOneDrawTicket, lookRightCard } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

/** What may lie on a place of the random shop. A choice stands for any plant of the rarity. */
export interface Ware {
  reward: GoodsReward;
  currency: typeof GOLD | typeof JEWEL;
  price: number;
}

const PRICE = 0.7;

const sold =
  (currency: Ware['currency']) =>
  (reward: GoodsReward): Ware => {
    const step = currency === GOLD ? 50 : 5;
    return { reward, currency, price: Math.ceil((worthIn(currency, reward) * PRICE) / step) * step };
  };
const forGold = sold(GOLD);
const forDiamonds = sold(JEWEL);

/** Gold that the first place offers for free, once a day. */
export const FREE_GOLD = 200;

/** The wares that may lie on the other places, one list for each place. */
export const shelves: readonly (readonly Ware[])[] = [
  // Players who have unlocked all foods still have a use for their gold.
  [forGold(choice(ordinary, 3)), forGold(choice(ordinary, 8)), forGold(choice(rare, 2))],
  [forGold(item(GOLDSEE, 2)), forGold(item(VIT, 10)), forGold(item(SUNCARD, 1)), forGold(item(lookRightCard, 1))],
  [forDiamonds(choice(ordinary, 5)), forDiamonds(choice(rare, 1)), forDiamonds(item(GOLDSEE, 5))],
  [forDiamonds(item(PACKET, 1)), forDiamonds(item(PERFECTSTART, 2)), forDiamonds(choice(rare, 1))],
  [forDiamonds(choice(rare, 2)), forDiamonds(item(DiamondOneDrawTicket, 1))],
];

/** The ware that comes with every tenth assortment, on a place that is open to all. */
export const certain = { every: 10, place: 3, ware: forDiamonds(choice(superRare, 1)) };

export const REFRESHES_A_DAY = 5;
export const HOURS = 8;

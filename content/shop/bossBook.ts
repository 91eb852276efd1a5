import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { BossBookStep } from '#src/network/messages/requests/bossChallengePass';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';
import { choice, item } from '../rewards/rewards';

const { DiamondOneDrawTicket, DiamondTenDrawTicket, GOLD, GOLDSEE, JEWEL, SUNCARD, VIT } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

/** Twenty levels of presents, which come twice. Each fifth one stands out. */
const presents: readonly (readonly [free: GoodsReward, paid: GoodsReward])[] = [
  [item(GOLD, 500), item(JEWEL, 60)],
  [item(VIT, 10), item(GOLD, 2000)],
  [item(JEWEL, 20), item(GOLDSEE, 10)],
  [item(GOLD, 800), item(SUNCARD, 2)],
  [choice(ordinary, 10), choice(rare, 3)],
  [item(GOLDSEE, 3), item(JEWEL, 80)],
  [item(VIT, 10), item(GOLD, 3000)],
  [item(JEWEL, 30), item(GOLDSEE, 10)],
  [item(GOLD, 1000), item(DiamondOneDrawTicket, 1)],
  [item(DiamondOneDrawTicket, 1), choice(rare, 5)],
  [item(GOLD, 1500), item(JEWEL, 100)],
  [item(VIT, 15), item(GOLD, 4000)],
  [item(JEWEL, 40), item(GOLDSEE, 15)],
  [item(GOLDSEE, 5), item(DiamondOneDrawTicket, 2)],
  [choice(rare, 2), choice(superRare, 1)],
  [item(GOLD, 2000), item(JEWEL, 120)],
  [item(VIT, 20), item(GOLD, 5000)],
  [item(JEWEL, 50), item(GOLDSEE, 20)],
  [item(GOLDSEE, 8), item(DiamondTenDrawTicket, 1)],
  [choice(rare, 4), choice(superRare, 2)],
];

const EACH = 5;
/** Stars from one level to the next: few at first; later players need those of the harder bosses, too. */
const SHORT = 3;
const LONG = 9;
const half = presents.length;

const [PLAIN, BRIGHT, SPECIAL] = [1, 2, 3];

/** The book of the boss challenge. Its levels are reached by stars. */
export const bossBook: readonly BossBookStep[] = [...presents, ...presents].map(([free, paid], i) => ({
  id: i + 1,
  level: i + 1,
  energy: SHORT * Math.min(i + 1, half) + LONG * Math.max(0, i + 1 - half),
  rewards1: toServerReward(free),
  rewards2: toServerReward(paid),
  awardBgType1: PLAIN,
  awardBgType2: (i + 1) % EACH === 0 ? SPECIAL : BRIGHT,
}));

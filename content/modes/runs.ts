import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { PveEndlessRow, PveRewardRow } from '#src/tables/server/index';
import { items } from '../rewards/rewards';

const { GOLD, JEWEL, GOLDSEE, PASSEXP, PLAYEXP } = EAwardType;

/** What a run brings, by the victories that it takes. The last step is the end of the endless mode. */
export const pveRewardConfig: readonly PveRewardRow[] = [
  { victory: 2, rewards: items([GOLD, 60], [PLAYEXP, 10], [PASSEXP, 30]) },
  { victory: 4, rewards: items([GOLD, 120], [GOLDSEE, 1], [PLAYEXP, 20], [PASSEXP, 60]) },
  { victory: 7, rewards: items([GOLD, 200], [GOLDSEE, 2], [PLAYEXP, 25], [PASSEXP, 90]) },
  { victory: 10, rewards: items([GOLD, 300], [GOLDSEE, 3], [JEWEL, 10], [PLAYEXP, 30], [PASSEXP, 120]) },
  { victory: 20, rewards: items([GOLD, 350], [GOLDSEE, 4], [JEWEL, 15], [PLAYEXP, 32], [PASSEXP, 130]) },
  { victory: 30, rewards: items([GOLD, 400], [GOLDSEE, 5], [JEWEL, 20], [PLAYEXP, 34], [PASSEXP, 140]) },
  { victory: 40, rewards: items([GOLD, 450], [GOLDSEE, 6], [JEWEL, 25], [PLAYEXP, 36], [PASSEXP, 150]) },
  { victory: 50, rewards: items([GOLD, 600], [GOLDSEE, 8], [JEWEL, 50], [PLAYEXP, 40], [PASSEXP, 170]) },
].map(({ victory, rewards }, i) => ({ id: i + 1, victory, rewardInfoBeans: rewards.map(toServerReward) }));

/** Trophies of an adventure, by its victories. */
export const trophiesByWins: readonly number[] = [-12, -8, -4, 2, 6, 10, 14, 18, 22, 26, 32];

const FLOORS = 40;

/** Copies of a plant that may lie in a box from a floor on, and their chance in percent. */
const plantsFrom = (first: number, floor: number, percent: number): readonly (readonly [number, number])[] =>
  floor < first ? [] : [[1 + Math.floor((floor - first) / 10), percent]];

/** The box of each floor of the endless mode. */
export const pveEndlessConfig: readonly PveEndlessRow[] = Array.from({ length: FLOORS }, (_, i) => ({
  id: i + 1,
  goldNum: 20 * (i + 1),
  diamondsNum: Math.floor((i + 1) / 5) * 5,
  orangeHeroNum: plantsFrom(26, i + 1, 10),
  purpleHeroNum: plantsFrom(16, i + 1, 25),
  blueHeroNum: plantsFrom(6, i + 1, 40),
}));

import { EAwardType } from '#src/enums/EAwardType';
import { PlantRareType } from '#src/tables/rows/rarities';
import { choice, item, ownChoice } from '../rewards/rewards';
import { bands, passSteps, type Road, scoreSteps } from './divisions';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, PERFECTSTART, pvpGold, SUNCARD, VIT } = EAwardType;
const { ordinary, rare, superRare } = PlantRareType;

export const arenaDivisions = bands((sectionId) => 200 + 50 * sectionId);

/** What a match brings: for the winner, and for the other one. */
export const arenaResults = [
  { points: 50, coins: 70 },
  { points: -15, coins: 25 },
] as const;

const road: Road = {
  divisions: [
    { rewards: [item(JEWEL, 50), item(SUNCARD, 1)] },
    { rewards: [item(JEWEL, 100), choice(rare, 3), item(SUNCARD, 3)] },
    { rewards: [item(JEWEL, 200), choice(rare, 5), item(DiamondOneDrawTicket, 2)] },
    { rewards: [item(JEWEL, 300), choice(superRare, 1), item(DiamondOneDrawTicket, 3)] },
    { rewards: [item(JEWEL, 500), choice(superRare, 3), item(pvpGold, 1500)] },
  ],
  between: [item(pvpGold, 100), item(GOLDSEE, 5), choice(ordinary, 10), item(JEWEL, 60)],
};

export const arenaScoreSteps = (season: number) => scoreSteps(road, season);

/** The steps of the arena's pass, each with its free and its paid reward. */
export const arenaPassSteps = passSteps([
  [item(GOLD, 1000), item(JEWEL, 100)],
  [item(GOLDSEE, 5), item(SUNCARD, 3)],
  [null, item(GOLDSEE, 15)],
  [item(pvpGold, 100), item(pvpGold, 300)],
  [item(VIT, 20), choice(rare, 3)],
  [item(JEWEL, 50), item(JEWEL, 100)],
  [null, item(SUNCARD, 5)],
  [item(GOLD, 2000), item(GOLDSEE, 15)],
  [choice(ordinary, 10), item(GOLD, 5000)],
  [item(SUNCARD, 2), item(pvpGold, 300)],
  [null, item(DiamondOneDrawTicket, 2)],
  [item(pvpGold, 100), choice(rare, 5)],
  [item(SUNCARD, 2), item(JEWEL, 150)],
  [item(GOLD, 2000), item(GOLD, 8000)],
  [null, item(PERFECTSTART, 3)],
  [item(pvpGold, 200), item(GOLDSEE, 20)],
  [item(VIT, 30), item(pvpGold, 400)],
  [item(JEWEL, 60), item(JEWEL, 150)],
  [null, item(DiamondOneDrawTicket, 3)],
  [choice(rare, 2), choice(superRare, 1)],
  [item(GOLD, 3000), item(SUNCARD, 5)],
  [item(GOLDSEE, 10), item(GOLDSEE, 20)],
  [null, item(pvpGold, 500)],
  [item(JEWEL, 60), item(JEWEL, 200)],
  [item(SUNCARD, 3), item(GOLD, 10_000)],
  [item(GOLDSEE, 10), choice(rare, 8)],
  [null, item(pvpGold, 800)],
  [item(pvpGold, 400), item(DiamondOneDrawTicket, 3)],
  [item(JEWEL, 100), item(DiamondOneDrawTicket, 5)],
  [ownChoice(superRare, 1), choice(superRare, 3)],
]);

/** The level of the pass that opens its talents for everybody. */
export const TALENT_LEVEL = 10;

/** The highest level of the talents that are offered, by division. */
export const talentLevels = [1, 1, 2, 3, 3] as const;

import { plants } from '#content/battle/plants';
import { seededRandom } from '#engine';
import { shuffle } from '#src/framework/data/random';
import { PlantRareType } from '#src/tables/rows/rarities';

/** The levels of a player's team, by the plants' ids. */
export type Cards = ReadonlyMap<number, number>;

/** How many plants of each tier a team has. */
export const PLACES = [6, 6, 8, 8, 6, 6];

/** All plants at the same level. No real player has such a collection. */
export const allCards = (level: number): Cards => new Map(plants.map(({ id }) => [id, level]));

/**
 * How far a player's collection is: the number of plants drawn besides the ordinary ones, and the levels of the best.
 * All others are at 1.
 */
export interface Progress {
  drawn: number;
  levels: readonly [level: number, plants: number][];
}

/** A team as players have it: a few good plants, and many that have hardly grown. */
export function teamOf({ drawn, levels }: Progress, seed: number): Cards {
  const random = seededRandom(seed);
  const onTree = shuffle(
    plants.filter(({ from }) => from === 'tree'),
    random,
  );
  const isOrdinary = ({ quality }: (typeof plants)[number]): boolean => quality === PlantRareType.ordinary;
  const owned = [...onTree.filter((plant) => !isOrdinary(plant)).slice(0, drawn), ...onTree.filter(isOrdinary)];
  const team = shuffle(
    PLACES.flatMap((places, i) => owned.filter(({ tier }) => tier === i + 1).slice(0, places)),
    random,
  );
  const best = levels.flatMap(([level, count]) => Array<number>(count).fill(level));
  return new Map(team.map(({ id }, i) => [id, best[i] ?? 1]));
}

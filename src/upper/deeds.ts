import type { PlantCategories } from '#src/enums/team';
import { upper } from './index';

/**
 * What players do, with the facts, for code that counts it. Each deed is reported where it happens, whatever the mode.
 */
export interface Deeds {
  // In preparations
  /** `hasJoined`: it is a parasitic grass that has joined a unit of another kind. */
  plantBought: [unitId: number, school: PlantCategories, hasJoined: boolean];
  plantSold: [unitId: number];
  foodGiven: [];
  shopRefreshed: [];
  sunshineSpent: [amount: number];
  /** One of the player's units has become super, by whatever way. */
  plantBecameSuper: [];

  // In battles: what the player's units do
  mergedToSuper: [];
  enemyDefeated: [by: number, school: PlantCategories];
  shellBroken: [];
  withered: [];
  canEaten: [];
  harmDone: [amount: number, school: PlantCategories];
  /** A fruit has given strength to others: the sum over all of them. */
  fruitsStrengthened: [amount: number, by: number, isFromShop: boolean];
  /** The larger of attack and health, after each change. */
  strengthChanged: [strength: number];

  // Rounds and runs of the adventure
  roundOver: [isWon: boolean, wins: number];
  /** The server has booked a won round. */
  victoryBooked: [];
  endlessEntered: [];
  /** `floors` is more than 1 when floors were skipped. */
  floorWon: [floors: number];
  /** `floor` is the number of the tower's floor, from 1. */
  towerFloorWon: [floor: number];
  /** The run is settled, trophies included. `row` holds the units that stood at its end. */
  runOver: [wins: number, row: readonly number[]];

  // Ranked rooms
  divisionReached: [];
  /** `rank` counts from 1, the best. `row` holds the player's units at the end. */
  roomOver: [rank: number, row: readonly number[]];

  /** A match in the arena is over. */
  arenaOver: [isWon: boolean];

  // Outside
  /** A card game is over, won or lost. */
  cardGameOver: [];
  plantUpgraded: [unitId: number];
  runesGained: [count: number];
  runeUpgraded: [];
  runesDecomposed: [count: number];
  goldGained: [amount: number];
  diamondsSpent: [amount: number];
  staminaSpent: [amount: number];
  videoWatched: [];
  lessonPassed: [];
  /** From the summoning tree, for seeds or for diamonds. */
  plantsDrawn: [count: number, isForSeeds: boolean];
  /** Counts only missions that had rewards. */
  missionsClaimed: [count: number];
  /** Free goods count, too. */
  boughtInRandomShop: [];
}

export type Deed = keyof Deeds;

/** Reports a deed to all code that counts deeds. */
export const did = <D extends Deed>(deed: D, ...facts: Deeds[D]): void => upper.counters.hear(deed, facts);

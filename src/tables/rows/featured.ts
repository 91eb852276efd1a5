import { PlantRareType } from './rarities';

/** The pool from which the arena's shop draws its plants. */
export const ARENA_POOL = 10;

/** The rarity of the plants from which the player chooses the featured one of a pool. */
export const featuredRarity = (pool: number): PlantRareType =>
  pool === ARENA_POOL ? PlantRareType.ordinary : PlantRareType.superRare;

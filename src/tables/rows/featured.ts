import { PlantRareType } from './rarities';

/** Out of this pool come the plants that the arena's shop draws. */
export const ARENA_POOL = 10;

/** Of the plants among which the player features one of a pool. */
export const featuredRarity = (pool: number): PlantRareType =>
  pool === ARENA_POOL ? PlantRareType.ordinary : PlantRareType.superRare;

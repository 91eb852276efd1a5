import { PlantRareType } from '#src/tables/rows/rarities';

/** The pools from which plants are drawn, as the server numbers them. */
export enum DrawCardPoolType {
  Diamond = 1,
  Seed = 2,
}

export const isTreePool = (id: number): id is DrawCardPoolType =>
  id === DrawCardPoolType.Diamond || id === DrawCardPoolType.Seed;

/** The summon points that open a pool's first and second box. */
export const DrawCardBoxCount: Readonly<Record<number, number>> = { 1: 30, 2: 60 };

export interface SummonBox {
  pool: DrawCardPoolType;
  position: number;
  /** Rarity of the plants among which the player chooses. */
  rarity: PlantRareType;
  copies: number;
}

const { Diamond, Seed } = DrawCardPoolType;
const { rare, superRare } = PlantRareType;

/** The boxes of both pools, by the `boxType` of their popup. */
export const summonBoxes: Readonly<Record<number, SummonBox>> = {
  1: { pool: Diamond, position: 1, rarity: rare, copies: 1 },
  2: { pool: Diamond, position: 2, rarity: superRare, copies: 1 },
  3: { pool: Seed, position: 1, rarity: superRare, copies: 1 },
  4: { pool: Seed, position: 2, rarity: superRare, copies: 2 },
};

/** The state of a box that was taken. */
export const TAKEN = '1';

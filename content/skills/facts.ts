import type { CardLevel } from '#src/tables/rows/levels';

/** At level 1, and what each further level adds; rounded down. */
export type Growth = number | readonly [first: number, each: number];

export const grown = (growth: Growth, level: number): number => {
  const [first, each] = typeof growth === 'number' ? [growth, 0] : growth;
  return Math.floor(first + each * (level - 1) + 1e-9);
};

export interface TalentFacts {
  /** A `PlantTalentType`, and its mode and places where it has them: "8|1", "15|1|2,3". */
  kind: string;
  /** Card levels at which it reaches its level 1, 2 and 3. */
  from: readonly [CardLevel, CardLevel, CardLevel];
  /** Its numbers by name, at its three levels. */
  numbers: Readonly<Record<string, readonly [number, number, number]>>;
  /** "n" marks the numbers in turn; one for all levels, or one for each. */
  text: string | readonly [string, string, string];
}

/** What a plant does, told to the game and to the player. */
export interface SkillFacts {
  /** For card and unit popup: "n" marks the numbers in turn, "m" the count, "#" the words to colour. */
  text: string;
  /** The same in a few words, for lists. */
  short: string;
  /** By name, in the order in which the kind names them. */
  numbers: Readonly<Record<string, Growth>>;
  /** How many it reaches, or a count of its own: as a normal unit and as a super one. */
  count?: readonly [normal: Growth, asSuper: Growth];
  /** The numbers of the super unit, when they are its own. */
  superNumbers?: Readonly<Record<string, Growth>>;
  talent?: TalentFacts;
}

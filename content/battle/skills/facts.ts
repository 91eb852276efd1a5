import type { PlantName } from '#src/enums/ActionPlant';
import type { PlantCategories } from '#src/enums/team';
import type { CardLevel } from '#src/tables/rows/levels';

/** A number at level 1, and what each further level adds. The sum is rounded down. */
export type Growth = number | readonly [first: number, each: number];

export const grown = (growth: Growth, level: number): number => {
  const [first, each] = typeof growth === 'number' ? [growth, 0] : growth;
  return Math.floor(first + each * (level - 1) + 1e-9);
};

type Numbers = Readonly<Record<string, Growth>>;

/** Talents that every plant can have, and the names of their numbers in order. The plant's class reads `ownSkill`. */
export const talentKinds = {
  /** attacks (-1 for all), percent, units, most (0 for no limit) */
  splash: '1',
  /** chance, times */
  luck: '2',
  /** uses, percent */
  lifeSteal: '3',
  /** att, hp: percent that the next enemy loses */
  wither: '4',
  /** percent */
  toughness: '5',
  /** kills, att, hp */
  rage: '6|1',
  /** shield, which comes three times at the beginning of a fight */
  shield: '7|1',
  shieldForAll: '7|2',
  /** att, hp */
  strength: '8|1',
  strengthInPercent: '8|2',
  /** att, hp */
  gift: (school: PlantCategories) => `9|1|${school}`,
  /** att, hp */
  shop: '10|1',
  /** att, hp */
  summons: '11|1',
  /** damage, att, hp: for every so much that its skill deals */
  grudge: '12|1',
  ownSkill: '14',
} as const;

export interface TalentFacts {
  name: string;
  /** One of `talentKinds`, or kind, mode and places as the table has them: "15|1|2,3" fills two numbers of the skill. */
  kind: string;
  /** The talent's numbers by name, in order, each at its three levels. */
  numbers: Readonly<Record<string, readonly [number, number, number]>>;
  /** "n" marks the numbers in turn; one text for all levels, or one for each. */
  text: string | readonly [string, string, string];
  /** Card levels at which the talent reaches its levels 1, 2 and 3. */
  from?: readonly [CardLevel, CardLevel, CardLevel];
}

/** The skill of a plant, as the game and the player need it. */
export interface SkillFacts {
  /** "n" marks the numbers in turn, "m" the count, "#" the words to colour; in brackets, what only a super unit does. */
  text: string;
  /** The skill's numbers by name, in the order in which the plant's class names them. */
  numbers: Numbers;
  /** How many units the skill reaches, or another count: for a normal unit and for a super one. */
  count?: readonly [normal: Growth, asSuper: Growth];
  /** The numbers that differ for a super unit, where there is no `count`. */
  superNumbers?: Numbers;
  talent?: TalentFacts;
}

export type Skills = { readonly [K in PlantName]?: SkillFacts };

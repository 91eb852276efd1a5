import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { BossSkillRow } from '#src/tables/rows/index';
import type { Bosses, BossFacts } from './facts';

/** Each form with its name, and how much stronger it is than the normal one. */
export const forms = [
  { key: 'normal', ending: '', prefix: '', times: 1 },
  { key: 'hard', ending: '_hard', prefix: '困难·', times: 1.4 },
  { key: 'lunatic', ending: '_lunatic', prefix: '地狱·', times: 1.8 },
] as const;

const { Other, Guo, Flower, Ke, Cai, Ghost } = PlantCategories;
/**
 * Factors on a boss's strength for teams of one school, in the order of the columns 2 to 7: the fewer kinds of plants a
 * shop sells, the sooner they are merged.
 */
const oneSchool = [
  [Other, 0.85],
  [Guo, 1.6],
  [Flower, 1.4],
  [Ke, 1.4],
  [Cai, 2.1],
  [Ghost, 1.6],
] as const;

export interface Boss {
  id: number;
  name: string;
  /** 0 normal, 1 hard, 2 lunatic. */
  difficulty: number;
  /** The boss's place on the map, counted from 1. */
  place: number;
  row: BossSkillRow;
}

const strengthOf = (strength: readonly number[], times = 1): string =>
  strength.map((value) => Math.ceil(value * times)).join('|');
const numbersOf = (numbers: Readonly<Record<string, number>>): string => Object.values(numbers).join('|');

function rowOf(bossid: number, cardname: string, facts: BossFacts, difficulty: number): BossSkillRow {
  const own = [facts, facts.hard, facts.lunatic].slice(0, difficulty + 1);
  const last = <K extends 'text' | 'numbers'>(key: K) => own.findLast((form) => form?.[key] !== undefined)![key]!;
  const [text, numbers] = [last('text'), last('numbers')];
  const strength = own[difficulty]?.strength ?? facts.strength.map((value) => value * forms[difficulty]!.times);
  const columns = oneSchool.map(([school, times], i) => {
    const against = own[difficulty]?.schools?.[school];
    return [
      [`attackhp${i + 2}`, against?.strength ? strengthOf(against.strength) : strengthOf(strength, times)],
      [`skillv${i + 2}`, numbersOf({ ...numbers, ...against?.numbers })],
    ];
  });
  return {
    bossid,
    cardname,
    skillinfo: text,
    superNum1: 0,
    attackhp1: strengthOf(strength),
    attackhp8: strengthOf(strength),
    skillv1: numbersOf(numbers),
    skillv8: numbersOf(numbers),
    ...Object.fromEntries(columns.flat()),
  } as BossSkillRow;
}

/** All bosses in all forms that the game knows: first the normal ones, then the hard, then the lunatic ones. */
export const bossRows = (bosses: Bosses): Boss[] =>
  forms.flatMap(({ ending, prefix }, difficulty) =>
    Object.entries(bosses).flatMap(([unit, facts], i) => {
      const id = ActionPlant[`${unit}${ending}` as PlantName] as number | undefined;
      if (id === undefined) return [];
      const name = prefix + facts.name;
      return [{ id, name, difficulty, place: i + 1, row: rowOf(id, name, facts, difficulty) }];
    }),
  );

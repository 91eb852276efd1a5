import type { Battle } from '#src/battle/core/Battle';
import type { Plant } from './Plant';

export type Names = readonly string[];
export type Numbers<N extends Names> = Readonly<Record<N[number], number>>;

export interface Named<S extends Names, T extends Names> {
  /** The skill's numbers at the unit's star. */
  readonly s: Numbers<S>;
  /** The talent's numbers at the unit's star; 0 while that is too low. */
  readonly t: Numbers<T>;
}

type WithNumbers<B extends abstract new (...args: never) => Plant, S extends Names, T extends Names> = Omit<
  B,
  'prototype'
> &
  (new (
    battle: Battle,
    uuid: number,
  ) => InstanceType<B> & Named<S, T>) & { skillNames: Names; talentNames: Names };

/** Gives each value its name; missing values are 0. */
export function byName<N extends Names>(names: N, values: readonly number[]): Numbers<N> {
  const numbers: Record<string, number> = {};
  names.forEach((name, i) => {
    numbers[name] = values[i] ?? 0;
  });
  return numbers as Numbers<N>;
}

/**
 * The base of a kind whose numbers have names, in the order in which the tables hold them:
 * `class hg extends named(Plant, ['att', 'hp']) {}` reads `this.s.att`. A number called `uses` is how often its skill fires
 * in a preparation.
 */
export function named<
  B extends abstract new (
    ...args: never
  ) => Plant,
  const S extends Names,
  const T extends Names = [],
>(Base: B, skill: S, talent?: T) {
  abstract class WithNames extends (Base as unknown as abstract new () => Plant) {
    static readonly skillNames: Names = skill;
    static readonly talentNames: Names = talent ?? [];

    get s(): Numbers<S> {
      return byName(skill, this.getSkillData());
    }
    get t(): Numbers<T> {
      const { paramIntArr, talentLv } = this.getTalentParam();
      return byName((talent ?? []) as T, talentLv > 0 ? paramIntArr : []);
    }
    /** A skill whose row says 0 uses never fires. Where the row lacks the number, there is no limit. */
    override takeUse(): boolean {
      return this.getSkillData()[skill.indexOf('uses')] !== 0 && super.takeUse();
    }
    override getBeizhanMaxSkillCount(): number {
      return (this.s as Numbers<Names>).uses ?? super.getBeizhanMaxSkillCount();
    }
  }
  return WithNames as unknown as WithNumbers<B, S, T>;
}

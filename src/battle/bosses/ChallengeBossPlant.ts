import { BossPlant } from '#src/battle/units/BossPlant';
import { byName, type Names, type Numbers } from '#src/battle/units/named';
import type { UnitRecord } from '#src/battle/units/records';

export enum Difficulty {
  normal = 0,
  hard = 1,
  lunatic = 2,
}

const NO_CONDITION = -9999;

/** A boss that a level holds. One class serves all its difficulties. */
export abstract class ChallengeBossPlant extends BossPlant {
  /** The school that the level demands of the player, which chooses the column of its numbers. */
  get condition(): number {
    return this.challengeBoss_condition ?? NO_CONDITION;
  }

  get difficulty(): Difficulty {
    const { name } = this;
    if (name.endsWith('_lunatic')) return Difficulty.lunatic;
    return name.endsWith('_hard') ? Difficulty.hard : Difficulty.normal;
  }

  /** A record that makes this boss anew with its original strength. */
  get ownRecord(): UnitRecord {
    return { name: this.name, cultivateLV: 1, challengeBoss_condition: this.condition };
  }
}

/**
 * The base of a boss whose numbers have names, in the order in which the tables hold them:
 * `class xrqboss extends challenger(['harm', 'roll'], { lunatic: ['opening', 'harm', 'roll'] }) {}` reads `this.s.harm`.
 * A difficulty without names has those of the one before. What it doesn't name counts 0.
 */
export function challenger<const N extends Names = [], const H extends Names = N, const L extends Names = H>(
  normal?: N,
  { hard, lunatic }: { hard?: H; lunatic?: L } = {},
) {
  const first: Names = normal ?? [];
  const second = hard ?? first;
  const skillNames = [first, second, lunatic ?? second];
  const none = byName(skillNames.flat(), []);

  abstract class Challenger extends ChallengeBossPlant {
    /** The names of its numbers, by difficulty. */
    static readonly skillNames: readonly Names[] = skillNames;

    get s(): Numbers<N> & Numbers<H> & Numbers<L> {
      return { ...none, ...byName(skillNames[this.difficulty]!, this.getSkillData()) } as Numbers<N> &
        Numbers<H> &
        Numbers<L>;
    }
  }
  return Challenger;
}

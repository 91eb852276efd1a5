import type { SkillCall } from '#src/battle/core/events';
import type { Aim, Plan, Steps } from '#src/battle/units/kit';
import type { Names, Numbers } from '#src/battle/units/named';
import type { SkillTime } from '#src/enums/skill';
import type { TowerBossPlant } from './TowerBossPlant';

interface Doing<N extends Names> {
  /** The moments at which it acts; the table of the boss has to name them, too. */
  at: readonly SkillTime[];
  plan(boss: TowerBossPlant, numbers: Numbers<N>, call: SkillCall): Plan | null;
  perform(boss: TowerBossPlant, aim: Aim, numbers: Numbers<N>): Steps;
}

/** One thing that a boss of the tower can do. What a boss does is a list of them. */
export interface BossSkill extends Doing<Names> {
  names: Names;
  /** Its numbers are the last ones of the boss, whatever else the boss can do. */
  isLast: boolean;
}

/** `names` are its numbers, in the order in which the tables hold them. */
export const bossSkill = <const N extends Names>(names: N, doing: Doing<N>, isLast = false): BossSkill =>
  ({ ...doing, names, isLast }) as unknown as BossSkill;

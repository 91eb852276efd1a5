import type { ShopCard } from '#src/battle/core/events';
import type { Plant } from './Plant';
import type { UnitRecord } from './records';

/** The words in which computed fights tell the skills of one unit apart. */
export type SkillForm =
  | 'skill_attack'
  | 'summon'
  | 'get_blessings'
  | 'swallow'
  | 'silence'
  | 'copy'
  | 'mwc_skill'
  | 'percentage'
  | 'shell_be_absorbed'
  | 'get_relife_item';

/** What a skill is going to do: worked out by the unit, or handed in by a fight that a server has computed. */
export interface Plan {
  /** The units that the skill reaches; one that is listed twice is reached twice. */
  targets?: readonly Plant[];
  /** What each target gains. */
  hp?: number;
  att?: number;
  /** The damage of each hit. */
  harm?: number;
  /** A number for each target in turn, where they differ. */
  each?: readonly number[];
  /** A count whose meaning depends on the skill. */
  times?: number;
  silenceRounds?: number;
  /** The units that it summons, and the place of the row where they come in. */
  summons?: readonly UnitRecord[];
  index?: number;
  /** Plants of the shop that it looks at. */
  cards?: readonly ShopCard[];
  /** Which skill it is, for units that have more than one. */
  type?: SkillForm;
  /** The unit's talent has changed the skill. */
  isTalent?: boolean;
  /** A number whose meaning depends on the skill. */
  subType?: number;
  /** The unit that asked a living one for its death skill. */
  askedBy?: Plant | null;
}

/** A plan whose missing members have their usual values. */
export type Aim = Readonly<Required<Plan>>;

const nothing: Omit<Aim, 'type'> = {
  targets: [],
  hp: 0,
  att: 0,
  harm: 0,
  each: [],
  times: 1,
  silenceRounds: 0,
  summons: [],
  index: 0,
  cards: [],
  isTalent: false,
  subType: 0,
  askedBy: null,
};

export const aimOf = (plan: Plan): Aim => ({
  ...nothing,
  type: plan.summons?.length ? 'summon' : 'skill_attack',
  ...plan,
});

/** Whether a plan reaches or summons any unit. If not, the skill has nothing to do. */
export const reachesAnybody = ({ targets, summons }: Plan): boolean => !!targets?.length || !!summons?.length;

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
  /** Whom it reaches; a unit that is listed twice is reached twice. */
  targets?: readonly Plant[];
  /** What each target gains. */
  hp?: number;
  att?: number;
  /** The damage of each hit. */
  harm?: number;
  /** A number for each target in turn, where they differ. */
  each?: readonly number[];
  /** A count of the skill's own. */
  times?: number;
  silenceRounds?: number;
  /** Who comes, and at which place of the row. */
  summons?: readonly UnitRecord[];
  index?: number;
  /** Plants of the shop that it looks at. */
  cards?: readonly ShopCard[];
  /** Which skill it is, for units that have more than one. */
  type?: SkillForm;
  /** As the unit's talent changes it. */
  isTalent?: boolean;
  /** A mark of the skill's own. */
  subType?: number;
  /** Who asked a living unit for its death skill. */
  askedBy?: Plant | null;
}

/** The plan with all that it left out. */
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

/** Without anybody to reach or to bring, a skill has nothing to do. */
export const reachesAnybody = ({ targets, summons }: Plan): boolean => !!targets?.length || !!summons?.length;

import type { Plant } from '#src/battle/units/Plant';
import type { Steps } from '../steps';
import type { FightAction, Turn } from './FightRecord';
import type { Playback } from './Playback';
import { type GivenPlan, planOf } from './plans';
import { _fixSkillArrToParm, type ServerSkill } from './serverSkill';

/** Seconds of one frame. */
export const FRAME = 1 / 60;

/** An action of a computed fight that is being played: who acts, and the action's `index` in its turn. */
export interface Step {
  playback: Playback;
  unit: Plant;
  action: FightAction;
  turn: Turn;
  index: number;
}

/** What the server says of this action, or of its whole turn. */
export function skillOf({ action, index, turn }: Step, ofWholeTurn = false, skipsPiracy = true): ServerSkill {
  const { plantIndex, subType, talentType, type, wither } = action;
  const skill = _fixSkillArrToParm(turn, ofWholeTurn ? -1 : index, skipsPiracy);
  return { ...skill, type, subType, plantIndex, wither, talentType };
}

/** The action as the plan that the unit would have made itself. */
export const planFor = (step: Step, ofWholeTurn = false): GivenPlan => planOf(step.unit, skillOf(step, ofWholeTurn));

/** Runs the steps. Meanwhile, the unit's hits are those of the record. */
export function* withBook(unit: Plant, { book }: GivenPlan, steps: Steps<unknown>): Steps {
  unit.book = book;
  yield* steps;
  unit.book = null;
}

import type { Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { Steps } from '../steps';
import { ACTIONTYPE } from './FightServerState';
import { SKILL_CHANGE } from './plans';
import { planFor, type Step, skillOf, withBook } from './Step';

/** Of ranked rooms: they strengthen units, or strike them. */
const roomTalent = (reach: (unit: Plant, target: Plant, plan: Plan) => number | Steps<unknown>) =>
  function* (step: Step): Steps {
    const { action, playback, unit } = step;
    const given = planFor(step, true);
    const { targets = [] } = given.plan;
    yield* playback.options.roomTalent?.(unit, action.type, targets) ?? [];
    if (action.type === ACTIONTYPE.PLANT_HIGH_PRIEST) yield* unit.chuSi(null);
    const all = function* (): Steps {
      yield unit.together(targets, (target) => reach(unit, target, given.plan));
    };
    yield* withBook(unit, given, all());
    yield 0.3;
  };
export const playBoost = roomTalent((_, target, { hp = 0, att = 0 }) => target.gain(hp, att));
export const playStrike = roomTalent((unit, target) => unit.strike(target, 0));

/** Of the arena. */
export function* playBattleTalent(step: Step): Steps {
  yield* step.playback.options.battleTalent?.(step.unit, skillOf(step)) ?? [];
}
/** Those that take the whole turn. */
export function* playWholeBattleTalent(step: Step): Steps<number> {
  const { action, playback, turn, unit } = step;
  const skill = skillOf(step, true);
  if (action.type === ACTIONTYPE.STARSUCKING_SPELL) skill.other = !!turn[0]!.toPlantIsLeft;
  yield* playback.options.battleTalent?.(unit, skill) ?? [];
  return turn.length;
}

/** A plant's own. */
export function* playTalent(step: Step): Steps {
  const { action, unit } = step;
  const given = planFor(step);
  if (action.talentType === SKILL_CHANGE || unit.plantType === ActionPlant.peanut) {
    yield* withBook(unit, given, unit.carryOut(given.plan));
    return;
  }
  const { att = 0, hp = 0, subType = 0, targets = [] } = given.plan;
  for (const target of targets) {
    if (action.talentType === 7) target.updateProtecHP(subType);
    else target.gain(hp, att);
  }
  for (const target of targets) if (target.isDie) yield* target.chuSi(unit);
}

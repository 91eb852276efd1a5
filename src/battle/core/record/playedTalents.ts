import { luncherTalentWithId } from '#src/battle/talents/launching';
import type { Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import type { Steps } from '../steps';
import { ACTIONTYPE } from './FightServerState';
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
  const isOwn = action.talentType === unit.talentSkillIdData.id;
  if (action.talentType === PlantTalentType.plantSkillChange || (isOwn && unit.plantType === ActionPlant.peanut)) {
    yield* withBook(unit, given, unit.carryOut(given.plan));
    return;
  }
  const { targets = [] } = given.plan;
  const living = targets.filter((target) => !target.isDie);
  luncherTalentWithId(unit, action.talentType ?? PlantTalentType.Nomal, given.plan);
  for (const target of living) if (target.isDie) yield* target.chuSi(unit);
}

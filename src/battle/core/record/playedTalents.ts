import { luncherTalentWithId } from '#src/battle/talents/launching';
import { performerOf } from '#src/battle/talents/matchTalents';
import { aimOf } from '#src/battle/units/Plan';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import type { Steps } from '../steps';
import { planFor, type Step, withBook } from './Step';

/** Plays a player's match talent, in the same steps as where the fight was computed. */
const matchTalent = (isWhole: boolean) =>
  function* (step: Step): Steps<number> {
    const { action, index, playback, turn, unit } = step;
    const given = planFor(step, isWhole);
    const talent = performerOf(playback.battle, unit.isLeft, action.type);
    if (talent) yield* withBook(unit, given, talent.show(unit, aimOf(given.plan)));
    return isWhole ? turn.length : index + 1;
  };
export const playMatchTalent = matchTalent(false);
/** Plays match talents that take the whole turn, as they reach both rows. */
export const playWholeMatchTalent = matchTalent(true);

/** Plays a plant's own talent. */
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

import type { EffectName } from '#src/battle/units/effects';
import type { Aim, Plant, Steps } from '#src/battle/units/kit';

/** Seconds after the fire at which the units that it has killed fall, and the skill goes on. */
const SMOULDERING = 1;

/** Breathes fire on all targets. `survived` is called for each one that it doesn't kill. */
export function* dragonFire(
  boss: Plant,
  { harm, targets }: Aim,
  look: EffectName,
  survived?: (unit: Plant) => void,
): Steps {
  yield* boss.breatheFire(look);
  yield boss.together(targets, function* (target) {
    if (!target.isValid || target.isDie) return;
    const { hasDied } = target.skillAttPlantTemp(boss, -harm, 0, { isPlantSkill: true });
    if (!hasDied) survived?.(target);
    yield SMOULDERING;
    if (hasDied) yield* target.chuSi(boss);
  });
}

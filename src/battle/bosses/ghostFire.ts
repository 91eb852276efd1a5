import type { Aim, Plant, Steps } from '#src/battle/units/kit';

/** Lets the unit's fire come over all enemies at once. */
export function* ghostFire(unit: Plant, { harm, targets }: Aim): Steps {
  const { clock, stage } = unit.battle;
  unit.playSkillSkeAni();
  yield 0.71;
  stage.effect('ghostAoe', null, { isLeft: !unit.isLeft });
  clock.after(0.67, () => stage.shake());
  yield 1;
  yield unit.together(targets, (foe) => unit.strike(foe, harm));
}

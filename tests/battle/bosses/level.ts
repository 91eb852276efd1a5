import type { PlantName } from '#src/enums/ActionPlant';
import { type FightSpec, type FightWorld, fight, type UnitSpec } from '#tests/kit/fight';

export const ANY_SCHOOL = 100;

/** A boss in its level, behind two free places. */
export const level = (
  boss: PlantName,
  left: readonly UnitSpec[],
  { condition = ANY_SCHOOL, ...spec }: FightSpec & { condition?: number } = {},
): FightWorld =>
  fight({
    left,
    right: [null, null, { [boss]: { cultivateLV: 1, challengeBoss_condition: condition } }],
    isBossLevel: true,
    ...spec,
  });

import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import type { PlantName } from '#src/enums/ActionPlant';
import { type FightSpec, type FightWorld, fight, type UnitSpec } from '#tests/kit/fight';

export const ANY_SCHOOL = 100;

/** A boss in its level. */
export const level = (
  boss: PlantName,
  left: readonly UnitSpec[],
  { condition = ANY_SCHOOL, ...spec }: FightSpec & { condition?: number } = {},
): FightWorld =>
  fight({
    left,
    right: bossLineup(boss, { cultivateLV: 1, challengeBoss_condition: condition }).map(
      (record) => record && { [record.name]: record },
    ),
    isBossLevel: true,
    ...spec,
  });

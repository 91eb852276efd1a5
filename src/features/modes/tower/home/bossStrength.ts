import { plantTool } from '#src/battle/run/plantTool';
import type { Stats } from '#src/battle/units/records';
import type { TowerFloorRow } from '#src/tables/server/index';

/** Returns attack and health that a boss will have on its floor. */
export function bossStrength(boss: number, floor?: TowerFloorRow): Stats {
  const card = plantTool().getCfg(boss);
  const own = card ? plantTool().getStrength(card, 1) : { att: 0, hp: 0 };
  const [att = 0, hp = 0] = floor?.power.split(',').map(Number) ?? [];
  return { att: (own.att ?? 0) + att, hp: (own.hp ?? 0) + hp };
}

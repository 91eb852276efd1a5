import type { Battle } from '#src/battle/core/Battle';
import type { FoodName } from '#src/battle/foods/Food';
import type { Lineup, Stats, UnitRecord } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import type { TowerFloorRow } from '#src/tables/server/index';

/** Free places in front of a boss. */
const AHEAD_OF_BOSS = 2;

const columns = ['bossSkill', 'bossSkill1', 'bossSkill2', 'bossSkill3'] as const;

/** The floor with one of its bosses: the one that the season has chosen, or else the first. */
export function withBoss(row: TowerFloorRow, bossId?: number): TowerFloorRow {
  if (row.boss !== 1) return row;
  const bosses = row.team.split(',');
  const place = Math.max(0, bosses.indexOf(String(bossId)));
  const own = columns.map((name) => [name, row[name]?.split(';')[place]]);
  return { ...row, team: bosses[place]!, power: row.power.split('|')[place] ?? '', ...Object.fromEntries(own) };
}

/** Who stands on a floor, front first. */
export function floorLineup({ boss, num, power, stars, team }: TowerFloorRow): Lineup {
  const strengths = power.split('|').filter(Boolean);
  const levels = stars?.split('|').map(Number) ?? [];
  const units = team.split('|').flatMap((entry, i): UnitRecord[] => {
    const [id = 0, copies = 0] = entry.split(',').map(Number);
    const [att = 0, hp = 0] = strengths[i]?.split(',').map(Number) ?? [];
    const buffData: Stats | null = strengths[i] ? { att, hp } : null;
    const name = plantNameOf(id);
    return name ? [{ name, eatNum: Math.max(0, copies - 1), buffData, cultivateLV: levels[i] || 1, other: num }] : [];
  });
  return boss === 1 ? [...Array<null>(AHEAD_OF_BOSS).fill(null), ...units] : units;
}

/** Puts the units of a floor into the right row, and feeds them the floor's foods. */
export function standOnFloor(battle: Battle, row: TowerFloorRow): void {
  const units = battle.setRow(floorLineup(row), false).filter((unit) => unit !== null);
  for (const [i, group] of (row.fightItem?.split('|') ?? []).entries())
    for (const id of group.split(',').map(Number).filter(Boolean))
      if (units[i]) battle.createFood({ name: FoodType[id] as FoodName }).useFood(units[i], 1, { muteMusic: true });
}

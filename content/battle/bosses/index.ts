import type { BossSkillRow, LevelRobotRow } from '#src/tables/rows/index';
import { first } from './first';
import { later } from './later';
import { bossRows } from './rows';
import { worldBossRows } from './world';

const ANY_SCHOOL = 100;

export const bosses = bossRows({ ...first, ...later });

export const bossSheet: readonly BossSkillRow[] = [...bosses.map(({ row }) => row), ...worldBossRows];

/** One main level for each boss, all on the first map. */
export const bossLevelSheet: readonly LevelRobotRow[] = bosses.map(({ id, name, difficulty, place }) => ({
  ID: (difficulty + 1) * 1000 + place,
  mapNum: 1,
  challenge: difficulty + 1,
  belong: place,
  checkpoint: place,
  checkpointName: `第${place}关`,
  bossName: name,
  skill: id,
  condition: ANY_SCHOOL,
  reward: `1|1|${20 * (difficulty + 1)};1|2|${200 * (difficulty + 1)}`,
}));

/** The card level that a team should have there: from 3 to 9, for the worse forms up to 12 and 16. */
export function expectedLevel(place: number, difficulty = 0): number {
  const [from, to] = [
    [3, 9],
    [7, 12],
    [11, 16],
  ][difficulty]!;
  return Math.round(from! + ((to! - from!) * (place - 1)) / 33);
}

import { beforeEach, expect, test } from 'vitest';
import type { TeamSchool } from '#src/battle/run/teamSchool';
import { settled } from '#src/engine/headless/Headless';
import { robot_Config } from '#src/player/robots/robot_Config';
import { type RobotRow, serverTables } from '#src/tables/server/index';
import { answer } from '#tests/kit/answer';
import { headless } from '#tests/kit/headless';

beforeEach(() => {
  robot_Config.cfgMap = null;
});

const robots = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ id: i, itemType: i % 5, match: i % 2, team: `${i},1|3,2` }) as RobotRow);

test.each([
  [25, 9],
  [0, 1],
])('%i lineups are sorted by round in %i slices', async (count, slices) => {
  const { clock } = headless();
  serverTables.RobotConfigData = robots(count);
  let done = false;
  robot_Config.initMap()?.then(() => {
    done = true;
  });
  expect(robot_Config.initMap()).toBeUndefined();
  clock.advance(20 * slices - 1);
  await settled();
  expect(done).toBe(false);
  clock.advance(1);
  await settled();
  expect(done).toBe(true);
  expect([...robot_Config.cfgMap!.values()].flat()).toHaveLength(count);
});

test('lineups are found by their round, and on request without those of one school', async () => {
  const { clock } = headless();
  serverTables.RobotConfigData = robots(25);
  answer({ gameMgr: { getSyutTypeWithPlants: (ids) => ({ type: ids[0] === 9 ? 1 : 2 }) as TeamSchool } });
  robot_Config.initMap();
  clock.advance(200);
  const ids = (rows: RobotRow[]) => rows.map((row) => row.id);
  expect(ids(robot_Config.getDatasByKeyForRound(4, 'match', '1'))).toEqual([9, 19]);
  expect(ids(robot_Config.getDatasByKeyForRound(4, 'match', 1, 1))).toEqual([19]);
  expect(robot_Config.getDatasByKeyForRound(7, 'match', 1)).toEqual([]);
  expect(robot_Config.getDataByKey('7')?.id).toBe(7);
});

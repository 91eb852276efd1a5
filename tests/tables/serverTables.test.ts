import { expect, test, vi } from 'vitest';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { RobotRow, ServerTables } from '#src/tables/server/index';
import { ServerTableStore } from '#src/tables/server/ServerTableStore';
import { scriptedServer } from '#tests/network/fixture';

test('readers share the tables, but get copies of the list of tables and of the robots', () => {
  const { bossLives, freeDraws } = GlobalSetting;
  const store = new ServerTableStore();
  expect(store.getGlobalConfg(freeDraws)).toBeNull();
  store.allConfigData = { globalConfig: [{ id: freeDraws, globalNum: 5 }] } as unknown as ServerTables;
  store.RobotConfigData = [{ id: 1 } as RobotRow];

  const read = store.allConfigData;
  read.globalConfig[0]!.globalNum = 6;
  read.cardConfig = [];
  store.RobotConfigData[0]!.id = 2;

  expect(store.getGlobalConfg(freeDraws)?.globalNum).toBe(6);
  expect(store.getGlobalConfg(bossLives)).toBeNull();
  expect(store.allConfigData.cardConfig).toBeUndefined();
  expect(store.RobotConfigData).toEqual([{ id: 1 }]);

  store.allConfigData = { globalConfig: [{ id: bossLives }] } as unknown as ServerTables;
  expect([store.getGlobalConfg(freeDraws), store.getGlobalConfg(bossLives)]).toEqual([null, { id: bossLives }]);
});

test.each([
  ['a refusal', { error: 1003 }],
  ['a page in place of a reply', '<html>'],
  ['no network', null],
])('%s is no activity configuration, and the caller goes on', async (_case, reply) => {
  const game = scriptedServer();
  const store = new ServerTableStore();
  const config = {
    error: 0,
    dwActivityRewardConfig: [],
    dwActivityTaskConfig: [{}],
    dwActivityRechargeConfig: [],
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  };
  game.answer('activityOfUpStar/getConfigV1', config, reply);
  const done = vi.fn();
  for (let i = 0; i < 2; i++) {
    store.getDuanWuAllConfig(done);
    await game.pass(10_000);
  }
  expect(done).toHaveBeenCalledTimes(2);
  expect(store.dwActivityConfig).toEqual(config);
});

import { expect, test } from 'vitest';
import type { RobotRow, ServerTables } from '#src/tables/server/index';
import { ServerTableStore } from '#src/tables/server/ServerTableStore';

test('tables are shared, the lists of tables and the robots are not', () => {
  const store = new ServerTableStore();
  expect(store.getGlobalConfg(1)).toBeNull();
  store.allConfigData = { globalConfig: [{ id: 1, globalNum: 5 }] } as unknown as ServerTables;
  store.RobotConfigData = [{ id: 1 } as RobotRow];

  const read = store.allConfigData;
  read.globalConfig[0]!.globalNum = 6;
  read.cardConfig = [];
  store.RobotConfigData[0]!.id = 2;

  expect(store.getGlobalConfg(1)?.globalNum).toBe(6);
  expect(store.getGlobalConfg(999)).toBeNull();
  expect(store.allConfigData.cardConfig).toBeUndefined();
  expect(store.RobotConfigData).toEqual([{ id: 1 }]);

  store.allConfigData = { globalConfig: [{ id: 2 }] } as unknown as ServerTables;
  expect([store.getGlobalConfg(1), store.getGlobalConfg(2)]).toEqual([null, { id: 2 }]);
});

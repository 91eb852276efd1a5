import type { GlobalSetting } from '#src/enums/GlobalSetting';
import {
  type DwActivityConfig,
  type GlobalRow,
  type RobotRow,
  type ServerTables,
  serverTables,
} from '#src/tables/server/index';
import { topic } from './topic';

/** The game server's tables. */
export const tables = topic({
  get allConfigData(): ServerTables {
    return serverTables.allConfigData;
  },

  set allConfigData(all: ServerTables) {
    serverTables.allConfigData = all;
  },

  get RobotConfigData(): RobotRow[] {
    return serverTables.RobotConfigData;
  },

  set RobotConfigData(robots: readonly RobotRow[]) {
    serverTables.RobotConfigData = robots;
  },

  get dwActivityConfig(): DwActivityConfig | null {
    return serverTables.dwActivityConfig;
  },

  getGlobalConfg(id: GlobalSetting): GlobalRow | null {
    return serverTables.getGlobalConfg(id);
  },

  getDuanWuAllConfig(done?: (() => void) | null): void {
    serverTables.getDuanWuAllConfig(done);
  },
});

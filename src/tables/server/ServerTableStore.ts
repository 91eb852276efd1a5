import type { GlobalSetting } from '#src/enums/GlobalSetting';
import { clone } from '#src/framework/data/collections';
import type { Told } from '#src/network/messages/requests/index';
import { readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';
import type { GlobalRow, RobotRow } from './rows';
import type { ServerTables } from './ServerTables';

/** The tables of the star-up and growth activities. */
export type DwActivityConfig = Told<'activityOfUpStar/getConfigV1'>;

/** The game server's tables. The login fills them; nobody reads them earlier. */
export class ServerTableStore {
  private _tables: ServerTables | null = null;
  private _robots: readonly RobotRow[] = [];
  private _comingRobots: Promise<void> | null = null;
  private _globalRows: ReadonlyMap<GlobalSetting, GlobalRow> | null = null;
  dwActivityConfig: DwActivityConfig | null = null;

  /** A copy: members may be added or replaced on it, while the tables themselves are shared. */
  get allConfigData(): ServerTables {
    return (this._tables && { ...this._tables }) as ServerTables;
  }

  set allConfigData(tables: ServerTables) {
    this._tables = tables;
    this._globalRows = null;
  }

  /** One table, for code that reads it often; undefined before the login. */
  table<K extends keyof ServerTables>(name: K): ServerTables[K] | undefined {
    return this._tables?.[name];
  }

  /** A deep copy at every read. */
  get RobotConfigData(): RobotRow[] {
    return clone(this._robots) as RobotRow[];
  }

  set RobotConfigData(robots: readonly RobotRow[]) {
    this._robots = robots;
  }

  /**
   * Loads the robot lineups. Only runs need them, so the start doesn't wait. Rejects when nobody answers; the next call
   * asks again.
   */
  loadRobots(): Promise<void> {
    if (this._robots.length > 0) return Promise.resolve();
    this._comingRobots ??= this._askForRobots().finally(() => {
      this._comingRobots = null;
    });
    return this._comingRobots;
  }

  private _askForRobots(): Promise<void> {
    return new Promise((resolve, reject) => {
      const failed = (): void => reject(new Error('拉取机器人配置失败'));
      const answered = (text: string): void => {
        const reply = readReply('config/getRobotConfigV1', text);
        this._robots = reply?.robotConfig ?? [];
        if (reply) resolve();
        else failed();
      };
      vq_common.serverdata.getRobotConfigV1(answered, failed);
    });
  }

  /** A row of the global settings; null when there is none. */
  getGlobalConfg(id: GlobalSetting): GlobalRow | null {
    this._globalRows ??= this._tables && new Map(this._tables.globalConfig.map((row) => [row.id, row]));
    return this._globalRows?.get(id) ?? null;
  }

  /**
   * Loads the tables for the stars of a chosen plant and for the road of growth. When that fails, the old ones stay; a
   * caller that finds none asks again.
   */
  getDuanWuAllConfig(done?: (() => void) | null): void {
    const read = (text: string): void => {
      this.dwActivityConfig = readReply('activityOfUpStar/getConfigV1', text) ?? this.dwActivityConfig;
      done?.();
    };
    vq_common.serverdata.getActivityOfUpStarConfig(read, () => done?.());
  }
}

export const serverTables = new ServerTableStore();

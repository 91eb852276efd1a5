import type { ServerReward } from '#src/framework/data/rewards';
import type { Told } from '#src/network/messages/requests/index';
import { TaskReports, tellServer } from '#src/network/requests/TaskReports';
import type { TowerFloorRow, TowerTables } from '#src/tables/server/index';
import type { TowerUnitRows } from '#src/upper/Tower';

/** With lists that can grow, as they do when the player takes the rewards that they name. */
type Growing<T> = { -readonly [K in keyof T]: T[K] extends readonly (infer E)[] ? E[] : T[K] };

export type towerHomePageData = Growing<
  Omit<Told<'demonTower/homePageV1'>, 'getFirstRewardIds' | 'getVideoRewardIds'>
> & {
  resetTime: number;
  startTime: number;
  bossMap: Readonly<Record<string, number>>;
  getFirstRewardIds: number[];
  getVideoRewardIds: number[];
  buyGiftCountMap: Record<string, string>;
};
export type towerPassHomeData = Growing<Told<'demonTower/passHomePageV1'>>;

/** A floor that is won, until its reward is there. */
export interface Settling {
  layers: number;
  /** Called with what the server gave; with an empty list when it refused. */
  answered(rewards: readonly ServerReward[]): void;
}

/** Rewards of a boss that came when the player had already gone on. */
export interface LateResult {
  layers: number;
  data: readonly ServerReward[];
}

/** What the tower's manager keeps. Members with an underscore belong to one topic. */
export class TowerState {
  // season
  towerHomePageData: towerHomePageData | null = null;
  /** When `towerHomePageData` was requested: its gift is that of the day. */
  _homeTime = 0;
  /** End of the last season that the player was told is over; 0 for none. */
  _toldEnd = 0;

  // tables
  tables: TowerTables | null = null;
  _asking: Promise<boolean> | null = null;
  unitRows: TowerUnitRows = {};

  // pass
  motaBookHomeData: towerPassHomeData | null = null;
  readonly _reports = new TaskReports<number>((taskId, num, answered) =>
    tellServer('demonTower/addTaskProgressV1', { taskId, num: Math.round(num) }, () => {}, answered),
  );

  // floors
  /** From 0; -1 while the stored run decides the floor. */
  _towerFloor = -1;
  _towerRoundCfg: TowerFloorRow | null = null;
  _leftChooseHelpPlant: number | null = null;

  // climb
  /** The row and its helper as they went into the fight. */
  _rankdIDs: string[] = [];
  _helpPlantParm: string | null = null;
  _settling: Settling | null = null;
  _lateResult: LateResult | null = null;
  _rewards: Promise<readonly ServerReward[]> = Promise.resolve([]);
}

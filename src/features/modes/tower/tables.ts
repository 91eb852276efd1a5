import { FLOORS_PER_LEVEL, withBoss } from '#src/battle/tower/floors';
import { lookUp } from '#src/network/requests/askServer';
import { FightCard_Config } from '#src/tables/configs';
import type { FightCardRow } from '#src/tables/rows/index';
import type { TowerFloorRow, TowerRankRow, TowerRewardRow, TowerShopRow, TowerTables } from '#src/tables/server/index';
import { topic } from './topic';

/** Columns that hold one or more values as a text. Some servers write a single one as a number. */
const joined = ['team', 'power', 'stars', 'fightItem', 'bossSkillId', 'skillId', 'skill2', 'skillTime'];
const bonuses = ['bossSkill', 'bossSkill1', 'bossSkill2', 'bossSkill3'];
const texts: ReadonlySet<string> = new Set([...joined, ...bonuses]);

const inTexts = <Row extends object>(rows: readonly Row[]): Row[] =>
  rows.map((row) => {
    const columns = Object.entries(row).map(([name, value]) => [
      name,
      typeof value === 'number' && texts.has(name) ? String(value) : value,
    ]);
    return Object.fromEntries(columns) as Row;
  });

/** What the server's tables say of the tower. They come together when the first of them is needed. */
export const tables = topic(['_asking', 'tables', 'unitRows'], {
  /** Fetches the tables, once. False when the server doesn't answer. */
  loadTables(): Promise<boolean> {
    if (this.tables) return Promise.resolve(true);
    this._asking ??= lookUp('demonTower/getConfigV1', {}).then((reply) => {
      this._asking = null;
      if (reply) this._takeTables(reply);
      return !!reply;
    });
    return this._asking;
  },

  _takeTables(rows: TowerTables): void {
    this.tables = { ...rows, towerRobotConfig: inTexts(rows.towerRobotConfig) };
    this.unitRows = { towerBosses: inTexts(rows.towerBossConfig), towerSkills: inTexts(rows.towerBossSkillConfig) };
  },

  /** All floors, each boss floor with the boss of this season. */
  get floorRows(): readonly TowerFloorRow[] {
    const bosses = this.towerHomePageData?.bossMap ?? {};
    return (this.tables?.towerRobotConfig ?? []).map((row) => withBoss(row, bosses[row.id]));
  },
  get towerRewardConfigs(): readonly TowerRewardRow[] {
    return this.tables?.towerRewardConfig ?? [];
  },
  get towerShopConfigs(): readonly TowerShopRow[] {
    return this.tables?.runeShopConfig ?? [];
  },
  get rankRewardConfigs(): readonly TowerRankRow[] {
    return this.tables?.towerRankRewardConfig ?? [];
  },

  /** Returns the rewards for winning `count` floors. */
  getFloorRewardConfig(count: number): TowerRewardRow | undefined {
    return this.towerRewardConfigs.find(({ num }) => Number(num) === count);
  },
  /** What the boss of a big level brings. */
  getLevelRewardConfig(bigLevel: number): TowerRewardRow | undefined {
    return this.getFloorRewardConfig(bigLevel * FLOORS_PER_LEVEL);
  },
  /** The floor on which the boss of a big level waits. */
  getNextBossConfig(bigLevel: number): TowerFloorRow | undefined {
    return this.floorRows.find(({ boss, towerNum1 }) => towerNum1 === bigLevel && boss === 1);
  },

  getAllTowerHelpPlantCfg(): readonly FightCardRow[] {
    return FightCard_Config.GetDataList();
  },
  getTowerHelpPlantCfg(unitId: number): FightCardRow | undefined {
    return this.getAllTowerHelpPlantCfg().find(({ FightCard1 }) => FightCard1 === unitId);
  },
});

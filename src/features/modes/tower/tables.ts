import { withBoss } from '#src/battle/tower/floors';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import { lookUp } from '#src/network/requests/askServer';
import { FightCard_Config } from '#src/tables/configs';
import type { FightCardRow } from '#src/tables/rows/index';
import type { TowerFloorRow, TowerRankRow, TowerRewardRow, TowerShopRow, TowerTables } from '#src/tables/server/index';
import { topic } from './topic';

/** A server may write a text that holds a single number as that number: these columns become texts again. */
const withTexts = <Row extends object>(rows: readonly Row[] = [], ...columns: (keyof Row)[]): Row[] =>
  rows.map((row) => {
    const numbers = columns.filter((name) => typeof row[name] === 'number');
    return { ...row, ...Object.fromEntries(numbers.map((name) => [name, String(row[name])])) };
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
    const bonuses = ['bossSkill', 'bossSkill1', 'bossSkill2', 'bossSkill3'] as const;
    this.tables = {
      ...rows,
      towerRobotConfig: withTexts(rows.towerRobotConfig, 'team', 'power', 'stars', 'fightItem', ...bonuses),
      towerRankRewardConfig: withTexts(rows.towerRankRewardConfig, 'rank'),
    };
    this.unitRows = {
      towerBosses: withTexts(rows.towerBossConfig, 'bossSkillId'),
      towerSkills: withTexts(rows.towerBossSkillConfig, 'skillId', 'skill2', 'skillTime'),
    };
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

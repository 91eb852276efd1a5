import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';
import type { TowerBossPlant } from '#src/battle/tower/TowerBossPlant';
import { PlantTool } from '#src/battle/units/PlantTool';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import type { TowerBossSkillRow, TowerFloorRow } from '#src/tables/server/index';
import type { UnitSpec } from '#tests/kit/fight';
import { type Staged, stage } from '../bosses/level';

/** The moments of all skills, so that a test needs to name only the skills. */
const MOMENTS = '19,30,40,43,47,48,49,101,102';

export const floorOf = (more: Partial<TowerFloorRow>): TowerFloorRow => ({
  id: 1,
  towerNum: 10,
  towerNum1: 1,
  boss: 1,
  team: '',
  power: '',
  name: '',
  remake: 1,
  firstHit: 0,
  ...more,
});

interface Spec {
  /** Skill numbers from 1, as in "1|7". */
  skills: string;
  numbers?: string;
  left?: readonly UnitSpec[];
  name?: PlantName;
  row?: Partial<TowerBossSkillRow>;
  floor?: Partial<TowerFloorRow>;
  spent?: number;
}

export interface StagedBoss extends Staged {
  boss: TowerBossPlant;
  /** Names of the units on the boss's side, front first. */
  names(): string;
}

/** A boss of the tower with skills and numbers of the test's own, 20 attack and 200 health. */
export function towerBoss({ skills, numbers = '', left = [], name = 'towerBossBale', ...spec }: Spec): StagedBoss {
  const bossSkillId = skills
    .split('|')
    .map((skill) => -1_000_000 - Number(skill))
    .join('|');
  const boss = { bossId: ActionPlant[name], bossSkillId, cardName: '', star: 0 };
  const skill = {
    skillId: bossSkillId,
    skill0: '',
    skill1: '',
    skill2: '',
    skill3: '0',
    skillLv1: numbers,
    skillTime: MOMENTS,
    attackHp1: '20|200',
    ...spec.row,
  };
  const tables = battleTables(sheets, {
    towerBosses: [boss, ...towerBossConfig.filter(({ bossId }) => bossId !== boss.bossId)],
    towerSkills: [skill, ...towerBossSkillConfig],
  });
  const tower = { floor: floorOf(spec.floor ?? {}), helper: null, spent: spec.spent ?? 0 };
  const staged = stage(name, left, {}, { mode: GAMEMODE.tower, world: { tables, tool: new PlantTool(tables), tower } });
  return Object.assign(staged, {
    boss: staged.boss as TowerBossPlant,
    names: () =>
      staged.battle
        .getAlivePlants(false)
        .map((unit) => unit.name)
        .join(),
  });
}

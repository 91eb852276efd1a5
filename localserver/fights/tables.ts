import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';

/** As the game has them, runes included. */
export const tables = battleTables(sheets, {
  runes: runeConfig,
  runeLevels: runeSkillValueConfig,
  towerBosses: towerBossConfig,
  towerSkills: towerBossSkillConfig,
});

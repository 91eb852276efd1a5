import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';

/** The tables that fights need, with the same contents as in the client, runes included. */
export const tables = battleTables(sheets, {
  runes: runeConfig,
  runeLevels: runeSkillValueConfig,
  towerBosses: towerBossConfig,
  towerSkills: towerBossSkillConfig,
});

import type { Battle1v1TalentRow } from '#src/tables/rows/index';
import { richStrCfgToNSkill } from './markers';

/** What an arena talent does at a level from 1 to 3, its numbers filled in; "#" marks what is to be coloured. */
export const battleTalentText = (row: Battle1v1TalentRow, level: number): string =>
  richStrCfgToNSkill(row.talentinfo, String(row[`lv${level as 1 | 2 | 3}`] ?? '').split('|'), 'n');

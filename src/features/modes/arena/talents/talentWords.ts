import { battleTalentText } from '#src/framework/text/battleTalentText';
import { richStrCfgToColor } from '#src/framework/text/markers';
import { battle1v1Talent_Config } from '#src/tables/configs';
import type { Battle1v1TalentRow } from '#src/tables/rows/index';

export const talentAt = (id: number): Battle1v1TalentRow | undefined =>
  battle1v1Talent_Config.GetDataList().find((row) => row.id === id);

/** Active or passive, and what it does at a level. */
export const describe = (row: Battle1v1TalentRow, level: number, marked = '#d47608', ink = '#5a3b1a'): string =>
  `<color=${marked}>${row.isactive ? '主动' : '被动'}：</c>${richStrCfgToColor(battleTalentText(row, level), '#', marked, ink)}`;

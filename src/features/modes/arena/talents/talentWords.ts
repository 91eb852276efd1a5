import { battleTalentText } from '#src/framework/text/battleTalentText';
import { talentInColors, talentOnPaper } from '#src/framework/text/markers';
import { battle1v1Talent_Config } from '#src/tables/configs';
import type { Battle1v1TalentRow } from '#src/tables/rows/index';

export const talentAt = (id: number): Battle1v1TalentRow | undefined =>
  battle1v1Talent_Config.GetDataList().find((row) => row.id === id);

/** Returns a talent's description: whether it is active or passive, and what it does at a level. */
export const describe = (row: Battle1v1TalentRow, level: number, size = 20): string =>
  talentOnPaper(row.isactive, battleTalentText(row, level), size);
/** As `describe`, where the player picks or unlocks talents: the colours tell active and passive ones apart. */
export const describeKind = (row: Battle1v1TalentRow, level: number, size: number): string =>
  talentInColors(row.isactive, battleTalentText(row, level), size);

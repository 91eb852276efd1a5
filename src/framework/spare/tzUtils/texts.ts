import { delStrFlag } from '#src/framework/text/markers';
import { getSkillSource, type PlantRow } from '#src/framework/text/plantSkills';

/** Item descriptions in the prop pack read as they do in battle: whole, without the marks. */
export const richStrSplitStr = delStrFlag;

export function getSkillDataForLv(plantId: number, level = 1): unknown {
  return getSkillSource()?.getServerSkill(plantId)?.[`lvSkill${level}`];
}

export function getSuperNumDataForLv(plantId: number, level = 1): unknown {
  return getSkillSource()?.getServerSkill(plantId)?.[`lvSuperSkill${level}`];
}

export function getSuperNumDataForLv1(row: PlantRow, level: number, variant?: number): string {
  return String(getSkillSource()?.getSkillInfoCfg(row, variant)?.[`Lv${level}SupSkill`] ?? '');
}

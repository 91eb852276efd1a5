import { delStrFlag } from '#src/framework/text/markers';
import { getSkillSource, type PlantRow } from '#src/framework/text/plantSkills';

/** Removes a mark from an item's description, so that the prop pack shows the whole text, as battles do. */
export const richStrSplitStr = delStrFlag;

/** A plant's row in the server's tables; without one, the plant's id counts. */
type PlantConfig = { id: number } | null | undefined;

export function getSkillDataForLv(config: PlantConfig, level: number | undefined, plantId: number): unknown {
  return serverSkill(config, plantId)?.[`lvSkill${level ?? 1}`];
}

export function getSuperNumDataForLv(config: PlantConfig, level: number | undefined, plantId: number): unknown {
  return serverSkill(config, plantId)?.[`lvSuperSkill${level ?? 1}`];
}

const serverSkill = (config: PlantConfig, plantId: number) => getSkillSource()?.getServerSkill(config?.id ?? plantId);

export function getSuperNumDataForLv1(row: PlantRow, level: number, variant?: number): string {
  return String(getSkillSource()?.getSkillInfoCfg(row, variant)?.[`Lv${level}SupSkill`] ?? '');
}

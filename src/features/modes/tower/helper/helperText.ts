import { plantTool } from '#src/battle/run/plantTool';
import { gg } from '#src/framework/gg';
import { getPlantSkillShow } from '#src/framework/text/plantSkills';

const colors = { nomalColor: '#000000', tagColor: '#bd2800' };

/** Helpers are as strong as the player's own plant of their kind. */
export const helperStar = (plantId: number): number => Math.max(0, (gg.userMgr.getMyPlant(plantId)?.level ?? 1) - 1);

export const helperEffect = (unitId: number, star: number): string =>
  getPlantSkillShow(unitId, star + 1, false, colors);

/** What a helper does at every star, without numbers. */
export function helperBrief(unitId: number): string {
  const card = plantTool().getCfg(unitId);
  const brief = (card && plantTool().getSkillInfoCfg(card)?.Information) ?? '';
  return `<color=${colors.nomalColor}>${brief}</color>`;
}

import { plantTool } from '#src/battle/run/plantTool';
import { gg } from '#src/framework/gg';
import type { PlantSkillSource, SkillRow } from '#src/framework/text/plantSkills';
import type { CardLevelRow } from '#src/tables/rows/index';
import { MaxStar } from '#src/tables/rows/levels';
import type { CultivateMgr } from './CultivateMgr';

/** Where the texts about skills take their words and numbers from. */
export const skillSource = (cultivate: CultivateMgr): PlantSkillSource => ({
  MaxStar,
  getCfg: (plantId, condition) => plantTool().getCfg(plantId, condition),
  getSkillInfoCfg: (row, condition) =>
    plantTool().getSkillInfoCfg(row as CardLevelRow, condition) as SkillRow | undefined,
  getSkillNomalData: (row, isSuper, level, condition) =>
    plantTool().getSkillNomalData(row as CardLevelRow, isSuper, level, condition),
  getPlantOrSkinName: (plantId) => cultivate.getPlantOrSkinName(plantId),
  getOwnLevel: (plantId) => gg.userMgr.getMyPlant(plantId)?.level,
  getServerSkill: (plantId) => cultivate.getPlantSkillConfig(plantTool().getCfg(plantId)?.skillID ?? 0),
});

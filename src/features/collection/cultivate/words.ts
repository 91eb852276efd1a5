import { plantTool } from '#src/battle/run/plantTool';
import { richStrCfgToColor, richStrCfgToNSkill } from '#src/framework/text/markers';
import { getEasySkillShow } from '#src/framework/text/plantSkills';
import type { FightItemConfigRow } from '#src/tables/server/index';
import { CultivateMgr } from './CultivateMgr';
import { SkillChange } from './lookups';

/** The colours of a text, and of what stands out in it. */
export interface Ink {
  nomalColor: string;
  tagColor: string;
}

/** What an item for the shop of the runs does. */
export const itemText = ({ itemInfo, parameter }: FightItemConfigRow): string =>
  richStrCfgToNSkill(richStrCfgToColor(itemInfo, '#', '#EE6D17', '#5a3b1a'), parameter.split('|'), 'n');

/** What a plant's talent does at a level of the plant. */
export const talentText = (plantId: number, level: number, { nomalColor, tagColor }: Ink): string =>
  richStrCfgToColor(plantTool().plantTalentShow(plantId, level), '#', tagColor, nomalColor);

/** What a plant's level brings: the talent if it begins or grows there, otherwise the skill. */
export function changeAt(plantId: number, level: number, ink: Ink): { kind: SkillChange | 'talent'; text: string } {
  const cultivate = CultivateMgr.Inst;
  if (cultivate.getPlantSkillInfo(plantId, level - 1).talentVal)
    return { kind: 'talent', text: talentText(plantId, level, ink) };
  const kind = cultivate.getSkillUpState(plantId, level);
  const isSuper = kind === SkillChange.asSuper || kind === SkillChange.both;
  const text = getEasySkillShow(plantId, level, isSuper, ink).replaceAll('\n', '');
  return { kind, text: text || `<color=${ink.nomalColor}><b>技能无变化</b></color>` };
}

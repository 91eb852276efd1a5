import { plantTool } from '#src/battle/run/plantTool';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { plantRow } from '#src/player/plants/plantRows';
import type { CardLevelRow, PerLevel } from '#src/tables/rows/index';
import { STARS } from '#src/tables/rows/levels';
import { isLimited } from '#src/tables/rows/plantChoice';
import {
  type CardConfigRow,
  type FightItemConfigRow,
  type ServerSkillRow,
  serverTables,
} from '#src/tables/server/index';
import { topic } from './topic';

/** How the skills of a plant change when it reaches a level. */
export enum SkillChange {
  noLevelBefore = -2,
  none = -1,
  normal = 1,
  asSuper = 2,
  both = 3,
}

/** What the tables say of plants. */
export const lookups = topic({
  /**
   * Returns a unit's row. For units that the server's table doesn't know, such as bosses, it is made from the sheets.
   */
  getPlantConfig1(plantId: number, condition?: number): CardConfigRow | null {
    const row = plantRow(plantId);
    if (row) return row;
    const card = plantTool().getCfg(plantId, condition);
    return card ? fromSheet(card) : null;
  },

  getPlantConfig(plantId: number, condition?: number): CardConfigRow | null {
    return this.getPlantConfig1(plantId, condition) ?? this.getPlantConfig1(plantId);
  },

  getPlantSkillConfig(skillId: number): ServerSkillRow | null {
    return serverTables.allConfigData?.cardSkillConfig.find((row) => row.skillId === skillId) ?? null;
  },

  getPropsConfig(itemId: number): FightItemConfigRow | null {
    return serverTables.allConfigData?.fightItemConfig.find((row) => row.itemId === itemId) ?? null;
  },

  /** Returns the talent's text and the star if the talent begins or grows there, otherwise the text of the skill. */
  getPlantSkillInfo(plantId: number, star = 0): { skillInfo: string; talentVal: number | null } {
    const tool = plantTool();
    const talent = tool.getTalentInfoCfg(plantId);
    if (talent && [talent.lv1Start, talent.lv2Start, talent.lv3Start].includes(star)) {
      return { skillInfo: talent.talentInformation, talentVal: star };
    }
    const card = tool.getCfg(plantId);
    return { skillInfo: (card && tool.getSkillInfoCfg(card)?.Information) ?? '', talentVal: null };
  },

  getSkillUpState(plantId: number, level: number): SkillChange {
    if (level <= 1) return SkillChange.noLevelBefore;
    const tool = plantTool();
    const card = tool.getCfg(plantId);
    const skill = card && tool.getSkillInfoCfg(card);
    if (!skill) return SkillChange.none;
    const columns = (kind: 'Skill' | 'SupSkill') =>
      [level, level - 1].map((at) =>
        String(skill[`Lv${at as 2}${kind}`])
          .split('|')
          .map(Number),
      ) as [number[], number[]];
    const grows = ([now, before]: [number[], number[]]): boolean => now.some((value, i) => value > before[i]!);
    const [normal, asSuper] = [columns('Skill'), columns('SupSkill')];
    const hasOwnNumbers = normal[0].some((value, i) => value !== asSuper[0][i]);
    if (hasOwnNumbers && grows(asSuper)) return grows(normal) ? SkillChange.both : SkillChange.asSuper;
    return grows(normal) ? SkillChange.normal : SkillChange.none;
  },

  getPlantOrSkinName(plantId: number): string {
    return plantTool().getCfg(plantId)?.cardName ?? '';
  },

  /** The plant's icon, in the look that the player has chosen for it. */
  getPlantOrSkinIcon(plantId: number): string {
    return gg.gameMgr.getPlantPicPath2(plantId, EIconPic.plant_cardView, gg.userMgr.getCurrPlantSkin(plantId)) ?? '';
  },

  isLimitPlant(plantId: number): boolean {
    const row = this.getPlantConfig1(plantId);
    return !!row && isLimited(row);
  },
});

function fromSheet(card: CardLevelRow): CardConfigRow {
  const way = card.way ?? '';
  const strength = Object.fromEntries(STARS.map((level) => [`attackHp${level}`, card[`attackhp${level}`]]));
  return {
    ...(strength as unknown as PerLevel<'attackHp'>),
    id: card.cardID,
    name: card.cardName,
    type: card.cardType,
    rank: card.rank,
    quality: card.quality,
    way,
    wayArray: way.split('|').map(Number),
    choose: card.Choose,
  };
}

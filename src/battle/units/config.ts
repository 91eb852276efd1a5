import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import type { PlantTool, SkillEntry, TalentParam } from './PlantTool';
import { topic } from './topic';

/** What the tables say of the unit. */
export const config = topic({
  get name(): PlantName {
    return ActionPlant[this.plantType] as PlantName;
  },
  get tool(): PlantTool {
    return this.battle.world.tool;
  },
  getActionPlant(): ActionPlant {
    return this.plantType;
  },
  /** The kind whose skill it has: another one for a copying plant. */
  getCopyActionType(): ActionPlant {
    return this.plantType;
  },
  /** Which of its looks it wears; 0 for the first one. */
  get skin(): number {
    return this._platData.plantSkin;
  },
  getDriction(): boolean {
    return this.isLeft;
  },
  /** Whether the unit was summoned during this fight. */
  isClone(): boolean {
    return this._isClone;
  },
  getCfgInfo(): CardLevelRow {
    return this._selfCfgInfo;
  },
  /** Level of the card, 1 to 16; players see one star fewer. */
  get star(): number {
    return this._platData.cultivateLV;
  },

  /** All-round units count as every school, unless told otherwise. */
  isCategories(school: PlantCategories, almightyMatches = true): boolean {
    return this.plantCategories === school || (almightyMatches && this.plantCategories === PlantCategories.Almighty);
  },

  /** The skill's numbers at the unit's star. `isSuper` null stands for what the unit is now. */
  getSkillData(isSuper: boolean | null = null): SkillEntry {
    const entry = this.tool.getSkillTalentFixData(
      isSuper ?? this.isSuperPlant(),
      this._selfCfgInfo,
      this.star,
      this._skillData,
      this._superNumData,
    );
    const { skillBonus } = this;
    return skillBonus.length === 0 ? entry : entry.map((value, i) => value + (skillBonus[i] ?? 0));
  },
  /** A count whose meaning depends on the skill; `M` for short. */
  getConfigM(): number {
    return this.tool.getConfigM(this._selfCfgInfo, this.isSuperPlant(), this.star, this._superNumData);
  },
  get M(): number {
    return this.getConfigM();
  },
  getTalentParam(): TalentParam {
    return this.tool.getPlantLevelTalentParam(this.plantType, this.star);
  },
});

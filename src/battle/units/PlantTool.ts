import type { BattleTables, OwnCards } from '#src/battle/core/World';
import { ActionPlant, type PlantName, plantNameOf } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import type { CardLevelRow } from '#src/tables/rows/index';
import { MaxStar } from '#src/tables/rows/levels';
import type { SkinRow } from '#src/tables/server/index';
import type { Stats } from './records';
import { type SkillEntry, type TalentParam, UnitNumbers } from './UnitNumbers';

export type { PlantTalentKind, SkillEntry, TalentParam } from './UnitNumbers';

/** What the popup of a unit shows. */
export interface ShowInfo {
  cardname: string;
  categoriesName: string;
  skillInfo: string;
  rank: number;
  data: SkillEntry;
  lv: number;
  mValue: number;
}

/** Where the prefab of a unit lies, and in which modes it comes up. */
export interface UnitPlace {
  path: string;
  mode: readonly GAMEMODE[];
  name: PlantName;
}

const PRELOADED: readonly ActionPlant[] = [
  ActionPlant.apple,
  ActionPlant.mht,
  ActionPlant.rsg,
  ActionPlant.taozi,
  ActionPlant.danangua,
  ActionPlant.blockMG,
  ActionPlant.gtg,
  ActionPlant.zombie,
  ActionPlant.zombie3,
  ActionPlant.pitaya,
];
const WORLD_BOSSES: readonly ActionPlant[] = [
  ActionPlant.boss_GodOfWealth,
  ActionPlant.boss_GodOfWealth_GoldCoin,
  ActionPlant.boss_Nien,
];
const QUALITIES = ['普通', '普通', '稀有', '超稀有'];
/** Font sizes of a unit's labels, by the number of digits. */
const LABEL_SIZES = [32, 32, 32, 32, 28, 24, 20, 17, 15, 11, 10, 9, 8];
/** Among the numbers of a talent, this one says that a value stays as it is. */
const UNCHANGED = 99;

/** All that the tables say of a unit. */
export class PlantTool extends UnitNumbers {
  readonly MaxStar = MaxStar;

  constructor(
    tables: BattleTables,
    private readonly _own: Pick<OwnCards, 'level'> = { level: () => 0 },
  ) {
    super(tables);
  }

  /** The numbers of a unit's talent, at the star of the player's own card unless another one is given. */
  getPlantTalentParam(unitId: number, star = this._own.level(unitId)): TalentParam {
    return this.getPlantLevelTalentParam(unitId, star);
  }

  getPlantAttribute(unitId: number): Stats {
    const row = this.getCfg(unitId);
    return row ? this.getStrength(row, this._own.level(unitId) || 1) : { hp: 0, att: 0 };
  }

  getShowInfo(unit: number | CardLevelRow, isSuper: boolean, star: number, condition?: number): ShowInfo | null {
    const row = typeof unit === 'number' ? this.getCfg(unit, condition) : unit;
    if (!row) return null;
    return {
      cardname: row.cardName,
      categoriesName: this.getPlantCategoriesName(row.cardType).name,
      skillInfo: this.getSkillInfoCfg(row, condition)?.CardInformation ?? '',
      rank: row.rank,
      data: this.getSkillNomalData(row, isSuper, star, condition),
      lv: star,
      mValue: this.getConfigM(row, isSuper, star),
    };
  }

  getTalentAddAttribute(unitId: number, star: number): { addAttStr: string; addHpStr: string } {
    const { paramIntArr, talentLv, talentType } = this.getPlantLevelTalentParam(unitId, star);
    const [att = 0, hp = 0] = talentType === '8|1' && talentLv > 0 ? paramIntArr : [];
    const gain = (value: number): string => (value > 0 ? `+${value}` : '');
    return { addAttStr: gain(att), addHpStr: gain(hp) };
  }

  /** The text of a unit's talent with its numbers. A part in brackets is left out if its number changes nothing. */
  plantTalentShow(unitId: number, star: number): string {
    const { paramIntArr, talentInfo, talentLv } = this.getPlantLevelTalentParam(unitId, star);
    const text = talentInfo.includes('$') ? (talentInfo.split('$')[Math.max(0, talentLv - 1)] ?? '') : talentInfo;
    let next = 0;
    if (!text.includes('[')) return text.replaceAll('n', () => String(paramIntArr[next++] ?? ''));
    return text
      .split(/[[\]]/)
      .map((piece) => {
        if (!piece.includes('n')) return piece;
        const value = paramIntArr[next++] ?? 0;
        return value > 0 && value !== UNCHANGED ? piece.replace('n', String(value)) : '';
      })
      .join('');
  }

  getPlantCategoriesName(school: number): { gories: PlantCategories; name: string } {
    const gories = school in PlantCategoriesName ? (school as PlantCategories) : PlantCategories.Other;
    return { gories, name: PlantCategoriesName[gories]! };
  }
  isCategories({ cardType }: CardLevelRow, school: PlantCategories, almightyCounts: boolean): boolean {
    return cardType === school || (almightyCounts && cardType === PlantCategories.Almighty);
  }
  getQualityStr(quality: number): string {
    return QUALITIES[quality] ?? QUALITIES[0]!;
  }
  /** Which of the four pictures of stars the unit has, from 0; undefined at the highest star. */
  getStarIndex(star: number): number | undefined {
    return star <= 3 ? 0 : star <= 6 ? 1 : star <= 12 ? 2 : star < MaxStar ? 3 : undefined;
  }

  /** The difficulties of a boss, and some units of the tower, share a prefab. */
  getPlantIdInMode(unitId: number): UnitPlace {
    const name = plantNameOf(unitId) ?? 'strawberry';
    const place = (bundle: string, mode: readonly GAMEMODE[], prefab: string = name): UnitPlace => ({
      path: `${bundle}/prefabs/plants/${prefab}`,
      mode,
      name: prefab as PlantName,
    });
    if (PRELOADED.includes(unitId)) return place('resFirstLoadHalvex', [GAMEMODE.nomal]);
    if (WORLD_BOSSES.includes(unitId)) return place('resWorldBoss', [GAMEMODE.worldBoss]);
    if (name.startsWith('tower') && !name.startsWith('tower_help'))
      return place('resTowerGame', [GAMEMODE.tower], name.split('_')[0]);
    if (this.tables.boss(unitId))
      return place('resChanllenge', [GAMEMODE.dispatch, GAMEMODE.chanllenge], name.replace(/_(lunatic|hard)/g, ''));
    return place('resLaterLoad', [GAMEMODE.nomal]);
  }

  /** Both labels of a unit have the size of the longer one. */
  getPlantShowHpAttSize(hp: number, att: number): number {
    const digits = Math.max(String(hp).length, String(att).length);
    return LABEL_SIZES[Math.min(digits, LABEL_SIZES.length - 1)]!;
  }

  getPlantSkinAllCfg(cardId: number): readonly SkinRow[] {
    return this.tables.skins(cardId);
  }
  /** The skin that a unit wears at its star; 0 for its own look. */
  getPlantCulLvUseSkin(cardId: number, star: number): number {
    const worn = this.tables
      .skins(cardId)
      .findLast(({ lockStar, psdId }) => lockStar > 0 && lockStar < star && String(psdId) !== '-1');
    return worn?.id ?? 0;
  }
}

import type { BattleTables } from '#src/battle/core/World';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import type { CardLevelRow, CardSkillRow } from '#src/tables/rows/index';
import type { CardLevel } from '#src/tables/rows/levels';
import { noStats, type Stats } from './records';

/** The numbers of one star: one, or several in the order of the table. */
export type SkillEntry = readonly number[];

export interface PlantTalentKind {
  /** A `PlantTalentType`. */
  id: number;
  /** The whole text: kind, mode and positions joined by "|". */
  talentStr: string;
}

export interface TalentParam {
  paramIntArr: readonly number[];
  /** 0 while the unit's star is too low. */
  talentLv: number;
  talentType: string;
  talentInfo: string;
}

const MaxStar = 16;
const STARS = Array.from({ length: MaxStar }, (_, i) => (i + 1) as CardLevel);
const SELF_ADD = 8;
const SKILL_CHANGE = 15;

interface Parsed {
  normal: readonly SkillEntry[];
  super: readonly SkillEntry[];
}

/** Turns the id of a unit into what the tables say of it. */
export class PlantTool {
  readonly MaxStar = MaxStar;
  private readonly _parsed = new Map<CardSkillRow, Parsed>();

  constructor(readonly tables: BattleTables) {}

  getCfg(unitId: number, _condition?: number): CardLevelRow | undefined {
    return this.tables.card(unitId);
  }

  getSkillInfoCfg(row: CardLevelRow, _condition?: number): CardSkillRow | undefined {
    return this.tables.skill(row.skillID);
  }

  /** "5|" is one number; "," parts a number as "|" does. */
  _fixSkillStr(text: string | number): SkillEntry {
    const parts = String(text).split('|');
    if (parts.length === 2 && parts[1] === '') return [Number(parts[0])];
    return parts.flatMap((part) => part.split(',').map(Number));
  }

  /** By star. */
  fixSkillArr(row: CardLevelRow, condition?: number): readonly SkillEntry[] {
    return this._parse(row, condition).normal;
  }
  fixSupserNumArr(row: CardLevelRow, condition?: number): readonly SkillEntry[] {
    return this._parse(row, condition).super;
  }

  private _parse(row: CardLevelRow, condition?: number): Parsed {
    const skill = this.getSkillInfoCfg(row, condition);
    if (!skill) return { normal: [], super: [] };
    let parsed = this._parsed.get(skill);
    if (!parsed) {
      parsed = {
        normal: STARS.map((star) => this._fixSkillStr(skill[`Lv${star}Skill`])),
        super: STARS.map((star) => this._fixSkillStr(skill[`Lv${star}SupSkill`])),
      };
      this._parsed.set(skill, parsed);
    }
    return parsed;
  }

  /** The numbers of a star, with what the plant's talent changes in them. */
  getSkillTalentFixData(
    isSuper: boolean,
    row: CardLevelRow,
    star: number,
    normal = this.fixSkillArr(row),
    superNumbers = this.fixSupserNumArr(row),
    condition?: number,
  ): SkillEntry {
    const hasOwnSuper = isSuper && this.getSkillInfoCfg(row, condition)?.SuperType === 1;
    const entry = (hasOwnSuper ? superNumbers : normal)[star - 1] ?? [];
    const changes = this.getPlantTalentChangedParamN(row, star);
    return changes.size === 0 ? entry : entry.map((value, i) => changes.get(i) ?? value);
  }

  /** A count of the skill's own, mostly of targets. */
  getConfigM(row: CardLevelRow, isSuper: boolean, star: number, superNumbers = this.fixSupserNumArr(row)): number {
    if (this.getSkillInfoCfg(row)?.SuperType !== 2) return 0;
    const value = superNumbers[star - 1]?.[isSuper ? 1 : 0];
    if (!value) console.error('检查表是否配置正确', row.cardName);
    return this.getPlantTalentChangedParamM(row, star) ?? value ?? 0;
  }

  getPlantTalentParam(unitId: number, star: number): TalentParam {
    const row = this.getCfg(unitId);
    const talent = row && this.tables.talent(row.talentID);
    if (!talent || !star) return { paramIntArr: [], talentLv: 0, talentType: talent?.talent ?? '0', talentInfo: '' };
    const level = star - 1;
    const talentLv = level >= talent.lv3Start ? 3 : level >= talent.lv2Start ? 2 : level >= talent.lv1Start ? 1 : 0;
    const numbers = talent[`lv${(talentLv || 1) as 1 | 2 | 3}Talent`];
    return {
      paramIntArr: String(numbers || 0)
        .split('|')
        .map(Number),
      talentLv,
      talentType: talent.talent,
      talentInfo: talent.talentInformation,
    };
  }

  getPlantTalentKind(row: CardLevelRow): PlantTalentKind {
    const talentStr = this.tables.talent(row.talentID)?.talent ?? '0';
    return { id: Number(talentStr.split('|')[0]), talentStr };
  }

  /** Places in the skill's numbers, from 0, that the talent fills anew. */
  getPlantTalentChangedParamN(row: CardLevelRow, star: number): ReadonlyMap<number, number> {
    const { id, talentStr } = this.getPlantTalentKind(row);
    if (id !== SKILL_CHANGE) return NO_CHANGES;
    const [, mode, places = ''] = talentStr.split('|');
    const { paramIntArr, talentLv } = this.getPlantTalentParam(row.cardID, star);
    if (mode !== '1' || talentLv === 0) return NO_CHANGES;
    return new Map(places.split(',').map((place, i) => [Number(place) - 1, paramIntArr[i]!]));
  }

  getPlantTalentChangedParamM(row: CardLevelRow, star: number): number | null {
    const { id, talentStr } = this.getPlantTalentKind(row);
    if (id !== SKILL_CHANGE || talentStr.split('|')[1] !== '2') return null;
    const { paramIntArr, talentLv } = this.getPlantTalentParam(row.cardID, star);
    return talentLv > 0 ? paramIntArr[0]! : null;
  }

  /** What the plant's talent adds to it when it is made. */
  getPlantTalentSelfAdd(row: CardLevelRow, att: number, hp: number, star: number): Stats {
    const { id, talentStr } = this.getPlantTalentKind(row);
    const { paramIntArr, talentLv } = this.getPlantTalentParam(row.cardID, star);
    const [first = 0, second = 0] = paramIntArr;
    if (id !== SELF_ADD || talentLv === 0) return noStats();
    if (talentStr.split('|')[1] !== '2') return { att: first, hp: second };
    return { att: Math.ceil((hp * first) / 100), hp: Math.ceil((att * second) / 100) };
  }

  /** Of the card alone. */
  getStrength(row: CardLevelRow, star: number): Stats {
    const [att = 0, hp = 0] = (row[`attackhp${star as CardLevel}`] ?? '').split('|').map(Number);
    return { hp, att };
  }

  /** The skin that a unit wears at its star; 0 for its own look. */
  getPlantCulLvUseSkin(cardId: number, star: number): number {
    const worn = this.tables
      .skins(cardId)
      .findLast(({ lockStar, psdId }) => lockStar > 0 && lockStar < star && String(psdId) !== '-1');
    return worn?.id ?? 0;
  }

  getPlantCategoriesName(school: number): { gories: PlantCategories; name: string } {
    const gories = school in PlantCategoriesName ? (school as PlantCategories) : PlantCategories.Other;
    return { gories, name: PlantCategoriesName[gories]! };
  }
}

const NO_CHANGES: ReadonlyMap<number, number> = new Map();

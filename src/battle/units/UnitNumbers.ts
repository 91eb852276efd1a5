import type { BattleTables } from '#src/battle/core/World';
import { PlantTalentType } from '#src/enums/PlantTalentType';
import type { CardLevelRow, CardSkillRow, CardTalentRow } from '#src/tables/rows/index';
import { STARS } from '#src/tables/rows/levels';
import { bossCard, bossSkill } from './bossRows';
import { noStats, type Stats } from './records';

/** The numbers of a skill at one star, in the order of the table. */
export type SkillEntry = readonly number[];

export interface PlantTalentKind {
  id: PlantTalentType;
  /** The whole text: kind, mode and positions joined by "|". */
  talentStr: string;
}

export interface TalentParam {
  paramIntArr: readonly number[];
  /** The talent's level; 0 while the unit's star is too low. */
  talentLv: number;
  talentType: string;
  talentInfo: string;
}

interface Parsed {
  normal: readonly SkillEntry[];
  super: readonly SkillEntry[];
}

interface Boss {
  card: CardLevelRow;
  skill: CardSkillRow;
}

const NO_CHANGES: ReadonlyMap<number, number> = new Map();

/** The numbers of units, by id and star. Bosses have rows of the same form, some of them one for each `condition`. */
export class UnitNumbers {
  private readonly _parsed = new Map<CardSkillRow, Parsed>();
  private readonly _bosses = new Map<string, Boss>();

  constructor(readonly tables: BattleTables) {}

  getCfg(unitId: number, condition?: number): CardLevelRow | undefined {
    return this._boss(unitId, condition)?.card ?? this.tables.card(unitId);
  }

  getSkillInfoCfg(row: CardLevelRow, condition?: number): CardSkillRow | undefined {
    return this._boss(row.cardID, condition)?.skill ?? this.tables.skill(row.skillID);
  }

  private _boss(unitId: number, condition?: number): Boss | undefined {
    const row = unitId < 0 ? this.tables.boss(unitId) : undefined;
    if (!row) return unitId < 0 ? this.tables.tower(unitId) : undefined;
    const key = `${unitId}|${condition}`;
    let boss = this._bosses.get(key);
    if (!boss) this._bosses.set(key, (boss = { card: bossCard(row, condition), skill: bossSkill(row, condition) }));
    return boss;
  }

  /** Reads a cell's numbers: "5|" is one, "," separates them as "|" does, and a 0 or a word alone counts as none. */
  _fixSkillStr(text: string | number | undefined): SkillEntry {
    const parts = String(text ?? '').split('|');
    if (parts.length === 2 && parts[1] === '') parts.pop();
    const numbers = parts.flatMap((part) => part.split(',').map(Number));
    return numbers.length === 1 && !numbers[0] ? [] : numbers;
  }

  /** The numbers of a unit's skill, star by star. */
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

  /** The skill's numbers as the table has them. */
  getSkillNomalData(row: CardLevelRow, isSuper: boolean, star: number, condition?: number): SkillEntry {
    return this._entry(isSuper, row, star, this.fixSkillArr(row, condition), this.fixSupserNumArr(row, condition));
  }

  private _entry(
    isSuper: boolean,
    row: CardLevelRow,
    star: number,
    normal: readonly SkillEntry[],
    superNumbers: readonly SkillEntry[],
  ): SkillEntry {
    const hasOwnSuper = isSuper && this.getSkillInfoCfg(row)?.SuperType === 1;
    return (hasOwnSuper ? superNumbers : normal)[star - 1] ?? [];
  }

  /** The skill's numbers with the changes that the plant's talent makes. */
  getSkillTalentFixData(
    isSuper: boolean,
    row: CardLevelRow,
    star: number,
    normal = this.fixSkillArr(row),
    superNumbers = this.fixSupserNumArr(row),
  ): SkillEntry {
    const entry = this._entry(isSuper, row, star, normal, superNumbers);
    const changes = this.getPlantTalentChangedParamN(row, star);
    if (changes.size === 0) return entry;
    // A skill's only number becomes the talent's first, whatever places the talent names.
    if (entry.length === 1) return [...changes.values()].slice(0, 1);
    return entry.map((value, i) => changes.get(i) ?? value);
  }

  /** A count whose meaning depends on the skill, mostly the number of targets; written M in the texts of skills. */
  getConfigM(row: CardLevelRow, isSuper: boolean, star: number, superNumbers = this.fixSupserNumArr(row)): number {
    if (this.getSkillInfoCfg(row)?.SuperType !== 2) return 0;
    const value = superNumbers[star - 1]?.[isSuper ? 1 : 0];
    if (!value) console.error('检查表是否配置正确', row.cardName);
    return this.getPlantTalentChangedParamM(row, star) ?? value ?? 0;
  }

  getTalentInfoCfg(unitId: number): CardTalentRow | undefined {
    const row = this.getCfg(unitId);
    return row && this.tables.talent(row.talentID);
  }

  getPlantLevelTalentParam(unitId: number, star: number): TalentParam {
    const talent = this.getTalentInfoCfg(unitId);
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
    // Sheets may hold a kind that stands alone as a number.
    const talentStr = String(this.tables.talent(row.talentID)?.talent ?? 0);
    return { id: Number(talentStr.split('|')[0]), talentStr };
  }

  /** The numbers of the skill that the unit's talent replaces: the new values by their place, from 0. */
  getPlantTalentChangedParamN(row: CardLevelRow, star: number): ReadonlyMap<number, number> {
    if (!row.talentID) return NO_CHANGES;
    const { id, talentStr } = this.getPlantTalentKind(row);
    if (id !== PlantTalentType.paramChange) return NO_CHANGES;
    const [, mode, places = ''] = talentStr.split('|');
    const { paramIntArr, talentLv } = this.getPlantLevelTalentParam(row.cardID, star);
    if (mode !== '1' || talentLv === 0) return NO_CHANGES;
    return new Map(places.split(',').map((place, i) => [Number(place) - 1, paramIntArr[i]!]));
  }

  getPlantTalentChangedParamM(row: CardLevelRow, star: number): number | null {
    const { id, talentStr } = this.getPlantTalentKind(row);
    if (id !== PlantTalentType.paramChange || talentStr.split('|')[1] !== '2') return null;
    const { paramIntArr, talentLv } = this.getPlantLevelTalentParam(row.cardID, star);
    return talentLv > 0 ? paramIntArr[0]! : null;
  }

  /** The strength that the plant's talent adds when the plant is made. */
  getPlantTalentSelfAdd(row: CardLevelRow, att: number, hp: number, star: number): Stats {
    const { id, talentStr } = this.getPlantTalentKind(row);
    const { paramIntArr, talentLv } = this.getPlantLevelTalentParam(row.cardID, star);
    const [first = 0, second = 0] = paramIntArr;
    if (id !== PlantTalentType.selfAddBuff || talentLv === 0) return noStats();
    if (talentStr.split('|')[1] !== '2') return { att: first, hp: second };
    return { att: Math.ceil((hp * first) / 100), hp: Math.ceil((att * second) / 100) };
  }

  /** The strength that the card alone has at this star. */
  getStrength(row: CardLevelRow, star: number): Stats {
    const [att = 0, hp = 0] = (row[`attackhp${star as 1}`] ?? '').split('|').map((part) => Number(part) || 0);
    return { hp, att };
  }
}

import type { CardLevel, PerLevel } from './levels';

/** A plant. */
export interface CardLevelRow extends PerLevel<'attackhp'> {
  /** Unit id. */
  cardID: number;
  cardName: string;
  /** School. */
  cardType: number;
  /** Tier, 1 to 6. */
  rank: number;
  /** 1 ordinary, 2 rare, 3 super rare. */
  quality: number;
  /** Chance in the run's shop. */
  weight: number;
  lock: number;
  itemtype: number;
  skillID: number;
  /** 0 for none. */
  talentID: number;
  ascendLv: number;
  /** Ways to get it, joined by "|". */
  way: string;
  /** 1 when it may be offered for choosing. */
  Choose: number;
  DefaultValidCount: number;
}

type SkillNumbers = { [L in CardLevel as `Lv${L}Skill` | `Lv${L}SupSkill`]: string };

export interface CardSkillRow extends SkillNumbers {
  SkillID: number;
  Card: string;
  /** The long text of the info popup. */
  CardInformation: string;
  Information: string;
  SkillTime: number;
  /** 0: super units use the normal numbers; 1: their own; 2: the super columns hold a pair, normal and super. */
  SuperType: 0 | 1 | 2;
}

export interface CardTalentRow {
  talentID: number;
  talentName: string;
  /** Name of its picture; without one the id. */
  talentIcon?: number | string;
  /** Kind, mode and positions joined by "|". */
  talent: string;
  /** One piece a talent level, joined by "$"; "n" marks a number. */
  talentInformation: string;
  /** From which level on (counted from 0) the talent has its level 1, 2 and 3. */
  lv1Start: number;
  lv2Start: number;
  lv3Start: number;
  /** Numbers joined by "|". */
  lv1Talent: string;
  lv2Talent: string;
  lv3Talent: string;
}

/** What a plant brings to its school's synergy: once with `rank` 0, and again for each eaten copy by its tier. */
export interface CardEnergyRow extends PerLevel<'energy', number> {
  rank: number;
  quality: number;
}

/** A level of a school's synergy; the rows of a school stand in ascending order. */
export interface CardHelpRow {
  /** School. */
  CardTypr: number;
  lvHelp: number;
  HelpEnergy: number;
  /** Units needed. */
  Help: number;
  /** Attack and health for each unit, joined by "|". */
  AttackHp: string;
  HelpName: string;
  HelpInfo: string;
}

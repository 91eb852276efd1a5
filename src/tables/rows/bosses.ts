import type { CardSkillRow } from './plants';

/** Columns with a boss's values: 1 is the base, 2 to 7 count against a team of one school, 8 against a free choice. */
type BossColumn = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8;

/** Strength and skills of a challenge boss or world boss. */
export type BossSkillRow = {
  bossid: number;
  cardname: string;
  /** One description a skill, joined by "|"; "n" marks a number. */
  skillinfo: string;
  superNum1: number;
} & {
  /** Attack and health, joined by "|". */
  [C in BossColumn as `attackhp${C}`]: string;
} & {
  /** The numbers of a skill joined by "|", the skills by ",". */
  [C in BossColumn as `skillv${C}`]: string;
};

/** A level of the boss challenge. */
export interface LevelRobotRow {
  ID: number;
  /** Map page, from 1. */
  mapNum: number;
  /** 1 easy, 2 hard, 3 hell. */
  challenge: number;
  /** The main level that this one belongs to. */
  belong: number;
  /** The place of a main level on the map; for a side level two numbers joined by "|". */
  checkpoint: number | string;
  checkpointName: string;
  bossName: string;
  /** Unit id of the boss. */
  skill: number;
  /** The school that the team must be made of; 100 for any. */
  condition: number;
  /** First-clear rewards: kind, id and count joined by "|", entries by ";". */
  reward: string;
}

/** Main levels make up the road through a difficulty. Side levels stand beside one of them. */
export const isMainLevel = ({ checkpoint }: LevelRobotRow): boolean => !String(checkpoint).includes('|');

type BossSkillNames = { [N in 1 | 2 | 3 | 4 as `SkillName${N}`]: string };
type BossSkillIcons = { [N in 1 | 2 | 3 | 4 as `icon${N}`]: string };

export interface WorldBossRow extends BossSkillNames, BossSkillIcons {
  ID: number;
  /** Unit id. */
  cardid: number;
  /** The daily window, as in "12:00-14:00". */
  Bosstime: string;
  BossskillNum: number;
}

/** A plant that helps in the tower. */
export interface FightCardRow {
  /** Its unit id. */
  FightCard1: number;
  Card: string;
  FightCardSkill: number;
  /** The ordinary plant that it stands for. */
  SkillID: number;
}

export type FightCardSkillRow = CardSkillRow;

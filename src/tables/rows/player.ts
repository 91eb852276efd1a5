import type { TaskKind } from '#src/enums/TaskType';

export interface ItemRow {
  itemid: number;
  itemname: string;
  /** "#" marks the words to colour, "|" joins parts. */
  iteminfo: string;
}

export interface HeadBoxRow {
  boxID: number;
  boxName: string;
  /** How to get it. */
  text: string;
  /** The name of its animation; empty for none. */
  effect: string;
}

export interface HeadRow {
  id: number;
  name: string;
}

export interface EmojiClientRow {
  id: number;
  Name: string;
  Text: string;
  /** Icon. */
  EmojiName: string;
  SpineName: string;
  EmojiSound: string;
  /** Ways to get it, joined by "|". */
  EmojiSource: string;
  /** The ways to get it, in words. */
  Source: string;
}

/** When a robot shows an emoji. The lists are JSON texts; a 0 in them allows everything. */
export interface EmojiTriggerRow {
  id: number;
  /** 1 at a moment of the fight, 2 in reply to the player. */
  TriggerMode: number;
  TriggerTime: number;
  TriggerCondition1: string;
  TriggerCondition2: string;
  TriggerCondition3: number;
  TriggerCondition4: string;
  TriggerCondition5: number;
  TriggerCondition6: number;
  PetID: string;
  TriggerCondition7: number;
  NumberTriggers: number;
  /** Chance in percent. */
  NumberInterval: number;
  /** Emoji id. */
  Result: number;
}

export interface TaskStage {
  taskRequirement: number;
  rewardType: number;
  rewardNum: number;
}

export interface TaskRow {
  id: number;
  taskType: TaskKind;
  task: string;
  name: string;
  /** The first "n" becomes the requirement, "#" marks the words to colour. */
  taskContent: string;
  /** Liveness of a daily task. */
  exp: number;
  requirementAndReward: readonly TaskStage[];
}

export interface SegmentRow {
  /** Key. */
  Name: string;
  NameShow: string;
}

/** A rule text. */
export interface InformationRow {
  ID: number;
  Title: string;
  Text: string;
}

export interface LoadingTipsRow {
  Weight: number;
  Tips: string;
}

/** Rewards by final place. */
export interface SeasonRewardRow {
  ID: number;
  /** 1 for the rows that are listed. */
  Highest: number;
  /** A place, or the first and last one joined by "|". */
  SeasonRank: string;
  /** Item id and count joined by ";", entries by "|". */
  SeasonReward: string;
  WeekRank: string;
  FirstWeekReward: string;
}

/** A sheet that is delivered but that nothing reads yet. */
export interface UnreadRow {
  id: number;
}

import type { AscendTask } from '#src/enums/activityTasks';
import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, numeric, optional, orEmpty, stateMap } from '../fields';
import type { Area } from './Area';

/** What a star of the chosen plant brings: a free reward and a pack. */
export interface HeroRewardRow {
  rewardId: number;
  /** -1 for the pack that brings the plant itself. */
  needStar: number;
  rewardInfoBean: ServerReward;
  packageId: number;
  /** How often the pack can be bought. */
  num: number;
  /** The pack's price in tenths of its worth: 3 means that it costs 30 %. */
  discountRate: number;
}

/** A task for the chosen plant. The tasks of a group are done one after the other. */
export interface HeroTaskRow {
  id: number;
  type: AscendTask;
  groupId: number;
  groupOrder: number;
  condition: number;
  /** Hidden from players whose `xsHeroesRoadPlayerState` is above it. */
  newTask: number;
  /** "m" stands for the condition, "n" for the plant. Groups 7 to 9 have more letters, which the next columns fill. */
  intro: string;
  /** Fills the "x" in `intro`: a rarity. */
  conditionX?: number;
  /** Whether `conditionM` is a plant (1) or a school (2). Its name fills the "a" in `intro`. */
  conditionMType?: number;
  conditionM?: number;
  /** Fills the "b" in `intro`. */
  conditionN?: number;
  rewardInfoBeanList: readonly ServerReward[];
}

export interface HeroDrawRow {
  /** From 1: its place on the board. */
  id: number;
  rewardInfoBean: ServerReward;
  /** 2 for a prize that shines. */
  quality: number;
}

export interface GrowthPackRow {
  groupId: number;
  groupOrder: number;
}

export interface GrowthTaskRow extends GrowthPackRow {
  /** The letters "m", "n", "x" and "y" stand for the conditions. */
  intro: string;
  /** 1 when "m" is a plant, 2 for a school. */
  conditionMType: number;
  conditionM: number;
  conditionN: number;
  conditionX: number;
  conditionY: number;
}

const counts = numeric(map<number>());
/** Rows of the board. */
const prizes = numeric(list<number>());

/** The plant whose stars bring rewards, and the road of growth. */
export const activityOfUpStar = {
  'activityOfUpStar/getConfigV1': {
    gameIdIsNumber: true,
    reply: {
      dwActivityRewardConfig: orEmpty(list<HeroRewardRow>()),
      dwActivityTaskConfig: orEmpty(list<HeroTaskRow>()),
      dwActivityRechargeConfig: orEmpty(list<HeroDrawRow>()),
      courseOfGrowthPackageConfig: orEmpty(list<GrowthPackRow>()),
      courseOfGrowthTaskConfig: orEmpty(list<GrowthTaskRow>()),
    },
  },
  'activityOfUpStar/heroesRoadHomePageV1': {
    reply: {
      /** 0 before the player has chosen. */
      heroesRoadChooseCardId: orEmpty(numeric(number)),
      /** The plant's level when it was chosen; 0 when the player didn't have it. */
      heroesRoadChooseCardInitLevel: orEmpty(number),
      heroesRoadFreeRewardMap: orEmpty(counts),
      heroesRoadPayRewardMap: orEmpty(counts),
      heroesRoadTaskProgressMap: orEmpty(counts),
      /** By kind of task, how many of its rows were claimed. */
      heroesRoadTaskRewardStateMap: orEmpty(counts),
      heroesRoadDrawSelectPlantMap: orEmpty(counts),
      heroesRoadDrawGetIdSet: orEmpty(prizes),
      ancientCrystallization: orEmpty(number),
      heroesRoadRechargeEndTime: orEmpty(number),
      heroesRoadLuckDrawEndTime: orEmpty(number),
      xsHeroesRoadPlayerState: orEmpty(number),
      xsHeroesRoadChooseIndex: orEmpty(number),
    },
  },
  'activityOfUpStar/heroesRoadChooseCardV1': {
    once: true,
    body: { cardId: number },
    reply: { heroesRoadFreeRewardMap: orEmpty(counts), heroesRoadChooseCardInitLevel: orEmpty(number) },
  },
  'activityOfUpStar/getHeroesRoadFreeRewardV1': {
    once: true,
    body: { id: number, cardId: number },
    reply: { heroesRoadFreeRewardMap: counts, rewards: list<ServerReward>() },
  },
  'activityOfUpStar/getHeroesRoadTaskRewardV1': {
    once: true,
    body: { id: number },
    reply: {
      heroesRoadTaskProgressMap: optional(counts),
      heroesRoadTaskRewardStateMap: counts,
      rewards: list<ServerReward>(),
    },
  },
  'activityOfUpStar/addHeroesRoadProgressV1': {
    once: true,
    body: { typeId: number, num: number },
    reply: { heroesRoadTaskProgressMap: counts },
  },
  'activityOfUpStar/selectHeroesRoadDrawPlantV1': { once: true, body: { id: number, plantId: number } },
  'activityOfUpStar/heroesRoadDrawV1': {
    once: true,
    body: { drawCount: number },
    reply: { rewardIds: prizes, rewards: list<ServerReward>() },
  },

  // The road of growth
  'activityOfUpStar/growthRoadHomePageV1': {
    reply: {
      userGrowthRoadScore: number,
      growthTaskProgressMap: stateMap,
      growthRoadTaskRewardMap: counts,
      growthRoadScoreRewardMap: counts,
      growthRoadPackageRewardMap: counts,
    },
  },
  'activityOfUpStar/getGrowthTaskRewardV1': {
    once: true,
    body: { id: number },
    reply: { growthRoadTaskRewardMap: counts },
  },
  'activityOfUpStar/getGrowthScoreRewardV1': {
    once: true,
    body: { id: number, cardId: number },
    reply: { growthRoadScoreRewardMap: counts },
  },
} satisfies Area<'activityOfUpStar'>;

import type { EActivityTaskType, NewPlayerTaskType } from '#src/enums/activityTasks';
import type { GlobalSetting } from '#src/enums/GlobalSetting';
import type { ERewardTypes, RoadWay } from '#src/enums/rewards';
import type { RobotMode, UnlockKind } from '#src/enums/run';
import type { MAPGETWAY, MAPTOWAY } from '#src/enums/states';
import type { ServerReward } from '#src/framework/data/rewards';
import type { PassBookStep } from '#src/network/messages/requests/meleeBook';
import type { CardLevel, PerLevel } from '../rows';

/** A reward as goods carry it. */
export interface GoodsReward {
  itemType: ERewardTypes;
  itemId: number;
  itemNum: number;
}

export interface CardConfigRow extends PerLevel<'attackHp'> {
  /** Unit id. */
  id: number;
  name: string;
  /** School. */
  type: number;
  rank: number;
  /** 1 ordinary, 2 rare, 3 super rare. */
  quality: number;
  /** Ways to get it, joined by "|"; 10 marks a plant of the arena season. */
  way: string;
  wayArray: readonly number[];
  /** 1 when it may be offered for choosing. */
  choose: number;
}

/** The numbers of a skill, as the sheets have them too. */
export type ServerSkillRow = { skillId: number } & PerLevel<'lvSkill'> & PerLevel<'lvSuperSkill'>;

/** What it costs to raise a plant from each level to the next; -1 at the last level. */
export interface UpStarRow extends PerLevel<'lvUpCoin', number>, PerLevel<'lvUpCard', number> {
  id: number;
}

export interface ItemConfigRow {
  itemId: number;
  itemName: string;
  itemDesc: string;
  /** Colour of the frame, 1 to 3. */
  background: number;
  way: string;
}

export interface FightItemConfigRow {
  itemId: number;
  itemName: string;
  itemInfo: string;
  message: string;
  parameter: string;
  /** 0 when it is never offered for unlocking. */
  rank: number;
  itemType: number;
  /** 1 for diamonds, 2 for gold; below 0 the place that hands it out. */
  unlock: number;
  unlockNum: number;
}

export interface ShopConfigRow {
  goodsId: number;
  shopType: number;
  goodsName: string;
  name: string;
  goodsInfo: string;
  payNum: number;
  discount: number;
  /** How often the goods can be bought in a day; 0 for any number. */
  limit: number;
  /** How often a small pack, and a large one, can be bought in a round of the recharge activity. */
  limit1?: number;
  limit2?: number;
  /** For an event's goods: how often they can be bought in the whole event. */
  limit0?: number;
  reward: readonly GoodsReward[];
  dailyReward: readonly GoodsReward[];
}

export interface GiftPackRow {
  id: number;
  /** The first entry is the kind of pack. */
  type: readonly number[];
  groupId: number;
  /** Of a school pack: the style of team that it is for, 1 when it is the style's first choice, and its set of plants. */
  page1: number;
  page2: number;
  page3: number;
  intraClassId: number;
  name: string;
  goodsInfo: string;
  payNum: number;
  discount: number;
  reward1: readonly GoodsReward[];
  reward2: readonly GoodsReward[];
  reward3: readonly GoodsReward[];
  dailyReward1: readonly GoodsReward[];
  dailyReward2: readonly GoodsReward[];
  dailyReward3: readonly GoodsReward[];
}

export interface CustomizedRow {
  id: number;
  group: number;
  name: string;
  goodsInfo: string;
  payNum: number;
  /** Hours. */
  time: number;
  rewards: readonly GoodsReward[];
  ranks: readonly number[];
}

export interface TriggerPackRow {
  id: number;
  name: string;
  goodsInfo: string;
  /** The price shown, and the price charged. */
  price: number;
  payNum: number;
  rewardCardNum: number;
  rewardInfoBeans: readonly ServerReward[];
}

export interface ExpRow {
  /** Player level. */
  id: number;
  needExp: number;
}

export interface GlobalRow {
  id: GlobalSetting;
  globalNum?: number;
  globalLock?: string;
  /** The value at which a feature opens; -1 while it isn't available. */
  unlock?: number;
  unlockType?: UnlockKind;
  /** Text that tells the player that the feature is open. */
  unLockTip?: string;
  /** A price in stamina. */
  wayPoint?: number;
}

/** A task of the game club. */
export interface ClubTaskRow {
  id: number;
  taskContent: string;
  reward: readonly ServerReward[];
}

export interface DrawCardRow {
  id: number;
  name: string;
  /** Item id and amount paid for a draw. */
  cost: readonly [item: number, amount: number];
}

export interface PassStep {
  id: number;
  level: number;
  freeRewardInfo: ServerReward | null;
  payRewardInfo: ServerReward | null;
  /** Backgrounds of the two rewards; 1 is plain, and so is a missing one. */
  freeBgType?: number;
  payBgType?: number;
}

export interface MeleeBook {
  rewardsConfig: readonly PassBookStep[];
}

export interface GamePass {
  rewardsConfig: readonly PassStep[];
  /** Milliseconds; 0 without a season. */
  seasonEndTime: number;
}

export interface ScoreBandRow {
  season: number;
  level: number;
  levelaward: number;
  /** Division, 1 to 5. */
  scoreReward: number;
  /** 1 for the first band of a division. */
  whether: number;
  /** Goods id of a battle map; 0 for none. */
  mapId: number;
  rewards: readonly ServerReward[];
}

export interface PvpExchangeRow {
  id: number;
  rewardInfoBean: ServerReward;
  spendNum: number;
  dayNum: number;
  season: number;
}

export interface PvpChooseGiftRow {
  id: number;
  position: number;
  condition: number;
  rewardCardId: number;
}

/** A set of plants that make a good team. */
export interface CardCollectionRow {
  id: number;
  name: string;
  /** Style of team. */
  teamType: number;
  /** Place among the sets of its style, from 1. */
  itemRank: number;
  cardId: readonly number[];
  /** For each step, how many of the plants it takes, and the item that it gives. */
  nums: readonly number[];
  reward: readonly (readonly [item: number, count: number])[];
  /** Ids of the steps that take stars, in their order. */
  starReward: readonly number[];
}

export interface StarRewardRow {
  id: number;
  /** Stars that the plants of the set must have together, the first level of each not counted. */
  star: number;
  rewardInfoBeanList: readonly ServerReward[];
}

export interface SkinRow {
  id: number;
  /** Equals `id`: rewards name a skin by this number, and some of their readers look for it among the ids. */
  goodsId: number;
  cardId: number;
  name: string;
  info: string;
  lockStar: number;
  psdId: number;
  recharge: number;
  skinPower: string;
}

export interface LevelPackageRow {
  id: number;
  level: number;
  freeDiamonds: number;
  freeGold: number;
  payDiamond: number;
}

/** A day of the week of gifts for videos. */
export interface VideoDayRow {
  /** 1 to 7. */
  id: number;
  requireVideoNums: number;
  /** The kind of box, from 1; it decides the picture. */
  quality: number;
  /** What may be in it: item, least and most, joined by ",", entries by ";". */
  showTips: string;
}

/** A step of the ladder of watched videos. */
export interface VideoTotalRow {
  id: number;
  requireVideoNums: number;
  rewardInfoBean: ServerReward;
}

export interface NoticeRow {
  id: number;
  /** Each "n" is filled in, "#" separates the colours. */
  noticeInfo: string;
  colour: string;
  /** 1 with fireworks. */
  play: number;
}

/** A day of the sign-in. The fields with a "1" are those of the first time through the table. */
export interface SignInRow {
  /** The day's number in the table, from 1. */
  days: number | string;
  name: string;
  type: number;
  rewardInfoBeanList: readonly ServerReward[];
  /** Ends in the number of a picture; when `icon` is missing, the first reward is shown. */
  icon?: string;
  name1?: string;
  type1?: number | null;
  rewardInfoBeanList1?: readonly ServerReward[];
  icon1?: string;
}

/** A step of the trophy road. Rewards are texts like "1|2|300": kind, number, count; several are joined by ";". */
export interface PveScoreRow {
  id: number;
  /** Its place on the road. */
  level: number;
  /** Trophies that it takes. */
  levelAward: number;
  /** 1: a tier, drawn large, with which a part of the road begins. */
  whether: number;
  /** The tier's number. */
  scoreReward?: number;
  showReward?: string;
  way1?: RoadWay;
  showAdReward?: string;
  way2?: RoadWay;
  /** The reward that only players with the advanced guide get. */
  watchReward?: string;
  /** What buys the reward of way 3. */
  buyShopId?: number;
  /** Goods id of a battle map that comes with the tier. */
  mapId?: number;
  /** 1: trophies go back to this tier at a season's end. */
  isReset?: number;
}

/** Rewards of an adventure with this many victories. */
export interface PveRewardRow {
  id: number;
  victory: number;
  rewardInfoBeans: readonly ServerReward[];
}

export interface PveEndlessRow {
  id: number;
  goldNum: number;
  diamondsNum: number;
  orangeHeroNum: readonly (readonly [number, number])[];
  purpleHeroNum: readonly (readonly [number, number])[];
  blueHeroNum: readonly (readonly [number, number])[];
}

export interface OptionalRow {
  id: number;
  backGround: number;
  optionalRange: readonly number[];
}

export interface ProficientRow {
  id: number;
  proficientNum: number;
  rewardInfoBeans: readonly ServerReward[];
}

export interface WorldBossRankRow {
  minRank: number;
  maxRank: number;
  rewardInfoBeans: readonly ServerReward[];
}

export interface DfRewardRow {
  /** A place, two places joined by "|", or "0" for taking part. */
  rank: string;
  reward: readonly ServerReward[];
}

/** The average level of the plants in the player's row, counted from 0. */
export type AverageLevel = Exclude<CardLevel | 0, 16>;
type RobotLevels = { [A in AverageLevel as `stars${A}`]: string };
type RobotStrength = { [A in AverageLevel as `power${A}`]?: string };

/**
 * A lineup that stands in for a real opponent. Its units grow with the player's: `stars` are their levels, joined by
 * "|", and `power` is what each has beyond that, attack and health joined by ",".
 */
export interface RobotRow extends RobotLevels, RobotStrength {
  id: number;
  name: string;
  /** Number of the head picture. */
  icon: number;
  headBox: number;
  trophy: number;
  /** The round, from 1. */
  itemType: number;
  /** The player's first to seventh run; 0 for later ones. */
  match: number;
  mode: RobotMode;
  /** Team style of a themed lineup; 0 for none. */
  group: number;
  /** Address of the film shown after the fight; the lineup is then used as it stands. */
  video: string;
  /** Unit id and copies (the first one included) joined by ",", entries by "|". */
  team: string;
}

/** A reward for victories. The second track opens once the first one is through, and is paid for. */
export interface RaffleRow {
  id: number;
  type: number;
  /** Victories on its track. */
  num: number;
  rewardInfoBean: ServerReward;
}

export interface NewcomerTaskRow {
  /** From 1, in the order of the chain. */
  id: number;
  taskType: NewPlayerTaskType;
  /** A count, and after "|" what exactly is counted; or all plants that the player has to own. */
  requirement: string;
  /** Its first "n" stands for the count. */
  taskInfo: string;
  taskRewardList: readonly ServerReward[];
}

/** Plants that newcomers gather, and what all of them bring. */
export interface NewcomerStageRow {
  id: number;
  /** Unit ids, joined by "|". */
  strategy: string;
  /** Plants that the player gets by watching videos. */
  videoRewardList: readonly ServerReward[];
  finallyRewardList: readonly ServerReward[];
}

/** A task of a newcomer's first week. */
export interface SevenDayTaskRow {
  id: number;
  /** 1 to 7. */
  day: number;
  typeId: EActivityTaskType;
  requirement: number;
  /** "#" marks the words to colour. */
  taskContent: string;
  /** Points that it brings. */
  exp: number;
  rewards: readonly ServerReward[];
  /** Among tasks of the same state, those with a higher value stand above the others. */
  top: number;
  /** The rarity that the reward's cell shows. */
  quality?: number;
}

export interface SevenDayBoxRow {
  id: number;
  requireExp: number;
  rewards: readonly ServerReward[];
}

/** A ground for fights. */
export interface MapSkinRow {
  mapSkinId: number;
  mapSkinName: string;
  /** Where it is used. */
  way: MAPTOWAY;
  /** How it is earned. */
  getWay: MAPGETWAY;
  seasonId: number;
  goodsId: number;
}

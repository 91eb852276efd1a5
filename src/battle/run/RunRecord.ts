import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { RoundResult } from '#src/enums/RoundResult';
import type { Bonus } from '#src/player/record/RunSave';
import type { PastOpponent } from './opponents/Opponent';
import type { RoundReport } from './roundReports';

/** Of the cape in the shop: refreshes since it was last offered, and how many were eaten. */
export type CapeCounts = [refreshes: number, eaten: number];

/** What a run keeps while the game is closed, as it begins. Stored runs have the same names. */
export class RunRecord {
  roundData: RoundResult[] = [];
  /** The results when the last round was handed in. */
  tempRoundData: RoundResult[] = [];
  /** A fight is over, but the row hasn't heard yet that the next preparation begins. */
  isPreparationDue = false;
  /** Rounds that the game server hasn't heard of yet, the oldest first. */
  unreportedRounds: RoundReport[] = [];
  rightPreGetInfoArr: PastOpponent[] = [];
  /** The game that began the run. */
  version = '0.0.0';
  gameBeginTime = 0;

  // Help, by how often it was used

  addLifeTimes = 0;
  resurgence = 0;
  /** Sunshine kept for the next round. */
  saveYgNum = 0;
  /** The round in which that was paid for last; -1 for none. */
  savedYgRound = -1;
  /** Sunshine cards. */
  AllGetYgNum = 0;
  RoundGetYgNum = 0;
  /** 1 once a video has helped out in this round; below 0 before its shop opens. */
  freeBuyNum = 0;
  /** Free foods that skills have granted. */
  skillFreeNum = 0;
  freeRefreshShopCount = 0;
  isFreeWatchRight = false;
  /** Whom the player meets then is an easy one; -1 for none. */
  easyRound = -1;
  /** 1 once the perfect opening was taken. */
  isGetPerfect: 0 | 1 = 0;
  /** The peach for newcomers was given. */
  isRewardTaoZi = false;

  // This round's shop, for reports

  refreshShopCount = 0;
  buyCount = 0;
  saleCount = 0;
  mergeCount = 0;
  buyPropCount = 0;
  scoutCount = 0;

  /** The blessing cards' own records. */
  buffCardDataArr: BuffCardData[] = [];
  refreshPiFengOffData: CapeCounts = [99_999, 0];
  /** What skills have seen spent, by round. */
  costYgNum: Record<string, number> = {};
  worldBossBuffData: Bonus = { hp: 0, att: 0 };
  /** Which of the player's rows for the arena is being built; 0 in other modes. */
  lineupPlace = 0;
  /** The match of the arena that it belongs to; 0 in other modes. */
  matchId = 0;
}

/** The names of all that a run keeps. */
export const runFields = Object.keys(new RunRecord()) as readonly (keyof RunRecord)[];

import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { RoundResult } from '#src/enums/RoundResult';
import type { Bonus } from '#src/player/record/RunSave';
import type { PastOpponent } from './opponents/Opponent';
import type { RoundReport } from './roundReports';

/** For the cape, a food of the shop: refreshes since it was last offered, and how many were eaten. */
export type CapeCounts = [refreshes: number, eaten: number];

/** What a run keeps while the game is closed, with the values of a new run. Stored runs have the same names. */
export class RunRecord {
  roundData: RoundResult[] = [];
  /** `roundData` as it was when the last round was handed in. */
  tempRoundData: RoundResult[] = [];
  /** Set from the end of a fight until the event that begins the next preparation is over. */
  isPreparationDue = false;
  /** Rounds that the game server hasn't heard of yet, the oldest first. */
  unreportedRounds: RoundReport[] = [];
  rightPreGetInfoArr: PastOpponent[] = [];
  /** The version of the game that began the run. */
  version = '0.0.0';
  gameBeginTime = 0;

  // How often each kind of help was used

  addLifeTimes = 0;
  resurgence = 0;
  /** How often the player has kept sunshine for the next round. */
  saveYgNum = 0;
  /** The last round in which the player paid for keeping sunshine; -1 for none. */
  savedYgRound = -1;
  /** Sunshine was left as this round's fight began. A player who leaves the fight comes back to the shop without it. */
  hadSunshineLeft = false;
  /** Sunshine cards that were used: in the run, and in this round. */
  AllGetYgNum = 0;
  RoundGetYgNum = 0;
  /** 1 if players short of sunshine aren't offered help in this round any more; 0 or -1 while they are. */
  freeBuyNum = 0;
  /** Free foods that skills have granted. */
  skillFreeNum = 0;
  freeRefreshShopCount = 0;
  isFreeWatchRight = false;
  /** The scout has been sent to the next opponent. */
  isScouted = false;
  /** The round in which the player meets an easy opponent; -1 for none. */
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

  /** The stored data of the run's blessings. */
  buffCardDataArr: BuffCardData[] = [];
  refreshPiFengOffData: CapeCounts = [99_999, 0];
  /** Sunshine spent by round, as far as skills answer to it. */
  costYgNum: Record<string, number> = {};
  worldBossBuffData: Bonus = { hp: 0, att: 0 };
  /** Which of the player's rows for the arena is being built; 0 in other modes. */
  lineupPlace = 0;
  /** The match of the arena that the run belongs to; 0 in other modes. */
  matchId = 0;
}

/** The names of all that a run keeps. */
export const runFields = Object.keys(new RunRecord()) as readonly (keyof RunRecord)[];

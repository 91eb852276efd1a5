import type { MailRecord } from '#src/network/messages/requests/mail';
import type { I_UserServerData, PhysicalStrength } from '#src/player/record/ServerRecord';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { Rounds } from '../activities/index';
import type { LadderName } from '../ladders/table';
import type { Renting } from '../market/Renting';
import type { Missions } from '../missions/Mission';
import type { DividedMode } from '../standings/modes';
import type { Pass, PassName } from '../standings/passes';
import type { Standing } from '../standings/Standing';
import type { AdventureRun } from './AdventureRun';
import type { ArenaRecord } from './arena';
import type { ArenaShop } from './arenaShop';
import type { Contest } from './contest';
import type { Feats } from './feats';
import type { Market } from './market';
import type { Order } from './orders';
import type { Raffle } from './raffle';
import type { RandomShop } from './randomShop';
import type { Recommendation } from './recommended';
import type { SignIn } from './signIn';
import type { TowerRecord } from './tower';
import type { BossFights } from './worldBoss';

/** Rewards that the player has taken: stages by task, and what he has done for the day's box. */
export interface TakenTasks {
  daily: Record<string, number>;
  weekly: Record<string, number>;
  achievements: Record<string, number>;
  weekTime: number;
  liveness: number;
  isBoxTaken: boolean;
  /** Of the first week: its tasks and boxes, marked with 1. */
  sevenDays: Record<string, number>;
  sevenDayBoxes: Record<string, number>;
}

/** What only the server knows. */
export interface Secrets {
  sessionKey: string;
  activities: Rounds;
  /** By number. An earlier version kept of an open one only that it is. */
  orders: Record<string, Order | 'open' | 'delivered'>;
  /** How often each goods was bought: ever, today and in this ranked week. */
  bought: Record<string, number>;
  boughtToday: Record<string, number>;
  boughtThisWeek: Record<string, number>;
  /** When the player got each of his cards. */
  cardTimes: Record<string, number>;
  market: Market;
  /** Of the last week. */
  recommended: Recommendation[];
  randomShop: RandomShop;
  /** Taken rewards for levels, by row: "1". */
  levelRewards: Record<'free' | 'paid', Record<string, string>>;
  /** When the last daily gift for videos was taken. */
  videoGiftTime: number;
  /** When the daily values were last set back. */
  dailyTime: number;
  runes: OwnedRune[];
  /** `incrementId` of the newest one; none comes twice. */
  lastRune: number;
  /** The last adventure; null before the first. */
  run: AdventureRun | null;
  /** How good the rivals are whom adventures meet; see `nextRung`. */
  rung: number;
  /** Stamina that runs have cost before they brought anything. */
  paidAhead: number;
  /** Fights of all modes. */
  wonToday: number;
  /** Undefined until somebody asks. */
  feats?: Feats | null;
  /** Endless runs of today. */
  endlessRuns: number;
  tower: TowerRecord;
  /** Sunshine of the current run, by game mode. */
  sunshine: Record<string, number>;
  /** Boxes that aren't open yet, by item. */
  boxes: Record<string, number>;
  /** Plants that the player has got as a newcomer. */
  firstPlants: number[];
  tasks: TakenTasks;
  /** Where the player has scored: when that week or season ends. */
  ladders: Partial<Record<LadderName, number>>;
  contest: Contest;
  /** Where the player has struck the world's boss, until that window is settled. */
  bossFights: BossFights;
  /** When trophies are next set back. */
  seasonEnd: number;
  signIn: SignIn;
  /** When the ranked week ends. */
  weekEnd: number;
  /** The free pack of the ranked weeks was taken today. */
  hasDayPack: boolean;
  /** What was taken on the trophy road: by step, its ways. */
  road: Record<string, number[]>;
  /** In modes with divisions. */
  standings: Partial<Record<DividedMode, Standing>>;
  passes: Partial<Record<PassName, Pass>>;
  rankedTalents: RankedTalents;
  arenaShop: ArenaShop;
  arena: ArenaRecord;
  missions: Missions;
  renting: Renting;
  /** The oldest first. The last day of those that the player hasn't found yet isn't known. */
  mails: MailRecord[];
  /** `mailId` of the newest one; none comes twice. */
  lastMail: number;
  /** Null until it is first asked for. */
  raffle: Raffle | null;
  /** Finished adventures, as long as they are counted, and when the last of these ended. */
  firstRuns: { count: number; end: number };
  /** Gift codes that the player has used. */
  giftCodes: string[];
}

/** What the player brings into ranked rooms. */
export interface RankedTalents {
  /** Those that may be offered. */
  formation: number[];
  /** Before the next room, and how often videos have changed it. */
  offer: number[];
  rerolls: number;
  /** For the next room; 0 for none. */
  chosen: number;
}

/** The game server's record of a player. The login hands it to the client without the secrets. */
export interface Account extends I_UserServerData {
  secrets: Secrets;
  nick: string;
  avatar: string;
  /** Rewards taken for sets of plants, by set: the JSON text of the steps. */
  cardCollectionRewardMap: Record<string, string>;
  /** Lessons whose reward was taken, by their id. */
  noviceLevelRewardStateMap: Record<string, number>;
  cardCollectionStarRewardMap: Record<string, string>;
  /** Items for which the player chooses a plant: one of his own, or any, of each quality. */
  selfSelectExistedNormalItemNum: number;
  selfSelectAllNormalItemNum: number;
  selfSelectExistedRareItemNum: number;
  selfSelectAllRareItemNum: number;
  selfSelectExistedSuperRareItemNum: number;
  selfSelectAllSuperRareItemNum: number;
  /** What newcomers have taken: tasks, plants of a stage as JSON text, and the ends of stages. */
  newPlayerTaskBaseRewardMap: Record<string, number>;
  newPlayerTaskVideoRewardMap: Record<string, string>;
  newPlayerTaskFinallyRewardMap: Record<string, number>;
  /** The most floors that the player has won in an endless run. */
  endlessModeWinNum: number;
  /** Battle items that the player has unlocked. */
  fightItemIds: number[];
  /** Frames around the player's picture, and when those that don't stay are gone. */
  headBoxes: string[];
  headBoxEnds: Record<string, number>;
  physicalStrengthData: PhysicalStrength;
}

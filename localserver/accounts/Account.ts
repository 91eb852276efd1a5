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

/** Task rewards taken: the number of stages by task id, and the points collected for the day's box. */
export interface TakenTasks {
  daily: Record<string, number>;
  weekly: Record<string, number>;
  achievements: Record<string, number>;
  weekTime: number;
  liveness: number;
  isBoxTaken: boolean;
  /** Only for older accounts, which have a seven-day adventure: its tasks and boxes taken, marked with 1. */
  sevenDays: Record<string, number>;
  sevenDayBoxes: Record<string, number>;
}

/** The part of a player's record that isn't sent to the client as it is. */
export interface Secrets {
  sessionKey: string;
  activities: Rounds;
  /** By order number. Earlier versions stored an open order only as 'open'. */
  orders: Record<string, Order | 'open' | 'delivered'>;
  /** How often each goods was bought: ever, today and in this ranked week. */
  bought: Record<string, number>;
  boughtToday: Record<string, number>;
  boughtThisWeek: Record<string, number>;
  /** When the period bought last begins for each monthly or lifetime card, by the card's goods id. */
  cardTimes: Record<string, number>;
  market: Market;
  /** Plants that were recommended to the player within the last seven days. */
  recommended: Recommendation[];
  randomShop: RandomShop;
  /** Rewards taken for the player's levels: "1" by the id of the table row. */
  levelRewards: Record<'free' | 'paid', Record<string, string>>;
  /** When the last daily gift for videos was taken. */
  videoGiftTime: number;
  /** When the daily values were last reset. */
  dailyTime: number;
  runes: OwnedRune[];
  /** `incrementId` of the newest rune. Each number is used only once. */
  lastRune: number;
  /** The last adventure; null before the first. */
  run: AdventureRun | null;
  /** How strong the rivals are that the player meets in adventures; see `nextRung`. */
  rung: number;
  /**
   * Stamina that the player has paid for runs that haven't brought anything yet; below 0, what was taken for runs whose
   * payment hasn't arrived yet.
   */
  paidAhead: number;
  /** Fights won today in all modes, as the client reports them. */
  wonToday: number;
  /** Undefined until the first feat is counted; null if the player began before feats were counted. */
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
  /** The ladders on which the player has scored, and when the week or season of that score ends. */
  ladders: Partial<Record<LadderName, number>>;
  contest: Contest;
  /** The player's fights against the world boss in one window, until the rewards for that window have been sent. */
  bossFights: BossFights;
  /** When trophies are next reset. */
  seasonEnd: number;
  signIn: SignIn;
  /** When the ranked week ends. */
  weekEnd: number;
  /** The free pack of the ranked weeks was taken today. */
  hasDayPack: boolean;
  /** Rewards taken on the trophy road: by step, the ways (`RoadWay`) in which they were taken. */
  road: Record<string, number[]>;
  /** The player's standing in each mode with divisions. */
  standings: Partial<Record<DividedMode, Standing>>;
  passes: Partial<Record<PassName, Pass>>;
  rankedTalents: RankedTalents;
  arenaShop: ArenaShop;
  arena: ArenaRecord;
  missions: Missions;
  renting: Renting;
  /** The oldest first. Letters that the player hasn't seen yet have no `expiryTime`. */
  mails: MailRecord[];
  /** `mailId` of the newest mail. Each number is used only once. */
  lastMail: number;
  /** Null until the first change to it. */
  raffle: Raffle | null;
  /** Finished adventures, counted until the newcomer's week of gifts begins, and when the last of these ended. */
  firstRuns: { count: number; end: number };
  /** Gift codes that the player has used. */
  giftCodes: string[];
}

/** What the player brings into ranked rooms. */
export interface RankedTalents {
  /** Ids of the talents from which offers are drawn. */
  formation: number[];
  /** The talents offered before the next room, and how often videos have changed them. */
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
  /** For each set of plants, the steps whose reward was taken, as JSON text. */
  cardCollectionRewardMap: Record<string, string>;
  /** Lessons whose reward was taken, by their id. */
  noviceLevelRewardStateMap: Record<string, number>;
  cardCollectionStarRewardMap: Record<string, string>;
  /** Items for which the player chooses a plant: one that they own, or any, of each quality. */
  selfSelectExistedNormalItemNum: number;
  selfSelectAllNormalItemNum: number;
  selfSelectExistedRareItemNum: number;
  selfSelectAllRareItemNum: number;
  selfSelectExistedSuperRareItemNum: number;
  selfSelectAllSuperRareItemNum: number;
  /** Rewards taken as a newcomer: for tasks, for plants of a stage (ids as JSON text) and for whole stages. */
  newPlayerTaskBaseRewardMap: Record<string, number>;
  newPlayerTaskVideoRewardMap: Record<string, string>;
  newPlayerTaskFinallyRewardMap: Record<string, number>;
  /** The most floors that the player has won in an endless run. */
  endlessModeWinNum: number;
  /** Battle items that the player has unlocked. */
  fightItemIds: number[];
  /** Frames for the player's picture, and when the temporary ones expire. */
  headBoxes: string[];
  headBoxEnds: Record<string, number>;
  physicalStrengthData: PhysicalStrength;
}

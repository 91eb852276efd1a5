import { EAwardType } from './EAwardType';

/** The kind of run. The names are also the keys of the item limits per mode. */
export enum GAMEMODE {
  main = -1,
  nomal = 0,
  pvp = 1,
  forever = 2,
  worldBoss = 3,
  test = 4,
  teach = 5,
  tower = 6,
  peak_qualifier = 7,
  peak_finals = 8,
  peak_replay = 9,
  dispatch = 10,
  prepare1v1 = 11,
  battle1v1 = 12,
  battle1v1_replay = 13,
  chanllenge = 14,
}

/** How strong a robot is. */
export enum RobotMode {
  ordinary = 0,
  hard = 1,
  easy = 2,
}
/** The number of first runs that have robots of their own; all later runs share one set. */
export const OWN_ROBOTS = 7;

/** What a player has to collect before a feature opens. */
export enum UnlockKind {
  trophies = 1,
  level = 2,
  runs = 3,
}

/** Adventures and endless runs, which go on where an adventure has ended. */
export const ADVENTURES: readonly GAMEMODE[] = [GAMEMODE.nomal, GAMEMODE.forever];
export const isAdventure = (mode: GAMEMODE): boolean => ADVENTURES.includes(mode);

export const isReplayMode = (mode: GAMEMODE): boolean =>
  mode === GAMEMODE.peak_replay || mode === GAMEMODE.battle1v1_replay;

/** In these modes the shop offers from the start what it offers elsewhere in the last round. */
export const RICH_MODES: readonly GAMEMODE[] = [
  GAMEMODE.worldBoss,
  GAMEMODE.tower,
  GAMEMODE.prepare1v1,
  GAMEMODE.chanllenge,
];

/** The sunshine of a fresh run. */
export enum GAMEINITYGNUM {
  nomal = 9,
  chanllenge = 10,
  tower = 20,
}

/** Floors of a big level of the tower. */
export const FLOORS_PER_LEVEL = 10;

/** Wins that end a run. */
export enum NOMALMODE_WINNUM {
  new = 4, // during the player's first runs
  nomal = 10,
  forever = 50,
}
/** How many of a player's first runs are over with the fourth win. */
export const SHORT_RUNS = 3;
/** How many of the first runs can't be lost. */
export const SAFE_RUNS = 5;

/** The items that help in a run, by what they do there. */
export const RunItem = {
  addLife: EAwardType.MEDICAL,
  revive: EAwardType.PACKET,
  addSunshine: EAwardType.SUNCARD,
  keepSunshine: EAwardType.PERFECTSTART,
  skipVideo: EAwardType.ADFREE,
} as const;

/** Runs that a player must have finished before victories count for the raffle, and before the week of gifts begins. */
export const RUNS_BEFORE_RAFFLE = 3;
export const RUNS_BEFORE_WEEK = 6;

/** Difficulty of the boss challenge. */
export enum CHALLENGEMODE {
  easy = 0,
  hard = 1,
  lunatic = 2,
}
/** The round of an adventure whose shop the boss challenge has throughout. */
export const BOSS_SHOP_ROUND = 9;

/** Why sunshine changed; sent to the server. */
export enum SUNCHANGE_CHANNEL {
  resetRoundSun = 0, // sets the amount instead of changing it
  refreshShop = 1,
  buyPlant = 2,
  buyShopFood = 3,
  sellPlant = 4,
  plantSkill = 5,
  plantTalentSkill = 6,
  bossSkill = 7,
  pveBuff = 8,
  enterGame = 9,
  video = 10,
  pvePerfect = 11,
  pvpTalent = 12,
  battle1v1Talent = 13,
}

/** Sunshine in the reports of a run: whether it was gained or spent, and how. */
export enum SunshineFlow {
  gained = 1,
  spent = 2,
}
export enum GainedBy {
  sale = 0,
  skill = 1,
  card = 2,
  video = 3,
}
export enum SpentOn {
  refresh = 0,
  plant = 1,
  food = 2,
}

/** The counters of watched videos. */
export enum EVideoScene {
  all = 0,
  WatchMovie = 1,
}

/** The features that the player unlocks on the way. */
export enum ProStuck {
  LuanDouGame = 0,
  Dispatch = 1,
  LuanDouBook = 2,
  MONTCH_CARD = 3,
  World_Boss = 4,
  Level_Pack = 5,
  PVP = 6,
  TestGame = 7,
  MainLottery = 8,
  RechargeActivity = 9,
  TeachLv = 10,
  LimitActivity = 11,
  Rune = 12,
  Tower = 13,
  MeleeRank = 14,
  RisingStar = 15,
  RuneActivity = 16,
  DungeonChallenge = 17,
  SecretTreasure = 18,
  PeakGame = 19,
  BattleSolo = 20,
  ChallengeBoss = 21,
  TeamEditor = 22,
}

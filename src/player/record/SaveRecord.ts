import type { RoundBonuses, Row, RunSave, UnitSave } from './RunSave';

type Numbers = Record<string, number>;

/** For how many runs something holds, and from which run on. */
export interface RunWindow {
  getRound: number;
  offRound: number;
}

export type RunWindows = Record<string, RunWindow>;

/** A missing field of a stored record is not filled in: the team readers know what it stands for. */
export interface TeamEditorData {
  team1isLock?: boolean;
  team2isLock?: boolean;
  team3isLock?: boolean;
  team4isLock?: boolean;
  team5isLock?: boolean;
  team6isLock?: boolean;
  team1Data?: number[];
  team2Data?: number[];
  team3Data?: number[];
  team4Data?: number[];
  team5Data?: number[];
  team6Data?: number[];
  /** By team number, from 1. */
  teamNameArray?: string[];
  teamTryUseData?: number[];
  teamChallengeBossData?: number[];
  currTeamIndex?: number;
  currTeamIndexPvp?: number;
  currTeamIndexForever?: number;
  currTeamIndexWorldBoss?: number;
  currTeamIndexTower?: number;
  currTeamIndexPeak?: number;
  currTeamindexPeakFinals?: number;
  currTeamindexGame1v1?: number;
  currTeamindexChanllengeBoss?: number;
  currTeam?: unknown[];
  isEntered?: boolean;
  watchVideoNum?: number;
  /** The school on trial for which the try-use team was built; null for none yet. */
  currTryUseType?: number | null;
}

export interface TaskProgress {
  /** Stages whose reward was taken. */
  rewardNum: number;
  /** 1 once there is nothing more to take. */
  state: number;
  taskProgress: number;
}

export interface TaskDataType {
  dailyTime?: number;
  dailyData?: Record<string, TaskProgress>;
  /** Today's liveness, and 1 once its box was taken. */
  dailyActive?: number;
  dailyActiveReward?: number;
  weekTime?: number;
  weekData?: Record<string, TaskProgress>;
  achievementData?: Record<string, TaskProgress>;
  /** The last stage that was announced, by achievement. */
  achievementShowTip?: Record<string, number>;
}

/** Progress in one task of an activity. */
export interface ActivityProgress {
  completeNum: number;
  requirement: number;
  receiveNum: number;
}

/**
 * What the client itself keeps of a player. The cloud stores it whole. Times are milliseconds of the game's clock, 0 for
 * never.
 */
export interface SaveRecord {
  /** The game version that made the record. It never changes, and so tells with which version the player began. */
  dVer: string;
  userinfo: { headIcon: string; name: string } | null;
  /** The boss challenge starts afresh when it is next opened. */
  isClearData: boolean;

  /** Ids of the tutorials done. */
  guide: number[];
  /** Step of the first tutorial; -1 once it is done. */
  guideStepN: number;
  teachSuccessLvs: number[];
  teachChallengeNum: Numbers;
  isPvpGuideOver: boolean;

  /** The level up to which the player was congratulated; 0 in older records. */
  celebratedLevel: number;
  score: number;
  totalGetGold: number;
  totalConsumeDiamond: number;
  /** Adventure and endless runs finished. */
  roundAllNum: number;
  enterN: number;
  allPvpMatchNum: number;
  invitePlayers: number;
  videoAward_videoCount: number;
  totalVideoCount: number;

  /** Shares given today in place of a video; -1 before the first day. */
  noVideoShareCount: number;
  worldBoss_DailyChallengeTimes: number;
  dailyUseAdCard: number;
  dailyUpdateTime: number;
  dailyVideoFailToDiamondNum: { num: number; time: number };
  loginTaskTime: number;

  gameData: RunSave | null;
  gameData_pvp: RunSave | null;
  gameDataWorldBoss: RunSave | null;
  gameData_tower: RunSave | null;
  gameData_peakQualifier: RunSave | null;
  gameData_peakFinals: RunSave | null;
  gameData_prepare1v1: RunSave | null;
  gameData_1v1Battle: RunSave | null;
  gameData_challengeBoss: RunSave | null;
  /** The player's row at the end of each round of the current run. */
  roundData: Row[];
  otherData: RoundBonuses[];
  allRoundData: unknown[];
  tenWin_teamArr: UnitSave[];
  forever_teamArr: UnitSave[];
  isSelecBuffCard: boolean;
  buffCardArr: number[];
  /** The blessings on offer have taken the place of the first ones: the player can't exchange them again. */
  isBuffCardRedrawn: boolean;
  refreshShop_count: number;
  refreshShopCountForBigRound_shangshangqian: number;
  continuousWinCount_damanguan: number;
  timePlantCards: RunWindows;
  buyGuoRefreshOff: RunWindows;
  buyTeamRefreshOff: RunWindows;
  rechargeOffRound: number;
  currUsedMap: number;
  currPvpUsedMap: number;

  teamEditor: TeamEditorData;

  buffCardUnlock: number[];
  taskData: TaskDataType;
  ActivityTaskData: Record<string, Record<string, ActivityProgress>>;
  sevenActiveBeginTime: number;
  newPlayerTaskData: { genreId?: number; currIndex?: number; completeNum?: number };
  newPlayerTaskDataNew: { genreId?: number; completeNum?: number; taskId?: number };
  maxWinProgRound1: number;
  maxWinProgRound2: number;

  worldBoss_ChallengeTimes: number;
  worldBoss_ChallengeLastTime: number;
  worldBoss_tips: number;
  worldBoss_TenRoundHarm: number;
  towerFloorChallengeNum: number;
  attendPeakBattleTime: number;
  playpreconcentrationTime: number;
  /** When a match of two was last told of the player's row, from whichever device. */
  duelReportTime: number;
  chooseMatchTeamIndex: number;
  lastGetDiamondTime: number;
  sevenDaysAward_lastGotTimes: number;
  sevenDaysAward_lastRedPointTimes: number;
  /** Plant id to skin id; 0 is the plain look. */
  currPlantSkin: Numbers;
  exportData: string;
  feadBackOrderCreateNum: number;
  feadBackChatNumMap: Numbers;
  feadBackTime: number;
}

function makeTeamEditor(): TeamEditorData {
  return {
    team1isLock: false,
    team2isLock: true,
    team3isLock: true,
    team4isLock: true,
    team5isLock: true,
    team6isLock: true,
    team1Data: [],
    team2Data: [],
    team3Data: [],
    team4Data: [],
    team5Data: [],
    team6Data: [],
    teamNameArray: [],
    teamTryUseData: [],
    teamChallengeBossData: [],
    currTeamIndex: 1,
    currTeamIndexPvp: 1,
    currTeamIndexForever: 1,
    currTeamIndexWorldBoss: 1,
    currTeamIndexTower: 1,
    currTeamIndexPeak: 1,
    currTeamindexPeakFinals: 1,
    currTeamindexGame1v1: 1,
    currTeamindexChanllengeBoss: 1,
    currTeam: [],
    isEntered: false,
    watchVideoNum: 0,
    currTryUseType: null,
  };
}

/** A new player's record. */
export function makeSaveRecord(version: string): SaveRecord {
  return {
    dVer: version,
    userinfo: null,
    isClearData: false,
    guide: [],
    guideStepN: 0,
    teachSuccessLvs: [],
    teachChallengeNum: {},
    isPvpGuideOver: false,
    celebratedLevel: 0,
    score: 0,
    totalGetGold: 0,
    totalConsumeDiamond: 0,
    roundAllNum: 0,
    enterN: 0,
    allPvpMatchNum: 0,
    invitePlayers: 0,
    videoAward_videoCount: 0,
    totalVideoCount: 0,
    noVideoShareCount: -1,
    worldBoss_DailyChallengeTimes: 0,
    dailyUseAdCard: 0,
    dailyUpdateTime: 0,
    dailyVideoFailToDiamondNum: { num: 0, time: 0 },
    loginTaskTime: 0,
    gameData: null,
    gameData_pvp: null,
    gameDataWorldBoss: null,
    gameData_tower: null,
    gameData_peakQualifier: null,
    gameData_peakFinals: null,
    gameData_prepare1v1: null,
    gameData_1v1Battle: null,
    gameData_challengeBoss: null,
    roundData: [],
    otherData: [],
    allRoundData: [],
    tenWin_teamArr: [],
    forever_teamArr: [],
    isSelecBuffCard: false,
    buffCardArr: [],
    isBuffCardRedrawn: false,
    refreshShop_count: 0,
    refreshShopCountForBigRound_shangshangqian: 0,
    continuousWinCount_damanguan: 0,
    timePlantCards: {},
    buyGuoRefreshOff: {},
    buyTeamRefreshOff: {},
    rechargeOffRound: 0,
    currUsedMap: 1,
    currPvpUsedMap: 101,
    teamEditor: makeTeamEditor(),
    buffCardUnlock: [],
    taskData: {
      dailyTime: 0,
      dailyData: {},
      dailyActive: 0,
      dailyActiveReward: 0,
      weekTime: 0,
      weekData: {},
      achievementData: {},
      achievementShowTip: {},
    },
    ActivityTaskData: {},
    sevenActiveBeginTime: 0,
    newPlayerTaskData: { genreId: 0, currIndex: 0, completeNum: 0 },
    newPlayerTaskDataNew: { genreId: 0, completeNum: 0, taskId: 0 },
    maxWinProgRound1: 0,
    maxWinProgRound2: 0,
    worldBoss_ChallengeTimes: 0,
    worldBoss_ChallengeLastTime: 0,
    worldBoss_tips: 0,
    worldBoss_TenRoundHarm: 0,
    towerFloorChallengeNum: 0,
    attendPeakBattleTime: 0,
    playpreconcentrationTime: 0,
    duelReportTime: 0,
    chooseMatchTeamIndex: 1,
    lastGetDiamondTime: 0,
    sevenDaysAward_lastGotTimes: 0,
    sevenDaysAward_lastRedPointTimes: 0,
    currPlantSkin: {},
    exportData: '',
    feadBackOrderCreateNum: 0,
    feadBackChatNumMap: {},
    feadBackTime: 0,
  };
}

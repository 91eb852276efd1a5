import type { Bonus, RunSave } from './record/RunSave';
import type { PlantRecord } from './record/ServerRecord';

/** The kinds of seven-day task that the record itself counts. */
export enum ActivityTask {
  totalGetGold = 11,
  totalConsumeDiamond = 12,
  consumptionTl = 20,
  newPlayerTeach = 23,
}

export enum AscendTask {
  tenWin = 1,
  fiftyWin = 3,
}

/** A unit of the player's board, as far as reports describe it. */
export interface BoardUnit {
  getActionPlant(): number;
  getCfgInfo(): { cardname: string; rank: number; quality: number; cardtype: number };
  getPlatData(): { plantSkin: number; basicData: Bonus };
  getAtt(): number;
  getHp(): number;
  getAllEatNum(): number;
  isSuperPlant(): boolean;
  getSkillData(call: null): unknown;
}

/** The real player whose lineup was fought. */
export interface MatchedOpponent {
  roundsIndex: number;
  userId: string;
  userSectionData: unknown;
}

export type Report = Record<string, unknown>;

/**
 * What the player's record asks of the game above it. Each owner puts itself in when it is built; until then the empty
 * answer comes at once.
 */
export interface Neighbours {
  /** The run in progress. */
  run: {
    /** The preparation is open, and its row may be kept. */
    getIsOnBeiZhan(): boolean;
    /** A new record of the run at every call. */
    getGameSaveData(): RunSave;
    resetTempToCurrentRound(): void;
    getRightPlayerData(): unknown;
    setRightPlayerData(opponent: null): void;
    /** Remembers an opponent that was met. */
    pushRightPlayerDataArr(opponent: unknown): void;
    /** The scouted opponent. */
    setRightPreGetInfo(opponent: null): void;
    getMatchRighInfo(): MatchedOpponent | null;
    /** Sunshine cards used in this round. */
    RoundGetYgNum: number;
    getAddShopGhostDataMap(isLeft: boolean): Record<string, Bonus>;
    /** Rounds won, on from ten in the endless mode. */
    gettRoundSNum(): number;
    getAllPlants(): (BoardUnit | null)[];
    /** Copies that a merge takes. */
    lvToNeedEatNum(eaten: number, rank: number): number;
    getTDData(): Report;
    setTDData(report: Report): void;
    getPrevFormationInfo(): unknown;
    setPrevFormationInfo(formation: Report[]): void;
    getMeleeRoundCheckout(): Report | null;
    setMeleeRoundCheckout(value: null, name: null): void;
    /** Levels that the player gained, for the level package. */
    addLvUpNum(levels: number): void;
  };
  buffCards: {
    initUnlockBuffCard(): void;
    checkBuffCardValidGameMode(): boolean;
  };
  pvp: {
    readonly pvpPlayerData: { emojiSet: string[] } | null;
    editor_isTryPlant(plantId: number, own: PlantRecord | null): boolean;
    editor_getTryUseStarLevel(): number;
  };
  challengeBoss: {
    plantIsBorrow(plantId: number): boolean;
    getBorrowPlantStarLevel(plantId: number): number;
    /** Tells the server of a level that was passed. */
    updateChallengeBossDataToServer(level: { configId: number }, done: () => void): void;
  };
  challengeBossBook: {
    readonly challengeBossBookHomeData: { bossChallengeStarNum: number } | null;
    updateReceivedState(): void;
  };
  cultivate: {
    /** Battle items that the player owns. */
    fightItemIds: number[];
    addNewPlant(plantId: number): void;
  };
  teamEditor: {
    /** Offers the plant for the place of a weaker one. */
    addNewPlantReplaceTip(plantId: number): void;
  };
  talents: {
    addUnlockTalent(id: number): void;
  };
  activityTasks: {
    completeTask(type: ActivityTask, amount?: number): void;
  };
  sevenDayGift: {
    completeTask(type: ActivityTask): void;
  };
  plantAscend: {
    addIntegral(crystals: number): void;
    getIntegral(): number;
    getActivityChoosePlant(): number;
    completeTask(type: AscendTask): void;
  };
  recharge: {
    readonly rechargeTaskActivityData: { score?: number } | null;
    addLimitScore(score: number): void;
  };
  newYear: {
    addUserRedLantern(lanterns: number): void;
  };
  optionalCompensation: {
    getHomePage(): void;
  };
  /** Packs of a school that are still on sale. */
  genrePacks: {
    isCanBuyGenrePackById(packId: number): boolean;
    getTeamPackPayID(): readonly number[];
  };
}

const noRun = (): RunSave => ({ plantLeftData: [], plantRightData: null, roundData: [], lifeNum: 0 });

export const neighbours: Neighbours = {
  run: {
    getIsOnBeiZhan: () => false,
    getGameSaveData: noRun,
    resetTempToCurrentRound() {},
    getRightPlayerData: () => null,
    setRightPlayerData() {},
    pushRightPlayerDataArr() {},
    setRightPreGetInfo() {},
    getMatchRighInfo: () => null,
    RoundGetYgNum: 0,
    getAddShopGhostDataMap: () => ({}),
    gettRoundSNum: () => 0,
    getAllPlants: () => [],
    lvToNeedEatNum: () => 0,
    getTDData: () => ({}),
    setTDData() {},
    getPrevFormationInfo: () => null,
    setPrevFormationInfo() {},
    getMeleeRoundCheckout: () => null,
    setMeleeRoundCheckout() {},
    addLvUpNum() {},
  },
  buffCards: { initUnlockBuffCard() {}, checkBuffCardValidGameMode: () => false },
  pvp: { pvpPlayerData: null, editor_isTryPlant: () => false, editor_getTryUseStarLevel: () => 0 },
  challengeBoss: {
    plantIsBorrow: () => false,
    getBorrowPlantStarLevel: () => 0,
    updateChallengeBossDataToServer() {},
  },
  challengeBossBook: { challengeBossBookHomeData: null, updateReceivedState() {} },
  cultivate: { fightItemIds: [], addNewPlant() {} },
  teamEditor: { addNewPlantReplaceTip() {} },
  talents: { addUnlockTalent() {} },
  activityTasks: { completeTask() {} },
  sevenDayGift: { completeTask() {} },
  plantAscend: { addIntegral() {}, getIntegral: () => 0, getActivityChoosePlant: () => 0, completeTask() {} },
  recharge: { rechargeTaskActivityData: null, addLimitScore() {} },
  newYear: { addUserRedLantern() {} },
  optionalCompensation: { getHomePage() {} },
  genrePacks: { isCanBuyGenrePackById: () => false, getTeamPackPayID: () => [] },
};

import type { Bonus, RunSave } from '#src/player/record/RunSave';

/** A unit of the player's board, as far as reports describe it. */
export interface BoardUnit {
  getActionPlant(): number;
  /** Summoned during a fight. */
  isClone(): boolean;
  /** Parasitic grasses that have joined it. */
  readonly parasiticTimes: number;
  getCfgInfo(): { cardName: string; rank: number; quality: number; cardType: number };
  getPlatData(): { plantSkin: number; basicData: Bonus };
  getAtt(): number;
  getHp(): number;
  getAllEatNum(): number;
  isSuperPlant(): boolean;
  getSkillData(call: null): unknown;
}

/** Somebody whose lineup a server hands out. */
export interface Opponent {
  avatar?: string;
  name?: string;
}

/** The board of the run, and who stands on it. */
interface Board {
  /** The preparation is open, and its row may be kept. */
  getIsOnBeiZhan(): boolean;
  /** The player's row. */
  getAllPlants(): readonly (BoardUnit | null)[];
  /** What ghosts in the player's shop are stronger by, by the unit that gives it. */
  readonly left: { readonly shopGhostAddDataMap: Readonly<Record<string, Bonus>> };
}

/** The real player whose lineup was fought. */
export interface MatchedOpponent {
  roundsIndex: number;
  userId: string;
  userSectionData: readonly unknown[];
}

export type Report = Record<string, unknown>;

/** The run in progress. */
export class Run {
  /** Sunshine cards used in this round. */
  RoundGetYgNum = 0;
  readonly battle: Board = {
    getIsOnBeiZhan: () => false,
    getAllPlants: () => [],
    left: { shopGhostAddDataMap: {} },
  };

  /** A new record of the run at every call. */
  getGameSaveData(): RunSave {
    return { plantLeftData: [], plantRightData: null, roundData: [], lifeNum: 0 };
  }
  resetTempToCurrentRound(): void {}
  /** Carries out at once what the player has paid for in a preparation, and stores it. */
  finishPreparation(): void {}
  /** Rounds won, on from ten in the endless mode. */
  gettRoundSNum(): number {
    return 0;
  }
  /** Levels that the player gained, for the level package. */
  addLvUpNum(_levels: number): void {}

  // The opponent

  getRightPlayerData(): unknown {
    return null;
  }
  setRightPlayerData(_opponent: null): void {}
  /** Remembers an opponent that was met. */
  pushRightPlayerDataArr(_opponent: unknown): void {}
  /** The scouted opponent. */
  setRightPreGetInfo(_opponent: null): void {}
  getMatchRighInfo(): MatchedOpponent | null {
    return null;
  }

  /** Copies that a merge takes. */
  lvToNeedEatNum(_eaten: number, _rank: number): number {
    return 0;
  }

  // Reports

  /** Tells the analytics who the player is, from now on with every report. */
  registTDReport(): void {}
  getTDData(): Report {
    return {};
  }
  setTDData(_report: Report): void {}
  getPrevFormationInfo(): unknown {
    return null;
  }
  setPrevFormationInfo(_formation: Report[]): void {}
  getMeleeRoundCheckout(): Report | null {
    return null;
  }
  setMeleeRoundCheckout(_value: null, _name: null): void {}
}

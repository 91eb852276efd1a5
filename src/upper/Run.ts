import type { Bonus, RunSave } from '#src/player/record/RunSave';

/** A unit of the player's board, as far as reports describe it. */
export interface BoardUnit {
  getActionPlant(): number;
  /** Summoned during a fight. */
  isClone(): boolean;
  /** Parasitic grasses that have joined it. */
  readonly parasiticTimes: number;
  getCfgInfo(): { cardname: string; rank: number; quality: number; cardtype: number };
  getPlatData(): { plantSkin: number; basicData: Bonus };
  getAtt(): number;
  getHp(): number;
  getAllEatNum(): number;
  isSuperPlant(): boolean;
  getSkillData(call: null): unknown;
}

/** The real player whose lineup was fought. */
interface MatchedOpponent {
  roundsIndex: number;
  userId: string;
  userSectionData: readonly unknown[];
}

export type Report = Record<string, unknown>;

/** The run in progress. */
export class Run {
  /** Sunshine cards used in this round. */
  RoundGetYgNum = 0;

  /** The preparation is open, and its row may be kept. */
  getIsOnBeiZhan(): boolean {
    return false;
  }
  /** A new record of the run at every call. */
  getGameSaveData(): RunSave {
    return { plantLeftData: [], plantRightData: null, roundData: [], lifeNum: 0 };
  }
  resetTempToCurrentRound(): void {}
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

  // The board

  getAllPlants(): (BoardUnit | null)[] {
    return [];
  }
  /** Copies that a merge takes. */
  lvToNeedEatNum(_eaten: number, _rank: number): number {
    return 0;
  }
  getAddShopGhostDataMap(_isLeft: boolean): Record<string, Bonus> {
    return {};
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

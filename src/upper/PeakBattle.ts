/** Somebody whose lineup a server hands out. */
export interface Opponent {
  avatar?: string;
  name?: string;
}

/** The weekly tournament. */
export class PeakBattle {
  readonly peakFinalsBattleInfo: { opponentInfo?: Opponent | null } | null = null;
  /** The trial boss with its whole strength, and the rounds that it stays. */
  readonly qualifierGlobalData = { bossID: 0, bossAtt: 0, bossHP: 0, roundCount: 0 };
  /** Damage dealt to the trial boss. */
  qualifierHarm = 0;
  /** Listens to the socket from now on. */
  init(): void {}
  /** Joins the hall and opens what belongs to the stage of the week. `opened` runs then, or when it can't be had. */
  openPeakBattleActivity(opened?: () => void): void {
    opened?.();
  }
  /** The player has left the tournament's pages and games. */
  quitBattleHome(): void {}
  updateQualifierHarm(_hp: number, _isLeft: boolean): void {}
  getPepeakFinalsRoundData(): unknown {
    return null;
  }
  setPepeakFinalsRoundData(_round: unknown): void {}
}

/** An opponent whose lineup comes from the server. */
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
  /** Starts to listen to the socket. */
  init(): void {}
  /** Joins the hall and opens what belongs to the stage of the week. `opened` runs then, or when that fails. */
  openPeakBattleActivity(opened?: () => void): void {
    opened?.();
  }
  /** Leaves the tournament's hall, unless something of the tournament is still open. */
  quitBattleHome(): void {}
  /** Saves the player's row on the server, after a change of sunshine in the preparation of a final. */
  saveSunshine(): void {}
  updateQualifierHarm(_hp: number, _isLeft: boolean): void {}
  getPepeakFinalsRoundData(): unknown {
    return null;
  }
  setPepeakFinalsRoundData(_round: unknown): void {}
}

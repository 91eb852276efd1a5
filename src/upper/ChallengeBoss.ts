export class ChallengeBoss {
  /** Sunshine with which the player starts against some bosses; 0 for the usual amount. */
  getSuperSunFlowerBossDefaultJbNum(): number {
    return 0;
  }
  /** Tells the server of a level that was passed. */
  updateChallengeBossDataToServer(_level: { configId: number }, _done: () => void): void {}
}

/** The pass book of the boss challenge. */
export class ChallengeBossBook {
  readonly challengeBossBookHomeData: { bossChallengeStarNum: number } | null = null;
  /** Whether rewards wait to be claimed. */
  readonly bookRewardsNotReceived: boolean = false;
  updateReceivedState(): void {}
}

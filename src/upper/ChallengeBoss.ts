export class ChallengeBoss {
  /** Sunshine that some bosses start the player with; 0 for the usual. */
  getSuperSunFlowerBossDefaultJbNum(): number {
    return 0;
  }
  /** Tells the server of a level that was passed. */
  updateChallengeBossDataToServer(_level: { configId: number }, _done: () => void): void {}
}

/** Its pass book. */
export class ChallengeBossBook {
  readonly challengeBossBookHomeData: { bossChallengeStarNum: number } | null = null;
  updateReceivedState(): void {}
}

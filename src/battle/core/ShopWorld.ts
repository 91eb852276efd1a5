/** What the shop of a run needs to know about the player. */
export interface Customer {
  /** Adventures that the player has finished. */
  getAllRoundNum(): number;
  getCup(): number;
  /** The current step of the first tutorial; null once it is over. */
  getGuideStep(): number | null;
  /** How many plants of each tier fill the player's team. */
  readonly editTeams: readonly number[];
  /** The part of its weight by which a card comes up more often until the run's shop has shown it. */
  readonly newCardShare: number;
  fightItemIsUnlock(foodId: number): boolean;

  // A plant that the player has just bought comes up more often, for some runs

  getBuyPlantRefreshOff(unitId: number): boolean;
  isHaveGuoOff(): boolean;
  /** Runs since the player bought this fruit; -1 when it doesn't come up more often. */
  getBuyGuoRefreshOffRound(unitId: number): number;

  /** Refreshes that the player has asked for: in this round, and while a blessing counts them. */
  refreshShop_count: number;
  refreshShopCountForBigRound_shangshagnqian: number;
  /** Rounds won in a row while a blessing counts them. */
  continuousWinCount_damanguan: number;
}

/** What the training ground and the lessons sell. */
export interface Practice {
  /** The cards that the training ground's shop offers; null for all. */
  getTestCards(): readonly number[] | null;
  getTestStar(): number;
  /** The number of the lesson, from 0. */
  getTeachLv(): number;
  getTeachCards(): readonly number[];
}

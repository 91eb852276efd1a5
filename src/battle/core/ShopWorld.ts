/** The player, as far as the shop of his runs asks. */
export interface Customer {
  /** Adventures that he has finished. */
  getAllRoundNum(): number;
  getCup(): number;
  /** How far the first tutorial is; null once it is over. */
  getGuideStep(): number | null;
  /** So many plants of each tier fill his team. */
  readonly editTeams: readonly number[];
  /** The part by which a card comes more often until the run has shown it. */
  readonly newCardShare: number;
  fightItemIsUnlock(foodId: number): boolean;

  // Who has just bought a plant sees it more often, for some runs

  getBuyPlantRefreshOff(unitId: number): boolean;
  isHaveGuoOff(): boolean;
  /** Runs since he bought this fruit; -1 when it comes no more often. */
  getBuyGuoRefreshOffRound(unitId: number): number;

  /** Refreshes that he has asked for: in this round, and while a blessing counts them. */
  refreshShop_count: number;
  refreshShopCountForBigRound_shangshagnqian: number;
  /** Rounds won in a row while a blessing counts them. */
  continuousWinCount_damanguan: number;
}

/** What the training ground and the lessons sell. */
export interface Practice {
  /** Of the training ground; null for all cards. */
  getTestCards(): readonly number[] | null;
  getTestStar(): number;
  /** From 0. */
  getTeachLv(): number;
  getTeachCards(): readonly number[];
}

import type { ServerReward } from '#src/framework/data/rewards';

/** The next reward for victories. */
export interface RaffleGoal {
  done: number;
  need: number;
  reward: ServerReward;
}

export class WelfareCenter {
  /** The player has won a fight on his way to ten victories. */
  addTenWinProgress(): void {}
  /** For the preparation; null when there is nothing to win, or it isn't time yet. */
  get raffleGoal(): RaffleGoal | null {
    return null;
  }
  /** It may be opened. */
  mainBtnShow(): boolean {
    return false;
  }
}

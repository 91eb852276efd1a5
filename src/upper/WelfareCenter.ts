import type { ServerReward } from '#src/framework/data/rewards';

/** The next reward for victories. */
export interface RaffleGoal {
  done: number;
  need: number;
  reward: ServerReward;
  /** True on the first of the two tracks. */
  isFirstTrack: boolean;
}

export class WelfareCenter {
  /** Called when the player has won a fight on the way to ten victories. */
  addTenWinProgress(): void {}
  /** The reward that the preparation shows; null when there is nothing to win, or it isn't time yet. */
  get raffleGoal(): RaffleGoal | null {
    return null;
  }
  /** Whether the centre may be opened. */
  mainBtnShow(): boolean {
    return false;
  }
}

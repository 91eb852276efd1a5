import type { RechargeTask } from '#src/enums/activityTasks';

/** The activities around purchases. */
export class Recharge {
  readonly rechargeTaskActivityData: { score?: number } | null = null;
  requestRechargeData(): void {}
  addLimitScore(_score: number): void {}
  completeTask(_type: RechargeTask, _amount = 1): void {}
  /** The one plant that the activity's round is about. */
  getActivityOnePlant(): number | null {
    return null;
  }
  isOpenHylsActivity(): boolean {
    return false;
  }
  isOpenRuneActivity(): boolean {
    return false;
  }
  isOpenTotalTopUp(): boolean {
    return false;
  }
  /** Whether a round of the activity is open that the player hasn't seen yet. */
  isInitiativeOpenActivityWin(): boolean {
    return false;
  }
  getMainRechargeActivityRedPoint(): boolean {
    return false;
  }
}

/** The activities around purchases. */
export class Recharge {
  readonly rechargeTaskActivityData: { score?: number } | null = null;
  requestRechargeData(): void {}
  addLimitScore(_score: number): void {}
  isOpenHylsActivity(): boolean {
    return false;
  }
}

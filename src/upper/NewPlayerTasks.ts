export class NewPlayerTasks {
  /** Rewards that were taken, by task id. */
  updateRewardData(_taken: unknown): void {}
}

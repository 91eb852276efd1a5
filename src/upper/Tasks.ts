export class Tasks {
  completeDailyLoginTask(): void {}
  /** Shows the finished task that was held back. */
  completeTaskTip(): void {}
}

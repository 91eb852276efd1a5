import type { NewPlayerTaskType } from '#src/enums/activityTasks';

export class NewPlayerTasks {
  /** Rewards that were taken, by task id. */
  updateRewardData(_taken: unknown): void {}
  completeTask(_type: NewPlayerTaskType, _value?: number): void {}
}

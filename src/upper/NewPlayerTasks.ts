import type { NewPlayerTaskType } from '#src/enums/activityTasks';

export class NewPlayerTasks {
  isShowNewPlayerBtn(): boolean {
    return false;
  }
  /** A task or a reward can be claimed. */
  canRedPoint(): boolean {
    return false;
  }
  /** 0 when there is nothing to claim yet, 1 when it waits, 2 when it was taken. */
  receivedState(_task: number, _place: number): number {
    return 0;
  }
  /** Rewards that were taken, by task id. */
  updateRewardData(_taken: unknown): void {}
  completeTask(_type: NewPlayerTaskType, _value?: number): void {}
}

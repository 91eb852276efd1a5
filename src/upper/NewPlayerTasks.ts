import type { NewPlayerTaskType } from '#src/enums/activityTasks';

/** A task as the preparation tells it. */
export interface NewcomerGoal {
  taskType: NewPlayerTaskType;
  requirement: string;
  /** Its first "n" stands for the count. */
  taskInfo: string;
  done: number;
  need: number;
}

export class NewPlayerTasks {
  /** What the player works on in this run; null when there is nothing. */
  get goal(): NewcomerGoal | null {
    return null;
  }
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

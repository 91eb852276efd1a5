import type { NewPlayerTaskType } from '#src/enums/activityTasks';

/** A task as the preparation shows it. */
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
  /** Whether a task or a reward can be claimed. */
  canRedPoint(): boolean {
    return false;
  }
  /** Returns the state of a reward: 0 when it can't be claimed yet, 1 when it can, 2 when it was claimed. */
  receivedState(_task: number, _place: number): number {
    return 0;
  }
  /** Takes over which rewards were claimed; each kind of reward has a map of its own. */
  updateRewardData(_taken: unknown): void {}
  completeTask(_type: NewPlayerTaskType, _value?: number): void {}
}

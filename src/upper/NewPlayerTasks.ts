import type { NewPlayerTaskType } from '#src/enums/activityTasks';
import { ERewardState } from '#src/enums/states';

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
  receivedState(_id: number, _kind: number): ERewardState {
    return ERewardState.unmet;
  }
  /** Whether a reward can be claimed. Kind 0 is what a task brings. */
  isCanReceived(id: number, kind = 0): boolean {
    return this.receivedState(id, kind) === ERewardState.canGet;
  }
  /** Takes over which rewards were claimed; each kind of reward has a map of its own. */
  updateRewardData(_taken: unknown): void {}
  completeTask(_type: NewPlayerTaskType, _value?: number): void {}
}

import type { EActivityTaskType } from '#src/enums/activityTasks';

export class ActivityTasks {
  completeTask(_type: EActivityTaskType, _amount?: number): void {}
}

import type { ActivityTask } from '#src/enums/activityTasks';

export class ActivityTasks {
  completeTask(_type: ActivityTask, _amount?: number): void {}
}

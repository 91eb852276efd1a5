import type { TaskType } from '#src/enums/TaskType';

export class Tasks {
  completeDailyLoginTask(): void {}
  completeTask(_type: TaskType, _unused?: null, _count = 1): void {}
  /** From now on finished tasks are only told after `completeTaskTip`. */
  holdTaskTips(): void {}
  /** Shows the finished tasks that were held back. */
  completeTaskTip(): void {}
}

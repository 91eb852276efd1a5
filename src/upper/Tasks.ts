import type { TaskType } from '#src/enums/TaskType';

export class Tasks {
  completeDailyLoginTask(): void {}
  completeTask(_type: TaskType, _unused?: null, _count = 1): void {}
  /** Holds back the notices of finished tasks until `completeTaskTip` is called. */
  holdTaskTips(): void {}
  /** Shows the finished tasks that were held back. */
  completeTaskTip(): void {}
}

import type { TaskType } from '#src/enums/TaskType';

export class Tasks {
  completeDailyLoginTask(): void {}
  completeTask(_type: TaskType, _unused?: null, _count = 1): void {}
  /** Shows the finished task that was held back. */
  completeTaskTip(): void {}
}

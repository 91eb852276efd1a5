import type { ActivityTask } from '#src/enums/activityTasks';

export class SevenDayGift {
  completeTask(_type: ActivityTask): void {}
}

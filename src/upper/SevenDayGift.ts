import type { EActivityTaskType } from '#src/enums/activityTasks';

export class SevenDayGift {
  completeTask(_type: EActivityTaskType, _amount?: number): void {}
}

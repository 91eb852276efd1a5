import type { MeleeTask } from '#src/enums/activityTasks';

/** The ranking activity around the adventure. */
export class MeleeRank {
  completeTask(_type: MeleeTask, _amount?: number): void {}
}

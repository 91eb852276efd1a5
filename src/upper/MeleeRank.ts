import type { MeleeTask } from '#src/enums/activityTasks';

/** The ranking activity around the adventure. */
export class MeleeRank {
  /** Of the season's contest; its last phase ends with the season. */
  get loopPhase(): number {
    return 0;
  }
  completeTask(_type: MeleeTask, _amount?: number): void {}
}

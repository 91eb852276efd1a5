import type { AscendTask } from '#src/enums/activityTasks';

export class PlantAscend {
  addIntegral(_crystals: number): void {}
  getIntegral(): number {
    return 0;
  }
  getActivityChoosePlant(): number {
    return 0;
  }
  completeTask(_type: AscendTask): void {}
}

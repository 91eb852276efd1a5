export class TeamEditor {
  /** Remembers a new plant, which is then offered for the place of a weaker one in the team. */
  addNewPlantReplaceTip(_plantId: number): void {}
}

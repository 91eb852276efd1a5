export class TeamEditor {
  /** Offers the plant for the place of a weaker one. */
  addNewPlantReplaceTip(_plantId: number): void {}
}

/** The cultivation of plants. */
export class Cultivate {
  /** Battle items that the player owns. */
  fightItemIds: number[] = [];
  addNewPlant(_plantId: number): void {}
  updateMyPlantData(): void {}
  initCardProficientData(_taken: unknown, _proficiency: unknown): void {}
}

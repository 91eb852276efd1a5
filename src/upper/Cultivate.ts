/** The cultivation of plants. */
export class Cultivate {
  /** Battle items that the player has unlocked. */
  fightItemIds: number[] = [];
  fightItemIsUnlock(itemId: number): boolean {
    return this.fightItemIds.includes(itemId);
  }
  /** The small picture of a plant, in the look that it wears. */
  getPlantOrSkinIcon(_plantId: number): string {
    return '';
  }
  addNewPlant(_plantId: number): void {}
  initCardProficientData(
    _taken: Readonly<Record<string, unknown>> | null,
    _points: Readonly<Record<string, number | string>> | null,
  ): void {}
  /** The player has won a fight. */
  addCardProficient(): void {}
}

/** The cultivation of plants. */
export class Cultivate {
  /** Battle items that the player has unlocked. */
  fightItemIds: number[] = [];
  fightItemIsUnlock(itemId: number): boolean {
    return this.fightItemIds.includes(itemId);
  }
  /** Returns the path of a plant's small picture, in the skin that it wears. */
  getPlantOrSkinIcon(_plantId: number): string {
    return '';
  }
  addNewPlant(_plantId: number): void {}
  initCardProficientData(
    _taken: Readonly<Record<string, unknown>> | null,
    _points: Readonly<Record<string, number | string>> | null,
  ): void {}
  /** Called when the player has won a fight: their own plants in it become more proficient. */
  addCardProficient(): void {}
}

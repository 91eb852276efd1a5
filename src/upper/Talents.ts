/** The player's talents of the ranked rooms. */
export class Talents {
  addUnlockTalent(_id: number): void {}
}

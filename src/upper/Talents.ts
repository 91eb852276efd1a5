export class Talents {
  addUnlockTalent(_id: number): void {}
}

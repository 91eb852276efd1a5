export class Talents {
  addUnlockTalent(_id: number): void {}
  /** Cans last; the first one that asks uses it up. */
  isTriggerCannedMaster(): boolean {
    return false;
  }
}

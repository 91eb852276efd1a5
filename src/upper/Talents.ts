import type { PlantCategories } from '#src/enums/team';

/** The player's talent in a ranked room. */
export class Talents {
  addUnlockTalent(_id: number): void {}
  /** Cans last; the first one that asks uses it up. */
  isTriggerCannedMaster(): boolean {
    return false;
  }

  // In the shop, as `ShopTalent` tells

  getAdminSchool(): PlantCategories | null {
    return null;
  }
  takeCopies(): readonly number[] | null {
    return null;
  }
  discovers(): boolean {
    return false;
  }
  worked(): void {}
}

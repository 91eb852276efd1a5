import type { PlantRecord } from '#src/player/record/ServerRecord';

/** The ranked rooms. */
export class Pvp {
  readonly pvpPlayerData: { emojiSet: string[] } | null = null;
  /** Goes on with the player's room, or opens the hub. */
  enterPVP(_fromMainUI: boolean): void {}
  editor_isTryPlant(_plantId: number, _own: PlantRecord | null): boolean {
    return false;
  }
  editor_getTryUseStarLevel(): number {
    return 0;
  }
}

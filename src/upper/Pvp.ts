import type { PlantRecord } from '#src/player/record/ServerRecord';

/** The ranked rooms. */
export class Pvp {
  readonly pvpPlayerData: { emojiSet: string[] } | null = null;
  /** The player in his room; rounds count from 1. */
  readonly myPVPData: { currentRoundId: number; lastRoundUserId?: string } | null = null;
  /** The room's shop is open. */
  readonly isShopping: boolean = false;
  /** The fight of the round; the first entry is the opponent's head. */
  readonly battlePVPData: { arenaTalentIds: readonly string[]; userNickName: string } | null = null;
  /** Goes on with the player's room, or opens the hub. */
  enterPVP(_fromMainUI: boolean): void {}
  /** Tells the room that a place of the player's board is empty. */
  sellPlantByIndex(_place: number, _sunshine: number): void {}
  editor_isTryPlant(_plantId: number, _own: PlantRecord | null): boolean {
    return false;
  }
  editor_getTryUseStarLevel(): number {
    return 0;
  }
}

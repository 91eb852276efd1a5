import type { PlantRecord } from '#src/player/record/ServerRecord';
import type { RankedRoomFacts } from './ReportFacts';

/** The ranked rooms. */
export class Pvp {
  readonly facts: RankedRoomFacts = {};
  readonly pvpPlayerData: {
    emojiSet: string[];
    /** The school whose plants everybody may use, and until when. */
    pvpCardTrialType: number;
    pvpCardTrialEndTime: number;
  } | null = null;
  /** Ids of the battle maps that the player owns. */
  readonly maps: readonly number[] = [];
  /** The player's state in the room. */
  readonly myPVPData: { remainHp: number; sunshine: number } | null = null;
  /** The player's opponent in this round. */
  readonly battlePVPData: { userAvatar: string; userNickName: string; headBox: number } | null = null;
  /** Goes on with the player's room, or opens the hub. */
  async enterPVP(_fromMainUI: boolean): Promise<void> {}
  /** Tells the room that a place of the player's board is empty. */
  sellPlantByIndex(_place: number): void {}
  editor_isTryPlant(_plantId: number, _own: PlantRecord | null): boolean {
    return false;
  }
  editor_getTryUseStarLevel(): number {
    return 0;
  }
}

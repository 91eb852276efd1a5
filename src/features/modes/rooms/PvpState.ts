import type { DivisionBand } from '#src/network/messages/ranks';
import type { Told } from '#src/network/messages/requests/index';
import type { GivenRow, RoomFight, RoomHandle, RoomSeat, SeatMemory } from '#src/network/messages/rooms';
import type { RowReports } from './RowReports';

/** Attempts to enter a room, which would go on without the player. */
export const ENTRY_ATTEMPTS = 5;

/** The player's season from the last reply for the home page. Claims and matches change it until the next one. */
export type SeasonRecord = { -readonly [K in keyof Told<'pvp/homePageV1'>]: Told<'pvp/homePageV1'>[K] } & {
  emojiSet: string[];
  pvpMapList: readonly number[];
};

export interface PVPData extends RoomSeat {
  /** Key of this seat's player in the room. */
  openID: string;
}

/** What the manager of the ranked rooms keeps. */
export class PvpState {
  /** Scores of the divisions; empty before they were fetched. */
  pvpScoreConfig: readonly DivisionBand[] = [];
  pvpPlayerData: SeasonRecord | null = null;

  // The room

  /** `enterPVP` is asking whether there is a room to go on with. */
  _isAsking = false;
  reports: RowReports | null = null;
  roomInfo: RoomHandle | null = null;
  myPVPData: PVPData | null = null;
  /** The other five players. */
  pvpDataList: PVPData[] = [];
  /** The player's row, and what goes with it, as the room has them. */
  userRoundInfo: GivenRow = [];
  memory: SeatMemory | null = null;
  /** When the preparation ends by the server's clock; null while others still fight. */
  pvpFinishPrepareTime: number | null = null;
  /** When the fight ends, by the server's clock. */
  pvpFightTime = 0;
  fight: RoomFight | null = null;
  /** The player is out of lives or has left, or the room has ended. */
  isGameOver = false;

  /** The player's result is being requested, or was shown. */
  _isRanking = false;
  /** The last heartbeat wasn't answered. */
  _isSilent = false;
}

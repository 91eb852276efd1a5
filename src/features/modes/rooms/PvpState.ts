import type { DivisionBand } from '#src/network/messages/ranks';
import type { Told } from '#src/network/messages/requests/index';
import type { GivenRow, RoomFight, RoomHandle, RoomSeat, SeatMemory } from '#src/network/messages/rooms';

import type { RowReports } from './RowReports';

/** The player's season, as its home page tells it. Claims and matches change it until the next one. */
export type SeasonRecord = { -readonly [K in keyof Told<'pvp/homePageV1'>]: Told<'pvp/homePageV1'>[K] } & {
  emojiSet: string[];
  pvpMapList: readonly number[];
};

export interface PVPData extends RoomSeat {
  /** The seat's key. */
  openID: string;
}

/** What the manager of the ranked rooms keeps. */
export class PvpState {
  /** Scores of the divisions; empty before they were fetched. */
  pvpScoreConfig: readonly DivisionBand[] = [];
  pvpPlayerData: SeasonRecord | null = null;

  // The room

  reports: RowReports | null = null;
  roomInfo: RoomHandle | null = null;
  myPVPData: PVPData | null = null;
  /** The other five. */
  pvpDataList: PVPData[] = [];
  /** The player's row, and what goes with it, as the room has them. */
  userRoundInfo: GivenRow = [];
  memory: SeatMemory | null = null;
  /** When the preparation ends by the server's clock; null while others still fight. */
  pvpFinishPrepareTime: number | null = null;
  /** The same of the fight. */
  pvpFightTime = 0;
  fight: RoomFight | null = null;
  /** For the player: he has fallen, has left, or the room has ended. */
  isGameOver = false;

  /** How the room has ended for the player is asked for, or was shown. */
  _isRanking = false;
}

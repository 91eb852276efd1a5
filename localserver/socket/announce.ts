import { announceMatch, matchClosed } from '../arena/announce';
import type { RoomChange, RoomMove } from '../rooms/Rooms';
import type { RoomMode } from '../rooms/rules';
import type { PlayerKey } from '../store';
import type { Telling } from './answering';
import type { SocketServer } from './SocketServer';

/** What a change means to the players of the room. */
export type Announcer = (change: RoomMove) => Iterable<readonly [PlayerKey, Telling]>;

/** One more mode that speaks by itself is a line here, and one below for a room that is closed beneath its players. */
const announcers: Partial<Record<RoomMode, Announcer>> = { arena: announceMatch };
const closings: Partial<Record<RoomMode, () => Telling[]>> = { arena: matchClosed };

const newsOf = (change: RoomChange): Iterable<readonly [PlayerKey, Telling]> =>
  'players' in change
    ? change.players.flatMap(({ mode, player }) =>
        (closings[mode]?.() ?? []).map((telling) => [player, telling] as const),
      )
    : (announcers[change.after.mode]?.(change) ?? []);

/** Tells rooms on to whoever is connected. */
export function announce(server: Pick<SocketServer, 'find'>, changes: readonly RoomChange[]): void {
  for (const change of changes)
    try {
      for (const [player, { data, event }] of newsOf(change)) server.find(player)?.send(event, data);
    } catch (error) {
      // Nobody answers for this any more: it would end the server.
      console.error('a room could not be told:', error);
    }
}

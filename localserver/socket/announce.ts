import { announceMatch, matchClosed } from '../arena/announce';
import type { RoomChange, RoomMove } from '../rooms/Rooms';
import type { RoomMode } from '../rooms/rules';
import type { PlayerKey } from '../store';
import type { Telling } from './answering';
import type { SocketServer } from './SocketServer';

/** Returns the messages that tell the players of a room what has changed, each with its player. */
export type Announcer = (change: RoomMove) => Iterable<readonly [PlayerKey, Telling]>;

/**
 * A new mode whose rooms send messages by themselves gets a line here, and one below for rooms that are closed before
 * their end.
 */
const announcers: Partial<Record<RoomMode, Announcer>> = { arena: announceMatch };
const closings: Partial<Record<RoomMode, () => Telling[]>> = { arena: matchClosed };

const newsOf = (change: RoomChange): Iterable<readonly [PlayerKey, Telling]> =>
  'players' in change
    ? change.players.flatMap(({ mode, player }) =>
        (closings[mode]?.() ?? []).map((telling) => [player, telling] as const),
      )
    : (announcers[change.after.mode]?.(change) ?? []);

/** Tells connected players what has changed in their rooms. */
export function announce(server: Pick<SocketServer, 'find'>, changes: readonly RoomChange[]): void {
  for (const change of changes)
    try {
      for (const [player, { data, event }] of newsOf(change)) server.find(player)?.send(event, data);
    } catch (error) {
      // Nothing else would catch this error, and it would end the server.
      console.error('a room could not be told:', error);
    }
}

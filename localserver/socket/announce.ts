import { announceMatch } from '../arena/announce';
import type { RoomChange } from '../rooms/Rooms';
import type { RoomMode } from '../rooms/rules';
import type { PlayerKey } from '../store';
import type { Telling } from './answering';
import type { SocketServer } from './SocketServer';

/** What a change means to the players of the room. */
export type Announcer = (change: RoomChange) => Iterable<readonly [PlayerKey, Telling]>;

/** One more mode that speaks by itself is a line here. */
const announcers: Partial<Record<RoomMode, Announcer>> = { arena: announceMatch };

/** Tells rooms on to whoever is connected. */
export function announce(server: SocketServer, changes: readonly RoomChange[]): void {
  for (const change of changes)
    for (const [player, { data, event }] of announcers[change.after.mode]?.(change) ?? [])
      server.find(player)?.send(event, data);
}

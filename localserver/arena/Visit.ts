import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import { isOf, type Room, type Seat } from '../rooms/Room';
import { SocketRefusal } from '../socket/SocketRefusal';
import { standingOf } from '../standings/Standing';

/** A player in his match. */
export interface Visit {
  room: Room;
  seat: Seat;
  /** Of the two seats. */
  place: number;
}

export const rivalOf = (place: number): number => 1 - place;

const visitTo = ({ player }: Call, room: Room | null): Visit | null => {
  const place = room?.seats.findIndex((seat) => isOf(player!, seat)) ?? -1;
  return room && place >= 0 ? { room, place, seat: room.seats[place]! } : null;
};

/** The match that he has to play on, or whose end he hasn't seen. */
export const currentMatch = (call: Call): Visit | null => visitTo(call, call.store.rooms.roomOf(call.player!, 'arena'));

/** That one, or the one that has ended last. */
export function lastMatch(call: Call): Visit | null {
  const { last } = standingOf(call, 'arena');
  return currentMatch(call) ?? (last && visitTo(call, call.store.roomStore.read(last.id)));
}

export function needMatch(call: Call): Visit {
  const visit = currentMatch(call);
  if (!visit) throw new SocketRefusal(ProtoErrorCode.数据不存在);
  return visit;
}

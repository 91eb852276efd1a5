import { bonusesIn } from '#src/battle/run/bonuses';
import type { GivenRow } from '#src/network/messages/rooms';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import { SocketRefusal } from '../socket/SocketRefusal';
import { noneLent, readBoard } from './boards';
import { isOf, Phase, type Room, type Seat } from './Room';
import type { RoomMode } from './rules';

/** A player in his match of two. */
export interface Visit {
  room: Room;
  seat: Seat;
  /** Of the two seats. */
  place: number;
}

export const rivalOf = (place: number): number => 1 - place;

export const visitTo = ({ player }: Call, room: Room | null): Visit | null => {
  const place = room?.seats.findIndex((seat) => isOf(player!, seat)) ?? -1;
  return room && place >= 0 ? { room, place, seat: room.seats[place]! } : null;
};

/** The match that he has to play on, or whose end he hasn't seen. */
export const visitOf = (call: Call, mode: RoomMode): Visit | null =>
  visitTo(call, call.store.rooms.roomOf(call.player!, mode));

export const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    throw new SocketRefusal(ProtoErrorCode.参数验错误);
  }
};

/** What a player does in his preparation. After it nothing counts any more. */
export function reportTo(call: Call, visit: Visit | null, work: (visit: Visit) => void): null {
  if (visit?.room.phase !== Phase.prepare) return null;
  work(visit);
  call.store.rooms.note(visit.room);
  return null;
}

/** One that the player can't have after so many rounds is passed over: the last good one counts. */
export function reportRow(call: Call, { room, seat }: Visit, text: string, rounds: number): void {
  const row = parse(text) as GivenRow;
  if (!Array.isArray(row)) return;
  const board = readBoard(call, row, bonusesIn(row, seat.bonuses), rounds, noneLent);
  if (board) Object.assign(seat, board, { reported: room.round });
}

/** Only whom this fight belongs to has seen it. */
export function leaveFight({ store }: Call, visit: Visit | null, round: number): void {
  if (visit?.room.phase !== Phase.fight || visit.room.round !== round || visit.seat.seen >= round) return;
  visit.seat.seen = round;
  store.rooms.note(visit.room);
}

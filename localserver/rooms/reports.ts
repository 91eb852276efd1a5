import { bonusesIn } from '#src/battle/run/bonuses';
import type { GivenRow } from '#src/network/messages/rooms';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import type { Board } from '../rivals/Plan';
import { isBounded } from '../services/bounds';
import { parseText } from '../services/json';
import { SocketRefusal } from '../socket/SocketRefusal';
import { noneLent, readBoard } from './boards';
import { isMeant, isOf, Phase, type Room, type Seat, Step } from './Room';
import type { RoomMode } from './rules';

/** More than any round brings. */
const MOST_SUNSHINE = 1000;

/** A player in his match of two. */
export interface Visit {
  room: Room;
  seat: Seat;
  /** Of the two seats. */
  place: number;
}

export const rivalOf = (place: number): number => 1 - place;

export const visitTo = ({ player }: Call, room: Room | null): Visit | null => {
  const place = room?.seats.findIndex((seat) => isOf(player, seat)) ?? -1;
  return room && place >= 0 ? { room, place, seat: room.seats[place]! } : null;
};

/** The match that he has to play on, or whose end he hasn't seen. */
export const visitOf = (call: Call, mode: RoomMode): Visit | null =>
  visitTo(call, call.store.rooms.roomOf(call.player, mode));

export function parse(text: string): unknown {
  const value = parseText(text);
  if (value === undefined || !isBounded(value)) throw new SocketRefusal(ProtoErrorCode.参数验错误);
  return value;
}

/** What a player does in his preparation, with the round that he means: of one that is over nothing counts any more. */
export function reportTo(call: Call, visit: Visit | null, round: number, work: (visit: Visit) => void): null {
  if (visit?.room.phase !== Phase.prepare || !isMeant(visit.seat, round)) return null;
  work(visit);
  call.store.rooms.note(visit.room);
  return null;
}

/** The row as it stands. What was handed in stays, also when a page was loaded anew since then. */
export function takeBoard(seat: Seat, board: Board): void {
  if (seat.step < Step.handedIn) Object.assign(seat, board, { step: Math.max(seat.step, Step.buys) });
}

/** One that the player can't have after so many rounds is passed over: the last good one counts. */
export function reportRow(call: Call, { seat }: Visit, text: string, rounds: number): void {
  const row = parse(text) as GivenRow;
  if (!Array.isArray(row)) return;
  const board = readBoard(call, row, bonusesIn(row, seat.bonuses), rounds, noneLent);
  if (board) takeBoard(seat, board);
}

/** What he has left. A thief has had his part of it. */
export function reportSunshine(seat: Seat, sunshine = -1): void {
  if (Number.isInteger(sunshine) && sunshine >= 0 && sunshine <= MOST_SUNSHINE)
    Object.assign(seat, { sunshine, stolen: 0 });
}

/** Who has seen the fight of this round goes on to the next one. */
export function leaveFight({ store }: Call, visit: Pick<Visit, 'room' | 'seat'> | null, seen?: number): void {
  if (visit?.room.phase !== Phase.fight || visit.seat.round > visit.room.round || !isMeant(visit.seat, seen)) return;
  Object.assign(visit.seat, { round: visit.room.round + 1, step: Step.prepares });
  store.rooms.note(visit.room);
}

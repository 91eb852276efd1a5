import { bonusesIn } from '#src/battle/run/bonuses';
import type { GivenRow } from '#src/network/messages/rooms';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import type { Board } from '../rivals/Plan';
import { isBounded } from '../services/bounds';
import { parseText } from '../services/json';
import { SocketRefusal } from '../socket/SocketRefusal';
import { noneLent, readBoard } from './boards';
import { isMeant, isOf, Phase, type Room, reach, type Seat, Step } from './Room';
import type { RoomMode } from './rules';

/** More sunshine than any round brings. */
const MOST_SUNSHINE = 1000;

/** A player in a match of two. */
export interface Visit {
  room: Room;
  seat: Seat;
  /** The index of `seat`, 0 or 1. */
  place: number;
}

export const rivalOf = (place: number): number => 1 - place;

export const visitTo = ({ player }: Call, room: Room | null): Visit | null => {
  const place = room?.seats.findIndex((seat) => isOf(player, seat)) ?? -1;
  return room && place >= 0 ? { room, place, seat: room.seats[place]! } : null;
};

/** The match that the player has to go on with, or whose end the player hasn't seen. */
export const visitOf = (call: Call, mode: RoomMode): Visit | null =>
  visitTo(call, call.store.rooms.roomOf(call.player, mode));

export function parse(text: string): unknown {
  const value = parseText(text);
  if (value === undefined || !isBounded(value)) throw new SocketRefusal(ProtoErrorCode.参数验错误);
  return value;
}

/** Carries out what a player reports from the preparation of `round`. Reports from a round that is over are ignored. */
export function reportTo(call: Call, visit: Visit | null, round: number, work: (visit: Visit) => void): null {
  if (visit?.room.phase !== Phase.prepare || !isMeant(visit.seat, round)) return null;
  work(visit);
  call.store.rooms.note(visit.room);
  return null;
}

/** Notes the seat's current row. A row that was handed in stays, even if the player has reloaded the page since. */
export function takeBoard(seat: Seat, board: Board): void {
  if (seat.step === Step.handedIn) return;
  Object.assign(seat, board);
  reach(seat, Step.buys);
}

/** Notes a reported row, unless the player can't have it after `rounds` rounds: then the last valid one counts. */
export function reportRow(call: Call, { seat }: Visit, text: string, rounds: number): void {
  const row = parse(text) as GivenRow;
  if (!Array.isArray(row)) return;
  const board = readBoard(call, row, bonusesIn(row, seat.bonuses), rounds, noneLent);
  if (board) takeBoard(seat, board);
}

/** Notes the sunshine that the player has left. What a thief has taken is already subtracted. */
export function reportSunshine(seat: Seat, sunshine = -1): void {
  if (Number.isInteger(sunshine) && sunshine >= 0 && sunshine <= MOST_SUNSHINE)
    Object.assign(seat, { sunshine, stolen: 0 });
}

/** Called when a player has seen the fight of this round: the seat goes on to the next one. */
export function leaveFight({ store }: Call, visit: Pick<Visit, 'room' | 'seat'> | null, seen?: number): void {
  if (visit?.room.phase !== Phase.fight || visit.seat.round > visit.room.round || !isMeant(visit.seat, seen)) return;
  Object.assign(visit.seat, { round: visit.room.round + 1, step: Step.prepares });
  store.rooms.note(visit.room);
}

import type { Database, RootDatabase } from 'lmdb';
import type { MatchFight } from '#src/network/messages/arena';
import type { RoomRecord } from '#src/network/messages/rooms';
import type { PlayerKey } from '../store';
import { Phase, type Room, Step } from './Room';
import type { RoomMode } from './rules';

const LONGEST_HISTORY = 20;

interface Ended extends RoomRecord {
  room: string;
}

/**
 * Converts rooms of older versions, which kept for each seat the last round in which it was ready, had asked for its
 * fight, and had seen it.
 */
function renewed(room: Room): Room {
  const { phase, round } = room;
  for (const seat of room.seats as (Room['seats'][number] & { ready?: number; asked?: number; seen?: number })[]) {
    const { asked = 0, ready = 0, seen = 0 } = seat;
    if ('step' in seat) continue;
    if (phase === Phase.fight && seen >= round) Object.assign(seat, { round: round + 1, step: Step.prepares });
    else if (asked >= round) Object.assign(seat, { round, step: Step.handedIn });
    else Object.assign(seat, { round, step: ready >= round ? Step.ready : Step.prepares });
  }
  return room;
}

/** Somebody who has a room to come back to. */
export interface Seated {
  mode: RoomMode;
  player: PlayerKey;
}

/** Stores rooms and their fights, in the same file as the accounts, so that one change can write both. */
export class RoomStore {
  /** As JSON: reading gives a copy. */
  private readonly _rooms: Database<string, string>;
  /** Records of fights. They are written only once, while the room is written at each step. */
  private readonly _records: Database<MatchFight, [room: string, round: number, match: number]>;
  /** The room of a mode that a player has to come back to. */
  private readonly _places: Database<string, [mode: RoomMode, ...PlayerKey]>;
  /** Rooms that have ended for a player, the newest first. */
  private readonly _histories: Database<Ended[], PlayerKey>;

  constructor(root: RootDatabase) {
    this._rooms = root.openDB({ name: 'rooms', encoding: 'string' });
    this._records = root.openDB({ name: 'roomFights' });
    this._places = root.openDB({ name: 'roomPlaces' });
    this._histories = root.openDB({ name: 'roomHistories' });
  }

  ids(): string[] {
    return [...this._rooms.getKeys()];
  }

  /** Null for a room that is gone or can't be read: an unreadable room mustn't disturb players who look for theirs. */
  read(id: string): Room | null {
    const text = this._rooms.get(id);
    try {
      return text === undefined ? null : renewed(JSON.parse(text));
    } catch {
      return null;
    }
  }

  has(id: string): boolean {
    return this._rooms.doesExist(id);
  }

  /** Call it within `store.change`, like all methods below that write. */
  write(room: Room): void {
    const text = JSON.stringify(room);
    if (text !== this._rooms.get(room.id)) this._rooms.put(room.id, text);
  }

  forget(id: string): void {
    this._rooms.remove(id);
    for (const key of this._records.getKeys({ start: [id], end: [id, Number.MAX_SAFE_INTEGER] } as object))
      this._records.remove(key);
  }

  fight(id: string, round: number, match: number): MatchFight | null {
    return this._records.get([id, round, match]) ?? null;
  }

  keepFight(id: string, round: number, match: number, record: MatchFight): void {
    this._records.put([id, round, match], record);
  }

  placeOf(player: PlayerKey, mode: RoomMode): string | null {
    return this._places.get([mode, ...player]) ?? null;
  }

  /** The players who have to come back to the room. The room itself isn't read for this. */
  seatedIn(id: string): Seated[] {
    const places = [...this._places.getRange()].filter(({ value }) => value === id);
    return places.map(({ key: [mode, ...player] }) => ({ mode, player }));
  }

  seat(player: PlayerKey, { id, mode }: Room): void {
    this._places.put([mode, ...player], id);
  }

  unseat(player: PlayerKey, { id, mode }: Pick<Room, 'id' | 'mode'>): void {
    if (this.placeOf(player, mode) === id) this._places.remove([mode, ...player]);
  }

  historyOf(player: PlayerKey): readonly Ended[] {
    return this._histories.get(player) ?? [];
  }

  /** Adds a room that has ended for the player. It is listed only once, even if its end had to be booked again. */
  addToHistory(player: PlayerKey, record: Ended): void {
    const others = this.historyOf(player).filter(({ room }) => room !== record.room);
    this._histories.put(player, [record, ...others].slice(0, LONGEST_HISTORY));
  }
}

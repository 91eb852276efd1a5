import type { PlayedRound } from '../fights/RoundOrder';

/** What the server remembers of a room beside what is stored. It begins anew with each start. */
export interface RoomMemory {
  /** When the room has to be looked at again. */
  due: number;
  /**
   * The round that the thread computes, from the order until the room takes the result, which may be the error that has
   * prevented it; null if nothing is ordered.
   */
  job: { result: PlayedRound | Error | null } | null;
  /** Since when the room has stood still; null while it goes on. */
  still: number | null;
}

/** The memories of all stored rooms, by their ids. */
export class Memories extends Map<string, RoomMemory> {
  /** No room is due before this time. */
  private _first = Number.POSITIVE_INFINITY;

  /** Begins to remember a room, which is due at `time`. */
  begin(id: string, time: number): void {
    this.set(id, { due: time, job: null, still: null });
    this.plan(id, time);
  }

  /** Sets when a room is due next. Rooms that have been forgotten stay so. */
  plan(id: string, time: number): void {
    // NaN would never be due, and would hide the times of all other rooms.
    if (Number.isNaN(time)) throw new RangeError(`room ${id} has no next time`);
    const memory = this.get(id);
    if (!memory) return;
    memory.due = time;
    this._first = Math.min(this._first, time);
  }

  /** Finished rooms stay for up to a week, so all rooms are gone through only if one may be due. */
  areDue(now: number): boolean {
    if (this._first > now) return false;
    this._first = Number.POSITIVE_INFINITY;
    for (const { due } of this.values()) this._first = Math.min(this._first, due);
    return this._first <= now;
  }
}

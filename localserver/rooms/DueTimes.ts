/**
 * When each room has to be looked at again. Finished rooms stay for up to a week, so `areDue` only goes through all
 * rooms if one may be due.
 */
export class DueTimes extends Map<string, number> {
  /** No room is due before this time. */
  private _first = Number.POSITIVE_INFINITY;

  override set(id: string, time: number): this {
    // NaN would never be due, and would hide the times of all other rooms.
    if (Number.isNaN(time)) throw new RangeError(`room ${id} has no next time`);
    this._first = Math.min(this._first, time);
    return super.set(id, time);
  }

  areDue(now: number): boolean {
    if (this._first > now) return false;
    this._first = Number.POSITIVE_INFINITY;
    for (const time of this.values()) this._first = Math.min(this._first, time);
    return this._first <= now;
  }
}

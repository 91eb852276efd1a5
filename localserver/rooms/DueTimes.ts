/** When each room has to be looked at again. Those that are over stay for a week, so nobody goes through all in vain. */
export class DueTimes extends Map<string, number> {
  /** Nothing is due before. */
  private _first = Number.POSITIVE_INFINITY;

  override set(id: string, time: number): this {
    // It would never come, and hide all others.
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

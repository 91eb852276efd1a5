import { DAY } from '#src/framework/data/TimeUtils';
import { withCount } from './Lending';
import type { Lendings } from './Lendings';

/** Once a day, stores with each listing how often it was rented, so that pages needn't count from its beginning. */
export class DailyCount {
  private _last = Number.NEGATIVE_INFINITY;

  constructor(private readonly _lendings: Lendings) {}

  /** False while there is nothing to count: anything that is due makes requests wait that only read. */
  isDue(now: number): boolean {
    return Math.abs(now - this._last) >= DAY && this._lendings.all.length > 0;
  }

  /** Call it within `store.change`. */
  carryOut(now: number): void {
    if (!this.isDue(now)) return;
    this._last = now;
    for (const [owner, lending] of this._lendings.all)
      if (now - (lending.counted?.time ?? 0) >= DAY) this._lendings.put(owner, withCount(lending, now));
  }
}

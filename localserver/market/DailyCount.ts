import { DAY } from '#src/framework/data/TimeUtils';
import { withCount } from './Lending';
import type { Lendings } from './Lendings';

/** Has each listing note once a day how often it was rented, so that no page counts back to its beginning. */
export class DailyCount {
  private _last = Number.NEGATIVE_INFINITY;

  constructor(private readonly _lendings: Lendings) {}

  /** Not while there is nothing to count: what is due makes those wait who only look. */
  isDue(now: number): boolean {
    return Math.abs(now - this._last) >= DAY && this._lendings.all.length > 0;
  }

  /** Part of a change. */
  carryOut(now: number): void {
    if (!this.isDue(now)) return;
    this._last = now;
    for (const [owner, lending] of this._lendings.all)
      if (now - (lending.counted?.time ?? 0) >= DAY) this._lendings.put(owner, withCount(lending, now));
  }
}

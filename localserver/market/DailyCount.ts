import type { Database } from 'lmdb';
import { DAY } from '#src/framework/data/TimeUtils';
import type { PlayerKey } from '../store';
import { type Lending, withCount } from './Lending';

/** Has each listing note once a day how often it was rented, so that no page counts back to its beginning. */
export class DailyCount {
  private _last = Number.NEGATIVE_INFINITY;

  constructor(private readonly _lendings: Database<Lending, PlayerKey>) {}

  /** Not while there is nothing to count: what is due makes those wait who only look. */
  isDue(now: number): boolean {
    return Math.abs(now - this._last) >= DAY && this._lendings.getKeysCount({ limit: 1 }) > 0;
  }

  /** Part of a change. */
  carryOut(now: number): void {
    if (!this.isDue(now)) return;
    this._last = now;
    for (const { key, value } of this._lendings.getRange())
      if (now - (value.counted?.time ?? 0) >= DAY) this._lendings.put(key, withCount(value, now));
  }
}

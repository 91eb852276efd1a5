import type { Database, RootDatabase } from 'lmdb';
import type { PlayerKey } from '../store';
import type { Standing } from './Ladder';

type Key = [ladder: string, span: number, ...PlayerKey];

/** Those that were looked at last stay in memory. */
const MOST_SPANS = 30;

/** All scores of a ladder in one of its weeks or seasons. */
export interface SpanScores {
  /** By player. */
  readonly standings: ReadonlyMap<string, Standing>;
  /** Another one after each change. */
  readonly version: number;
}

/** Scores on the ladders. Boards are asked for far more often than they change, so nobody reads them from the disk. */
export class Standings {
  private readonly _stored: Database<Standing, Key>;
  private readonly _spans = new Map<string, { standings: Map<string, Standing>; version: number }>();

  constructor(root: RootDatabase) {
    this._stored = root.openDB({ name: 'standings' });
  }

  get(key: Key): Standing | undefined {
    return this._stored.get(key);
  }

  /** Part of a change. */
  put(key: Key, standing: Standing): void {
    this._stored.put(key, standing);
    const [ladder, span, ...player] = key;
    const known = this._spans.get(`${ladder}/${span}`);
    if (!known) return;
    known.standings.set(player.join(), standing);
    known.version++;
  }

  of(ladder: string, span: number): SpanScores {
    const name = `${ladder}/${span}`;
    const known = this._spans.get(name);
    if (known) return known;
    const all = this._stored.getRange({ start: [ladder, span], end: [ladder, span + 1] } as object);
    const standings = new Map([...all].map(({ key, value }) => [(key as Key).slice(2).join(), value as Standing]));
    const read = { standings, version: 0 };
    if (this._spans.size >= MOST_SPANS) this._spans.delete(this._spans.keys().next().value!);
    this._spans.set(name, read);
    return read;
  }
}

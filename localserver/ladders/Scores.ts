import type { Database, RootDatabase } from 'lmdb';
import type { PlayerKey } from '../store';
import type { Scorer } from './Ladder';

type Key = [ladder: string, span: number, ...PlayerKey];

/** The scores of so many weeks and seasons stay in memory. */
const MOST_SPANS = 30;

/** All scores of a ladder in one of its weeks or seasons. */
export interface SpanScores {
  /** By player. */
  readonly scorers: ReadonlyMap<string, Scorer>;
  /** Grows with each change of a score. */
  readonly version: number;
}

/** Scores on the ladders. Boards are asked for far more often than they change, so nobody reads them from the disk. */
export class Scores {
  private readonly _stored: Database<Scorer, Key>;
  private readonly _spans = new Map<string, { scorers: Map<string, Scorer>; version: number }>();

  constructor(root: RootDatabase) {
    // Scores were first called standings. The database keeps that name, so that stored scores are found.
    this._stored = root.openDB({ name: 'standings' });
  }

  get(key: Key): Scorer | undefined {
    return this._stored.get(key);
  }

  /** Call it within `store.change`. */
  put(key: Key, scorer: Scorer): void {
    this._stored.put(key, scorer);
    const [ladder, span, ...player] = key;
    const known = this._spans.get(`${ladder}/${span}`);
    if (!known) return;
    known.scorers.set(player.join(), scorer);
    known.version++;
  }

  of(ladder: string, span: number): SpanScores {
    const name = `${ladder}/${span}`;
    const known = this._spans.get(name);
    if (known) return known;
    const all = this._stored.getRange({ start: [ladder, span], end: [ladder, span + 1] } as object);
    const scorers = new Map([...all].map(({ key, value }) => [(key as Key).slice(2).join(), value as Scorer]));
    const read = { scorers, version: 0 };
    if (this._spans.size >= MOST_SPANS) this._spans.delete(this._spans.keys().next().value!);
    this._spans.set(name, read);
    return read;
  }
}

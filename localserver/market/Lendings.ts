import type { Database, RootDatabase } from 'lmdb';
import type { PlayerKey } from '../store';
import type { Lending } from './Lending';

/** Plants that players lend, by their owners. Each page of the market looks through all of them, so they stay in memory. */
export class Lendings {
  private readonly _stored: Database<Lending, PlayerKey>;
  /** A lending is never changed: another one takes its place. */
  private readonly _all = new Map<string, readonly [owner: PlayerKey, lending: Lending]>();

  constructor(root: RootDatabase) {
    this._stored = root.openDB({ name: 'lendings' });
    for (const { key, value } of this._stored.getRange()) this._all.set(key.join(), [key, value]);
  }

  get all(): (readonly [owner: PlayerKey, lending: Lending])[] {
    return [...this._all.values()];
  }

  get(owner: PlayerKey): Lending | undefined {
    return this._stored.get(owner);
  }

  /** Call it within `store.change`. */
  put(owner: PlayerKey, lending: Lending): void {
    this._stored.put(owner, lending);
    this._all.set(owner.join(), [owner, lending]);
  }

  /** Call it within `store.change`. */
  remove(owner: PlayerKey): void {
    this._stored.remove(owner);
    this._all.delete(owner.join());
  }
}

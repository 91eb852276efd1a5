import type { Database, RootDatabase } from 'lmdb';
import type { Lineup } from '#src/battle/units/records';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { PlayerKey } from './store';

/** The row that a player had at the end of a round. */
export interface StoredLineup {
  nick: string;
  avatar: string;
  cupNum: number;
  row: Lineup;
  bonuses: RoundBonuses;
}

/** How far an opponent's trophies may be from the player's: `part` of the player's own, or `least` if that is more. */
const REACH = { part: 0.25, least: 200 };

/** Stores each player's latest row for each round, as an opponent for other players. */
export class Lineups {
  private readonly _rows: Database<StoredLineup, [round: number, ...PlayerKey]>;
  /** Keys that sort the rows of a round by their players' trophies. */
  private readonly _places: Database<true, [round: number, cupNum: number, ...PlayerKey]>;

  constructor(root: RootDatabase) {
    this._rows = root.openDB({ name: 'lineups' });
    this._places = root.openDB({ name: 'lineupsByTrophies' });
  }

  /** Call it within `store.change`. */
  put(round: number, player: PlayerKey, lineup: StoredLineup): void {
    const earlier = this._rows.get([round, ...player]);
    if (earlier) this._places.remove([round, earlier.cupNum, ...player]);
    this._places.put([round, lineup.cupNum, ...player], true);
    this._rows.put([round, ...player], lineup);
  }

  get(round: number, player: PlayerKey): StoredLineup | undefined {
    return this._rows.get([round, ...player]);
  }

  /** Returns up to `most` other players with the trophies closest to `cupNum`, none further away than `REACH`. */
  near(round: number, cupNum: number, self: PlayerKey, most: number): PlayerKey[] {
    const from = [round, cupNum];
    const reach = Math.max(REACH.least, cupNum * REACH.part);
    // one more, since the player may be among them
    const limit = most + 1;
    const keys = [
      ...this._places.getKeys({ start: from, end: [round, cupNum + reach], limit } as object),
      ...this._places.getKeys({ start: from, end: [round, cupNum - reach], reverse: true, limit } as object),
    ];
    return keys
      .filter(([, , ...player]) => String(player) !== String(self))
      .sort(([, a], [, b]) => Math.abs(a - cupNum) - Math.abs(b - cupNum))
      .slice(0, most)
      .map(([, , ...player]) => player);
  }
}

import type { Database, RootDatabase } from 'lmdb';
import type { Lineup } from '#src/battle/units/records';
import type { RoundBonuses } from '#src/player/record/RunSave';
import type { PlayerKey } from './store';

/** A row that a player left at the end of a round. */
export interface StoredLineup {
  nick: string;
  avatar: string;
  cupNum: number;
  row: Lineup;
  bonuses: RoundBonuses;
}

/** How many trophies an opponent may have more or fewer: this part of the player's own, and at least so many. */
const REACH = { part: 0.25, least: 200 };

/** The last row of each player at each round, for others to meet. */
export class Lineups {
  private readonly _rows: Database<StoredLineup, [round: number, ...PlayerKey]>;
  /** Where each of them stands among those of its round. */
  private readonly _places: Database<true, [round: number, cupNum: number, ...PlayerKey]>;

  constructor(root: RootDatabase) {
    this._rows = root.openDB({ name: 'lineups' });
    this._places = root.openDB({ name: 'lineupsByTrophies' });
  }

  /** Part of a change. */
  put(round: number, player: PlayerKey, lineup: StoredLineup): void {
    const earlier = this._rows.get([round, ...player]);
    if (earlier) this._places.remove([round, earlier.cupNum, ...player]);
    this._places.put([round, lineup.cupNum, ...player], true);
    this._rows.put([round, ...player], lineup);
  }

  get(round: number, player: PlayerKey): StoredLineup | undefined {
    return this._rows.get([round, ...player]);
  }

  /** The other players whose trophies are the nearest, at most so many; none who is far away. */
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

import { seededRandom } from '#engine';
import type { RankPlant } from '#src/network/messages/ranks';
import type { Span } from '../calendar';
import { ranked, seenBy } from '../ladders/boards';
import { climberOf, type Visitor } from '../ladders/index';
import type { Board, Scorer } from '../ladders/Ladder';
import type { PlayerKey, Store } from '../store';
import { BOSS_LADDER, rivalsStrike, strikers } from './strikers';

/** Parts of the window between which the boss falls without players. With them it falls sooner, from `EARLIEST` on. */
const ALONE = [0.78, 0.94] as const;
const EARLIEST = 0.5;
/** The part of its health that the boss keeps until `EARLIEST`, however hard it is struck. */
const LAST_STRENGTH = 0.03;

const at = ({ begin, end }: Span, share: number): number => begin + share * (end - begin);

/** The boss of one window, whom all players of the server strike. */
export class WorldBoss {
  readonly total: number;

  constructor(
    private readonly _store: Store,
    readonly window: Span,
  ) {
    const [from, to] = ALONE;
    this.total = rivalsStrike(window, at(window, from + (to - from) * seededRandom(window.number)()));
  }

  /** The boss's health at this time. It never rises. */
  health(now: number): number {
    if (now < this.window.begin) return this.total;
    if (this.fall(now) !== null) return 0;
    const rest = this.total - rivalsStrike(this.window, now) - this._struck();
    return now < at(this.window, EARLIEST) ? Math.max(rest, Math.ceil(this.total * LAST_STRENGTH)) : rest;
  }

  /** When the boss fell; null as long as it stands. */
  fall(now: number): number | null {
    const known = this._store.bossFalls.get(this.window.number);
    if (known !== undefined) return known;
    const left = this.total - this._struck();
    let [before, after] = [at(this.window, EARLIEST), Math.min(now, this.window.end)];
    if (after < before || rivalsStrike(this.window, after) < left) return null;
    if (rivalsStrike(this.window, before) >= left) return before;
    while (after - before > 1) {
      const middle = Math.floor((before + after) / 2);
      if (rivalsStrike(this.window, middle) < left) before = middle;
      else after = middle;
    }
    return after;
  }

  /** Books a player's damage. Call it within `store.change`. Fights begun before the boss fell still count. */
  strike(visitor: Visitor, harm: number, row: readonly RankPlant[]): void {
    const now = Math.min(visitor.now, this.window.end);
    const before = this.fall(now);
    const score = this.scoreOf(visitor.player) + harm;
    const key = this._keyOf(visitor.player);
    this._store.scores.put(key, { ...climberOf(visitor, score, row), at: visitor.now, morning: null });
    // Stored, since later strikes change the sum from which `fall` would work it out.
    const fall = before ?? (this.fall(now) === null ? null : now);
    if (fall !== null) this._store.bossFalls.put(this.window.number, fall);
  }

  scoreOf(player: PlayerKey): number {
    return this._store.scores.get(this._keyOf(player))?.score ?? 0;
  }

  /** The board with all who have struck the boss in this window. Rivals strike only until it has fallen. */
  board(visitor: Visitor): Board {
    const now = Math.min(visitor.now, this.window.end);
    const places = ranked(this._players(), strikers(this.window, this.fall(now) ?? now));
    const rows = places.map((climber, ranking) => ({ ...climber, ranking, change: 0 }));
    return seenBy(climberOf(visitor, 0), rows);
  }

  private _keyOf(player: PlayerKey): [string, number, ...PlayerKey] {
    return [BOSS_LADDER, this.window.number, ...player];
  }

  private _players(): Scorer[] {
    return [...this._store.scores.of(BOSS_LADDER, this.window.number).scorers.values()];
  }

  private _struck(): number {
    return this._players().reduce((sum, { score }) => sum + score, 0);
  }
}

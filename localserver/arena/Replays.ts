import type { Database, RootDatabase } from 'lmdb';
import { HOUR } from '#src/framework/data/TimeUtils';
import type { MatchPlayer } from '#src/network/messages/arena';
import { near } from '../ladders/index';
import { Phase, type Room } from '../rooms/Room';
import type { Rooms } from '../rooms/Rooms';
import { rules } from '../rooms/rules';
import { playerOf } from '../rooms/told';
import { bandOf } from '../standings/modes';
import { arenaSearch } from './search';

const SHOWN = 10;
/** More than the list shows: a player who has opened it may still want to see a match that has left it since. */
const KEPT = 100;
/** With fewer replays than this, the best rivals of the ladder play new matches. */
const FEWEST = 4;

interface Side {
  player: MatchPlayer;
  /** The player's division, from 1. */
  section: number;
}

/** A match that has ended. The records of its fights are stored with its room. */
export interface Replay {
  id: string;
  at: number;
  rounds: number;
  sides: readonly [left: Side, right: Side];
  /** Ids of those who like it. */
  likes: readonly string[];
}

/** Matches that everybody may watch, as long as their rooms are kept. */
export class Replays {
  private readonly _replays: Database<Replay, string>;
  /** Ids of the matches opened by `fill` that are still being played. */
  private readonly _awaited = new Set<string>();
  private _waiting: (() => void)[] = [];

  constructor(
    root: RootDatabase,
    private readonly _rooms: Rooms,
  ) {
    this._replays = root.openDB({ name: 'arenaReplays' });
  }

  /** The newest first. */
  list(now: number): Replay[] {
    return this._all.filter(({ at }) => now - at < rules.arena.keptFor).slice(0, SHOWN);
  }

  private get _all(): Replay[] {
    return [...this._replays.getRange()].map(({ value }) => value).sort((a, b) => b.at - a.at);
  }

  find(id: string): Replay | null {
    return this._replays.get(id) ?? null;
  }

  /** Called when a match has ended. Call this and the methods below that write within `store.change`. */
  add({ id, phase, round, seats }: Room, now: number): void {
    for (const [i, old] of this._all.entries())
      if (i >= KEPT || now - old.at >= rules.arena.keptFor) this._replays.remove(old.id);
    const sides = seats.map(({ guest }) => ({
      player: playerOf(guest),
      section: bandOf('arena', guest.score).sectionId,
    }));
    // A match that ends during the preparation was given up: its last round has no fight.
    const rounds = phase === Phase.prepare ? round - 1 : round;
    if (rounds > 0) this._replays.put(id, { id, at: now, rounds, sides: sides as [Side, Side], likes: [] });
    this.giveUp(id);
  }

  /** Called when a match has ended or was called off, so that `ready` no longer waits for it. */
  giveUp(id: string): void {
    this._awaited.delete(id);
    if (this._awaited.size === 0) for (const go of this._waiting.splice(0)) go();
  }

  /** Adds a player's like, once for each player. Returns the number of likes; null if there is no such replay. */
  like(id: string, userId: string): number | null {
    const replay = this.find(id);
    if (!replay) return null;
    const likes = [...new Set([...replay.likes, userId])];
    this._replays.put(id, { ...replay, likes });
    return likes.length;
  }

  /** If there are too few replays, opens matches between the best rivals of the ladder; `ready` waits for these. */
  fill(now: number): void {
    const missing = this._awaited.size > 0 ? 0 : FEWEST - this.list(now).length;
    if (missing <= 0) return;
    const best = near('arena', Number.MAX_SAFE_INTEGER, now, 2 * missing).map(arenaSearch.invite);
    for (let i = 0; i + 1 < best.length; i += 2)
      this._awaited.add(this._rooms.open('arena', best.slice(i, i + 2), now - HOUR).id);
  }

  ready(): Promise<void> {
    return this._awaited.size === 0 ? Promise.resolve() : new Promise((resolve) => this._waiting.push(resolve));
  }
}

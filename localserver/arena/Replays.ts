import type { Database, RootDatabase } from 'lmdb';
import type { MatchPlayer } from '#src/network/messages/arena';
import { near } from '../ladders/index';
import { Phase, type Room } from '../rooms/Room';
import type { Rooms } from '../rooms/Rooms';
import { rules } from '../rooms/rules';
import { playerOf } from '../rooms/told';
import { bandOf } from '../standings/modes';
import { arenaSearch } from './search';

const SHOWN = 10;
/** Who has opened the list may still want to see a match that has left it since. */
const KEPT = 100;
/** With fewer, the first of the ladder show how they play. */
const FEWEST = 4;
const HOUR = 60 * 60_000;

interface Side {
  player: MatchPlayer;
  /** His division, from 1. */
  section: number;
}

/** A match that has ended, beside the records of its fights. */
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
  /** Matches of the ladder's first that are still being played. */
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

  /** Part of a change, like all that follows: a match has ended. */
  add({ id, phase, round, seats }: Room, now: number): void {
    for (const [i, old] of this._all.entries())
      if (i >= KEPT || now - old.at >= rules.arena.keptFor) this._replays.remove(old.id);
    const sides = seats.map(({ guest }) => ({
      player: playerOf(guest),
      section: bandOf('arena', guest.score).sectionId,
    }));
    // Who gives up does so before the fight.
    const rounds = phase === Phase.prepare ? round - 1 : round;
    if (rounds > 0) this._replays.put(id, { id, at: now, rounds, sides: sides as [Side, Side], likes: [] });
    this.giveUp(id);
  }

  /** Nobody waits for this match any more. */
  giveUp(id: string): void {
    this._awaited.delete(id);
    if (this._awaited.size === 0) for (const go of this._waiting.splice(0)) go();
  }

  /** Once for each player. */
  like(id: string, userId: string): number | null {
    const replay = this.find(id);
    if (!replay) return null;
    const likes = [...new Set([...replay.likes, userId])];
    this._replays.put(id, { ...replay, likes });
    return likes.length;
  }

  /** Lets the ladder's first play where there is too little to see; `ready` waits for them. */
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

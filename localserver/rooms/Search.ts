import { shuffle } from '#src/framework/data/random';
import { near } from '../ladders/index';
import type { Rival } from '../ladders/Ladder';
import type { DividedMode } from '../standings/modes';
import type { Guest } from './Room';
import type { Rooms } from './Rooms';
import type { RoomMode } from './rules';

/** In milliseconds. A player who hasn't asked for this long is no longer searching. */
const SILENCE = 10_000;
/** For each rival that a room needs, one of this many is chosen, so that players don't keep meeting the same. */
const CHOICE = 3;

/** How players of a mode find each other. */
export interface Terms {
  mode: RoomMode;
  /** The ladder whose scores count, and whose rivals fill the room. */
  ladder: DividedMode;
  seats: number;
  /** In milliseconds. A player who has searched for this long gets a room, however many others search. */
  patience: number;
  /** In milliseconds. Players who haven't been heard of for this long get no seat: they may have closed their pages. */
  attention: number;
  /** Turns a rival of the ladder into a guest of the room. */
  invite(rival: Rival): Guest;
}

interface Searcher {
  guest: Guest;
  since: number;
  asked: number;
}

/** Players who search for a room. They are kept only in memory, since their clients ask again every few seconds. */
export class Search {
  private readonly _searchers = new Map<string, Searcher>();

  constructor(
    private readonly _rooms: Rooms,
    private readonly _terms: Terms,
  ) {}

  ask(guest: Guest, now: number): void {
    const name = guest.player!.join();
    const since = Math.min(now, this._searchers.get(name)?.since ?? now);
    this._searchers.set(name, { guest, since, asked: now });
  }

  /** Called for players who are connected to the socket: they count as searching without asking again. */
  heard(player: readonly string[], now: number): void {
    const searcher = this._searchers.get(player.join());
    if (searcher) searcher.asked = now;
  }

  /** Since when the player has been searching; null if the player isn't. */
  since(player: readonly string[]): number | null {
    return this._searchers.get(player.join())?.since ?? null;
  }

  cancel(player: readonly string[]): void {
    this._searchers.delete(player.join());
  }

  isDue(now: number): boolean {
    return this._next(now) !== undefined;
  }

  private _present(now: number): Searcher[] {
    return [...this._searchers.values()].filter(({ asked }) => now - asked <= this._terms.attention);
  }

  /** The player who has waited longest, once there are enough for a room or that wait was long enough. */
  private _next(now: number): Searcher | undefined {
    const { patience, seats } = this._terms;
    const present = this._present(now);
    const [first] = present.sort((a, b) => a.since - b.since);
    return first && (present.length >= seats || now - first.since >= patience) ? first : undefined;
  }

  /** Call it within `store.change`. */
  carryOut(now: number): void {
    for (const [name, { asked }] of this._searchers) if (Math.abs(now - asked) > SILENCE) this._searchers.delete(name);
    for (let next = this._next(now); next; next = this._next(now)) this._open(next, now);
  }

  /** Opens a room for the player and others who search, those with the nearest scores first. Rivals fill the rest. */
  private _open({ guest }: Searcher, now: number): void {
    const { mode, seats } = this._terms;
    for (const { guest: each } of [...this._searchers.values()])
      if (this._rooms.isPlaying(each.player!, mode)) this.cancel(each.player!);
    if (this.since(guest.player!) === null) return;
    const distance = (other: Searcher): number => Math.abs(other.guest.score - guest.score);
    const people = this._present(now)
      .sort((a, b) => distance(a) - distance(b))
      .slice(0, seats);
    for (const { guest: each } of people) this.cancel(each.player!);
    this._seat(
      people.map((each) => each.guest),
      now,
    );
  }

  /**
   * Opens a room for these players. If that fails, each gets a room of their own, so that nobody holds up the others.
   */
  private _seat(people: readonly Guest[], now: number): void {
    const { invite, ladder, mode, seats } = this._terms;
    const missing = seats - people.length;
    try {
      const rivals = shuffle(near(ladder, people[0]!.score, now, missing * CHOICE)).slice(0, missing);
      this._rooms.open(mode, [...people, ...rivals.map(invite)], now);
    } catch (error) {
      if (people.length > 1) for (const one of people) this._seat([one], now);
      else console.error(`there is no room for ${people[0]!.player}:`, error);
    }
  }
}

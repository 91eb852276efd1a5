import { shuffle } from '#src/framework/data/random';
import { near } from '../ladders/index';
import type { Rival } from '../ladders/Ladder';
import type { DividedMode } from '../standings/modes';
import type { Guest } from './Room';
import type { Rooms } from './Rooms';
import type { RoomMode } from './rules';

/** Who hasn't asked for so long searches no more. */
const SILENCE = 10_000;
/** For each rival that is needed, so many are looked at: nobody meets the same people in every room. */
const CHOICE = 3;

/** How players of a mode find each other. */
export interface Terms {
  mode: RoomMode;
  /** Whose scores count, and whose people stand in. */
  ladder: DividedMode;
  seats: number;
  /** Who has searched for so long gets his room, whoever else is there. */
  patience: number;
  /** Only who was heard of so recently is seated: others may have closed their pages. */
  attention: number;
  /** Somebody of the ladder, as he sits down. */
  invite(rival: Rival): Guest;
}

interface Searcher {
  guest: Guest;
  since: number;
  asked: number;
}

/** Players who search for a room. It lies in memory: their screens ask every few seconds. */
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

  /** Whoever is connected needn't ask again. */
  heard(player: readonly string[], now: number): void {
    const searcher = this._searchers.get(player.join());
    if (searcher) searcher.asked = now;
  }

  /** Since when he searches; null when he doesn't. */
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

  /** The one who has waited longest, once there are enough for a room or he has waited long enough. */
  private _next(now: number): Searcher | undefined {
    const { patience, seats } = this._terms;
    const present = this._present(now);
    const [first] = present.sort((a, b) => a.since - b.since);
    return first && (present.length >= seats || now - first.since >= patience) ? first : undefined;
  }

  /** Part of a change. */
  carryOut(now: number): void {
    for (const [name, { asked }] of this._searchers) if (Math.abs(now - asked) > SILENCE) this._searchers.delete(name);
    for (let next = this._next(now); next; next = this._next(now)) this._open(next, now);
  }

  /** With the others who search, the nearest first, and with rivals for the rest. */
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

  /** Somebody who can't be seated must not keep the others from playing. */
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

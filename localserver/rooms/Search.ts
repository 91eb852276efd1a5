import { randomUUID } from 'node:crypto';
import { near } from '../ladders/index';
import { rivalGuest } from './guests';
import type { Guest } from './Room';
import type { Rooms } from './Rooms';

const SEATS = 6;
/** Who has searched for so long gets his room. */
const PATIENCE = 6000;
/** Who hasn't asked for so long searches no more. */
const SILENCE = 10_000;

interface Searcher {
  guest: Guest;
  since: number;
  asked: number;
}

/** Players who search for a ranked room. It lies in memory: their screens ask every few seconds. */
export class Search {
  private readonly _searchers = new Map<string, Searcher>();

  constructor(private readonly _rooms: Rooms) {}

  ask(guest: Guest, now: number): void {
    const name = guest.player!.join();
    const since = Math.min(now, this._searchers.get(name)?.since ?? now);
    this._searchers.set(name, { guest, since, asked: now });
  }

  cancel(player: readonly string[]): void {
    this._searchers.delete(player.join());
  }

  isDue(now: number): boolean {
    return [...this._searchers.values()].some(({ since }) => now - since >= PATIENCE);
  }

  /** Part of a change. */
  carryOut(now: number): void {
    for (const [name, { asked }] of this._searchers) if (Math.abs(now - asked) > SILENCE) this._searchers.delete(name);
    for (const searcher of this._searchers.values()) if (now - searcher.since >= PATIENCE) this._open(searcher, now);
  }

  /** With the others who search, the nearest first, and with rivals for the rest. */
  private _open({ guest }: Searcher, now: number): void {
    const distance = (other: Searcher): number => Math.abs(other.guest.score - guest.score);
    const people = [...this._searchers.values()].sort((a, b) => distance(a) - distance(b)).slice(0, SEATS);
    for (const { guest: each } of people) this.cancel(each.player!);
    const rivals = near('rooms', guest.score, now, SEATS - people.length).map(rivalGuest);
    this._rooms.open(randomUUID(), 'ranked', [...people.map((each) => each.guest), ...rivals], now);
  }
}

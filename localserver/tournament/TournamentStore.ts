import type { Database, RootDatabase } from 'lmdb';
import type { PlayerKey } from '../store';
import type { Entrant, KeptFight, Prize, Week } from './Week';

/** A fight of the preliminary, as it is stored for each player in it. */
export interface OwnFight {
  fight: KeptFight;
  /** Indexes of the two in the list of entrants. */
  seats: readonly [left: number, right: number];
}

/** Stores the tournaments. Call the methods that write within `store.change`. */
export class TournamentStore {
  /** As JSON: reading gives a copy. */
  private readonly _weeks: Database<string, number>;
  private readonly _entrants: Database<readonly Entrant[], number>;
  private readonly _fights: Database<KeptFight, [week: number, match: number, round: number]>;
  private readonly _ownFights: Database<readonly OwnFight[], [week: number, entrant: number]>;
  /** Rows that players have brought from the trial. */
  private readonly _entries: Database<Entrant, [week: number, ...PlayerKey]>;
  private readonly _prizes: Database<Prize, [week: number, ...PlayerKey]>;
  /** Players who have confirmed the message that they have reached the finals. */
  private readonly _qualified: Database<true, [week: number, ...PlayerKey]>;
  /** Players who have confirmed the message with their final place. */
  private readonly _received: Database<true, [week: number, ...PlayerKey]>;

  constructor(root: RootDatabase) {
    this._weeks = root.openDB({ name: 'tournaments', encoding: 'string' });
    // Cached, since entrants hardly change, and each answer needs some of them.
    this._entrants = root.openDB({ name: 'tournamentEntrants', cache: true });
    this._fights = root.openDB({ name: 'tournamentFights' });
    this._ownFights = root.openDB({ name: 'tournamentPreliminaries' });
    this._entries = root.openDB({ name: 'tournamentEntries' });
    this._prizes = root.openDB({ name: 'tournamentPrizes' });
    this._qualified = root.openDB({ name: 'tournamentQualified' });
    this._received = root.openDB({ name: 'tournamentPlaces' });
  }

  /** The newest week; null on a new server. */
  current(): Week | null {
    const [number] = this._weeks.getKeys({ reverse: true, limit: 1 });
    return number === undefined ? null : this.week(number);
  }

  week(number: number): Week | null {
    const text = this._weeks.get(number);
    return text === undefined ? null : JSON.parse(text);
  }

  write(week: Week): void {
    this._weeks.put(week.number, JSON.stringify(week));
  }

  /** Null before the trial has closed. */
  entrants(week: number): readonly Entrant[] | null {
    return this._entrants.get(week) ?? null;
  }

  keepEntrants(week: number, entrants: readonly Entrant[]): void {
    this._entrants.put(week, entrants);
  }

  fight(week: number, match: number, round: number): KeptFight | null {
    return this._fights.get([week, match, round]) ?? null;
  }

  keepFight(week: number, match: number, round: number, fight: KeptFight): void {
    this._fights.put([week, match, round], fight);
  }

  ownFights(week: number, entrant: number): readonly OwnFight[] {
    return this._ownFights.get([week, entrant]) ?? [];
  }

  keepOwnFights(week: number, entrant: number, fights: readonly OwnFight[]): void {
    this._ownFights.put([week, entrant], fights);
  }

  entry(week: number, player: PlayerKey): Entrant | null {
    return this._entries.get([week, ...player]) ?? null;
  }

  entries(week: number): Entrant[] {
    return [...this._entries.getRange(of(week))].map(({ value }) => value);
  }

  enter(week: number, player: PlayerKey, entry: Entrant): void {
    this._entries.put([week, ...player], entry);
  }

  prize(week: number, player: PlayerKey): Prize | null {
    return this._prizes.get([week, ...player]) ?? null;
  }

  prizes(week: number): { player: PlayerKey; prize: Prize }[] {
    return [...this._prizes.getRange(of(week))].map(({ key: [, ...player], value }) => ({ player, prize: value }));
  }

  keepPrize(week: number, player: PlayerKey, prize: Prize): void {
    this._prizes.put([week, ...player], prize);
  }

  knowsQualified(week: number, player: PlayerKey): boolean {
    return this._qualified.get([week, ...player]) ?? false;
  }

  noteQualified(week: number, player: PlayerKey): void {
    this._qualified.put([week, ...player], true);
  }

  hasReceived(week: number, player: PlayerKey): boolean {
    return this._received.get([week, ...player]) ?? false;
  }

  receive(week: number, player: PlayerKey): void {
    this._received.put([week, ...player], true);
  }

  /** Deletes everything about the weeks before this one. */
  forgetBefore(week: number): void {
    this._forget({ end: week }, { end: [week] });
    remove(this._entries, { end: [week] });
  }

  /** Forgets how this week and all later ones went. The rows with which players have entered stay. */
  forgetFrom(week: number): void {
    this._forget({ start: week }, { start: [week] });
  }

  private _forget(weeks: object, parts: object): void {
    remove(this._weeks, weeks);
    remove(this._entrants, weeks);
    for (const database of [this._fights, this._ownFights, this._prizes, this._qualified, this._received])
      remove(database, parts);
  }
}

function remove(database: Pick<Database, 'getKeys' | 'remove'>, range: object): void {
  for (const key of database.getKeys(range)) database.remove(key);
}

const of = (week: number): object => ({ start: [week], end: [week + 1] });

import { randomInt } from 'node:crypto';
import { arenaSearch } from '../arena/search';
import { computeRound } from '../fights/computeRound';
import type { PlayedRound, RoundOrder } from '../fights/RoundOrder';
import { Call } from '../requests/Call';
import type { PlayerKey, Store } from '../store';
import { advance, beginRound, expected, isComputed } from './advance';
import { callOffFor, closeRoom } from './calledOff';
import { Memories, type RoomMemory } from './memory';
import { type Guest, isOf, newSeat, Phase, present, type Room, type Seat } from './Room';
import type { Seated } from './RoomStore';
import { rankedSearch } from './rankedSearch';
import { type RoomMode, roomModes, roundOf, rules } from './rules';
import { Search } from './Search';
import { extraLives } from './talents';
import { tellFight } from './told';

const SILENCE = 15_000;
/** Ticks come each second. After a longer break the server has slept, and the players' screens with it. */
const BREAK = 10_000;
/** In milliseconds. A room that can't go on is tried again after `REST`, and closed after `LONGEST_REST`. */
const REST = 60_000;
const LONGEST_REST = 3 * REST;

/** A room before and after a change; `before` is null if the room was just opened. */
export interface RoomMove {
  before: Room | null;
  after: Room;
}

/** A room that couldn't go on was closed; `players` still had seats there. */
export interface RoomClosing {
  players: readonly Seated[];
}

export type RoomChange = RoomMove | RoomClosing;

/** Takes the result of the room's current round, if the thread has computed it. */
function takePlayed(memory: RoomMemory, room: Room): PlayedRound | null {
  const { result } = memory.job ?? {};
  if (!result) return null;
  memory.job = null;
  if (result instanceof Error) throw result;
  return isComputed(room) ? result : null;
}

/** Carries the rooms on: once a second, and before each answer. Requests only note in a room what its players do. */
export class Rooms {
  readonly searches = { ranked: new Search(this, rankedSearch), arena: new Search(this, arenaSearch) };
  private readonly _all = Object.values(this.searches);
  private _changes: RoomChange[] = [];
  private readonly _memories = new Memories();
  /**
   * When each player was last heard of. Only in memory: a heartbeat needn't be stored, and after a start all players
   * count as just heard of.
   */
  private readonly _heard = new Map<string, number>();
  private _last = 0;
  /** Called when a round has been computed. */
  onPlayed = (): void => {};

  constructor(private readonly _store: Store) {
    for (const id of _store.roomStore.ids()) this._memories.begin(id, 0);
  }

  /** Whether there is anything to carry out. If nobody asks for longer than `BREAK`, the server has slept. */
  isDue(now: number): boolean {
    const isWaking = this._memories.size > 0 && this._isWaking(now);
    if (isWaking || this._memories.areDue(now) || this._all.some((search) => search.isDue(now))) return true;
    this._last = now;
    return false;
  }

  private _isWaking = (now: number): boolean => now - this._last > BREAK || now < this._last;

  /**
   * Carries out all that is due. Must come first within `store.change`: an account or a room that was read before would
   * be written back as it was.
   */
  carryOut(now: number): void {
    if (this._isWaking(now)) this._wake(now);
    this._last = now;
    for (const search of this._all) search.carryOut(now);
    if (!this._memories.areDue(now)) return;
    for (const [id, { due }] of this._memories)
      if (due <= now)
        try {
          this._step(id, now);
        } catch (error) {
          // What a change has written stays when it throws, so one room must not stop the others half-way.
          console.error(`room ${id} stands still:`, error);
          this._rest(id, now);
        }
  }

  private _rest(id: string, now: number): void {
    const memory = this._memories.get(id)!;
    memory.still = Math.min(memory.still ?? now, now);
    if (now - memory.still < LONGEST_REST) this._memories.plan(id, now + REST);
    else {
      this._changes.push({ players: closeRoom(this._store, id, now) });
      this._memories.delete(id);
    }
  }

  private _step(id: string, now: number): void {
    const { roomStore } = this._store;
    const memory = this._memories.get(id)!;
    const before = roomStore.read(id);
    if (!before && roomStore.has(id)) throw new Error('it can’t be read');
    if (!before || (before.phase === Phase.over && before.until <= now)) {
      if (before) roomStore.forget(id);
      this._memories.delete(id);
      return;
    }
    const isAway = (seat: Seat): boolean => {
      const { player } = seat.guest;
      return !!player && now - this._heardOf(player, now) > SILENCE && !expected(before).includes(seat);
    };
    const given = { ...before, seats: before.seats.map((seat) => ({ ...seat, isAway: isAway(seat) })) };
    const played = takePlayed(memory, given);
    const { due, ranked, room, settled, wants } = advance(given, now, played);
    // Whatever may fail runs before the first write that mustn't happen twice, so that a failed step can be tried
    // again.
    const bookings = ranked.map((seat) => this._book(room, seat, now));
    for (const [i, { record }] of (played?.fights ?? []).entries())
      if (record && settled) roomStore.keepFight(id, given.round, i, tellFight(settled, i, record));
    if (room.phase === Phase.over && given.phase !== Phase.over) rules[room.mode].closed?.(this._store, given, now);
    roomStore.write(room);
    for (const write of bookings) write();
    for (const { guest, rank, round } of room.seats) {
      const isThrough = rank && !rules[room.mode].tellsRank && (room.phase === Phase.over || round > room.round);
      if (guest.player && isThrough) roomStore.unseat(guest.player, room);
    }
    this._changes.push({ before, after: room });
    if (room.phase !== before.phase || room.round !== before.round) memory.still = null;
    if (wants && !memory.job) void this._compute(id, memory, wants);
    // The room is looked at earlier, since one of its players may fall silent.
    this._memories.plan(id, wants || present(room).length === 0 ? due : Math.min(due, now + SILENCE / 3));
  }

  private async _compute(id: string, memory: RoomMemory, order: RoundOrder) {
    const job: RoomMemory['job'] = { result: null };
    memory.job = job;
    job.result = await computeRound(this._store.fights, order).catch((error: Error) => error);
    this._memories.plan(id, 0);
    this.onPlayed();
  }

  /**
   * Works out what the rank brings, and returns a function that writes it. An error in one player's record doesn't stop
   * the others.
   */
  private _book(room: Room, seat: Seat, now: number): () => void {
    const { id, mode } = room;
    const { player } = seat.guest;
    if (!player || !this._store.accounts.get(player)) return () => {};
    try {
      const call = new Call(this._store, now, player);
      rules[mode].ended(call, room, seat);
      return () => call.save();
    } catch (error) {
      console.error(`${player} has nothing of their rank in room ${id}:`, error);
      return () => callOffFor(this._store, id, { mode, player }, now);
    }
  }

  private _heardOf(player: PlayerKey, now: number): number {
    const name = player.join();
    const at = Math.min(this._heard.get(name) ?? now, now);
    this._heard.set(name, at);
    return at;
  }

  /**
   * Called after a start, a sleep or a moved clock: no player counts as silent yet, and no phase ends before players
   * could be back.
   */
  private _wake(now: number): void {
    for (const id of this._memories.keys())
      try {
        this._rouse(id, now);
      } catch {
        // The room's next step reports what is wrong with it.
        this._memories.plan(id, now);
      }
  }

  private _rouse(id: string, now: number): void {
    const room = this._store.roomStore.read(id);
    // A finished room isn't due again until it is deleted.
    this._memories.plan(id, room?.phase === Phase.over ? room.until : now);
    if (!room || room.phase === Phase.over || (present(room).length === 0 && room.since <= now)) return;
    const { fightTime, prepareTime } = rules[room.mode];
    room.since = Math.min(room.since, now);
    const most = now + (room.phase === Phase.prepare ? prepareTime : fightTime);
    room.until = Math.min(Math.max(room.until, now + SILENCE), most);
    this._store.roomStore.write(room);
    for (const { guest, isAway } of room.seats) if (guest.player && !isAway) this._heard.set(guest.player.join(), now);
  }

  /**
   * Opens a room. Call it within `store.change`. A room without players that is opened in the past is played out as
   * fast as the thread can.
   */
  open(mode: RoomMode, guests: readonly Guest[], now: number): Room {
    const { builtRounds, lives, rounds } = rules[mode];
    const id = this._newId();
    const seats = guests.map((guest) => newSeat(guest, lives + extraLives(guest.talent), roundOf(rounds, 1).sunNum));
    const seed = [...id].reduce((sum, sign) => (sum * 33 + sign.charCodeAt(0)) >>> 0, 7);
    const builds = builtRounds > 0 && guests.some(({ player, row }) => !player && !row);
    const [phase, round] = builds ? [Phase.opening, 0] : [Phase.prepare, 1];
    const room: Room = { id, mode, seed, round, phase, since: now, until: now, seats, matches: [], earlier: [] };
    if (!builds) beginRound(room, now);
    this._store.roomStore.write(room);
    for (const { player } of guests) {
      if (!player) continue;
      this._store.roomStore.seat(player, room);
      this._heard.set(player.join(), now);
    }
    this._memories.begin(id, now);
    this._changes.push({ before: null, after: room });
    return room;
  }

  /** Returns an unused id. It fits into 32 bits, like the match numbers in messages of the socket. */
  private _newId(): string {
    for (;;) {
      const id = String(randomInt(1, 2 ** 31));
      if (!this._memories.has(id)) return id;
    }
  }

  /**
   * What has happened to rooms since the last call. Take it within the same `store.change`, and announce it once that
   * is done.
   */
  takeChanges(): RoomChange[] {
    const changes = this._changes;
    this._changes = [];
    return changes;
  }

  heard(player: PlayerKey, now: number): void {
    const name = player.join();
    const ids = roomModes.flatMap((mode) => this._store.roomStore.placeOf(player, mode) ?? []);
    if (ids.length === 0) return;
    // A player who comes back is waited for again, at once.
    if (now - (this._heard.get(name) ?? now) > SILENCE) for (const id of ids) this._memories.plan(id, now);
    this._heard.set(name, now);
  }

  /** The room to which a login leads the player back; null if there is none. */
  roomOf(player: PlayerKey, mode: RoomMode): Room | null {
    const id = this._store.roomStore.placeOf(player, mode);
    return id ? this._store.roomStore.read(id) : null;
  }

  /**
   * Does the player still play in a room of this mode? Searches check it, since a player may have asked again while the
   * first room was still being written.
   */
  isPlaying(player: PlayerKey, mode: RoomMode): boolean {
    return !!this.roomOf(player, mode)?.seats.some((seat) => isOf(player, seat) && !seat.rank);
  }

  /**
   * Call it within `store.change` to note what a player does. What follows from it is carried out before the next
   * answer.
   */
  note(room: Room): void {
    this._changes.push({ before: this._store.roomStore.read(room.id), after: room });
    this._store.roomStore.write(room);
    this._memories.plan(room.id, 0);
  }

  /** The player's room and seat; null if there is no such room. `id` comes from the client and may be anything. */
  find(player: PlayerKey, id: string): { room: Room; seat: Seat } | null {
    const room = this._memories.has(id) ? this._store.roomStore.read(id) : null;
    const seat = room?.seats.find((each) => isOf(player, each));
    return room && seat ? { room, seat } : null;
  }
}

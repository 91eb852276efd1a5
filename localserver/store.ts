import { randomBytes } from 'node:crypto';
import { join } from 'node:path';
import { type Database, open } from 'lmdb';
import { DAY } from '#src/framework/data/TimeUtils';
import type { Fields } from '#src/network/proto/codec';
import type { Notice } from '#src/network/proto/messages';
import { Replays } from './arena/Replays';
import { Disk } from './Disk';
import { Fights } from './fights/Fights';
import { Lineups } from './Lineups';
import { Scores } from './ladders/Scores';
import { DailyCount } from './market/DailyCount';
import { Lendings } from './market/Lendings';
import { PlayedRuns } from './rivals/PlayedRuns';
import { RoomStore } from './rooms/RoomStore';
import { Rooms } from './rooms/Rooms';
import { luckIdOf } from './services/player';
import { Skips } from './skips/Skips';
import { Tournament } from './tournament/Tournament';
import { TournamentStore } from './tournament/TournamentStore';

/** A player on one game server: game id, open id, server id. */
export type PlayerKey = [gameId: string, openId: string, serverId: string];

export interface StoredSave {
  version: number;
  /** The record as the client has packed it. */
  data: string;
}

interface FirstAnswer {
  at: number;
  text: string;
}

/** How long an answer is kept, in milliseconds. */
const KEPT = DAY;
/** How many old answers are checked with each new one: more than one, or they would pile up. */
const LOOKED_AT = 5;
/** The most answers that are kept for one player: more than are given until a lost one is asked for again. */
const MOST_ANSWERS = 500;

/** All stored data of players, in one database file. */
export class Store {
  /** The game server's record of each player, as JSON: reading gives a copy that a request may change. */
  readonly accounts: Database<string, PlayerKey>;
  /** The records that the clients keep by themselves, by player and save key. */
  readonly saves: Database<StoredSave, [...PlayerKey, dataKey: string]>;
  /** What was answered to requests that the client may send again. */
  readonly answers: Database<FirstAnswer, [...PlayerKey, requestId: string]>;
  /** Dates of birth from the real-name check, in milliseconds. */
  readonly births: Database<number, [gameId: string, openId: string]>;
  private readonly _userIds: Database<string, PlayerKey>;
  readonly lineups: Lineups;
  readonly scores: Scores;
  readonly lendings: Lendings;
  private readonly _leases: DailyCount;
  /** When world bosses fell, by the number of their window. Stored with a player's strike: see `WorldBoss.strike`. */
  readonly bossFalls: Database<number, number>;
  /**
   * Fights under way and skips aren't stored: when the server stops, players whose endless run was being skipped fight
   * on by themselves.
   */
  readonly fights = new Fights();
  readonly skips = new Skips(this.fights);
  readonly playedRuns = new PlayedRuns(this.fights);
  readonly roomStore: RoomStore;
  readonly rooms: Rooms;
  readonly tournaments: TournamentStore;
  readonly tournament: Tournament;
  readonly replays: Replays;
  readonly disk: Disk;
  private readonly _root;
  /** The last of the old answers that was looked at; undefined before the first. */
  private _lookedAt: [...PlayerKey, requestId: string] | undefined;
  private _notices: Fields<Notice>[] = [];

  constructor(folder: string) {
    this.disk = new Disk(folder);
    // With `overlappingSync: false`, a change counts as done once it is on the disk, not only in memory.
    this._root = open({ path: join(folder, 'players.mdb'), overlappingSync: false, maxDbs: 64 });
    // The database would end the server if the first change to a restored backup deleted much: a small one comes first.
    if (!this.disk.isFull) this._root.putSync('opened', true);
    this.accounts = this._root.openDB({ name: 'accounts', encoding: 'string' });
    this.saves = this._root.openDB({ name: 'saves' });
    this.answers = this._root.openDB({ name: 'answers' });
    this.births = this._root.openDB({ name: 'births' });
    this._userIds = this._root.openDB({ name: 'userIds', encoding: 'string' });
    this.lineups = new Lineups(this._root);
    this.scores = new Scores(this._root);
    this.lendings = new Lendings(this._root);
    this._leases = new DailyCount(this.lendings);
    this.bossFalls = this._root.openDB({ name: 'bossFalls' });
    this.roomStore = new RoomStore(this._root);
    this.rooms = new Rooms(this);
    this.tournaments = new TournamentStore(this._root);
    this.tournament = new Tournament(this);
    this.replays = new Replays(this._root, this.rooms);
  }

  /** Runs the work alone; resolves when its changes are on the disk. */
  change<T>(work: () => T): Promise<T> {
    return this.disk.keep(() => this._root.transaction(work));
  }

  /** Has anything fallen due that can be carried out? */
  isDue(now: number): boolean {
    // Asked in any case: by this the rooms know that the server was awake.
    const areRoomsDue = this.rooms.isDue(now);
    return (this.tournament.isDue(now) || this._leases.isDue(now) || areRoomsDue) && !this.disk.isFull;
  }

  /** Must come first within `change`: an account that was read before would be written back as it was. */
  carryOut(now: number): void {
    this.rooms.carryOut(now);
    this.tournament.carryOut(now);
    this._leases.carryOut(now);
  }

  /** Sends a notice to all players once the current change is on the disk. */
  tellAll(notice: Fields<Notice>): void {
    this._notices.push(notice);
  }

  takeNotices(): Fields<Notice>[] {
    return this._notices.splice(0);
  }

  /** The id by which other players know this one. The open id would let them log in as this player. */
  userIdOf(player: PlayerKey): string {
    return this._userIds.get(player) ?? luckIdOf(player);
  }

  /** Gives a new player a random id for others to see. Call it within the change that creates the player's account. */
  giveUserId(player: PlayerKey): void {
    this._userIds.put(player, randomBytes(8).toString('hex'));
  }

  countPlayers(): number {
    return this.accounts.getKeysCount();
  }

  /**
   * Stores an answer and deletes outdated ones. Call it within `change`. Only a few old answers are checked with each
   * new one: on a full server a day has hundreds of thousands.
   */
  keepAnswer(player: PlayerKey, requestId: string, answer: FirstAnswer): void {
    const { answers } = this;
    const others = [...answers.getRange({ start: this._lookedAt, limit: LOOKED_AT })];
    for (const { key, value } of others) if (value.at < answer.at - KEPT) answers.remove(key);
    this._lookedAt = others.length < LOOKED_AT ? undefined : others.at(-1)!.key;
    this._forgetAnswers(player, answer.at);
    answers.put([...player, requestId], answer);
  }

  /** Deletes half of a player's answers once there are too many: half at once, so that they are rarely read. */
  private _forgetAnswers(player: PlayerKey, now: number): void {
    const { answers } = this;
    const [gameId, openId, serverId] = player;
    // up to the first key of another player
    const own = { start: player, end: [gameId, openId, `${serverId}\u0001`] } as object;
    // A copy, since the count writes into what it is given.
    if (answers.getKeysCount({ ...own }) < MOST_ANSWERS) return;
    // Answers with a later time are from before the clock was set back, and count as the oldest.
    const timeOf = ({ at }: FirstAnswer): number => (at > now ? 0 : at);
    const all = [...answers.getRange(own)].sort((a, b) => timeOf(a.value) - timeOf(b.value));
    for (const { key } of all.slice(0, MOST_ANSWERS / 2)) answers.remove(key);
  }

  async close(): Promise<void> {
    await this.fights.close();
    await this._root.close();
  }
}

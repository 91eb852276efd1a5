import { randomBytes } from 'node:crypto';
import { join } from 'node:path';
import { type Database, open } from 'lmdb';
import type { Fields } from '#src/network/proto/codec';
import type { Notice } from '#src/network/proto/messages';
import type { ServerTables } from '#src/tables/server/index';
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
  /** As the client packed it. */
  data: string;
}

interface FirstAnswer {
  at: number;
  text: string;
}

/** An answer is kept for so long. */
const DAY = 24 * 60 * 60 * 1000;
/** More than come, or they would pile up. */
const LOOKED_AT = 5;
/** Of one player: more than he is told while a lost answer is on its way. */
const MOST_ANSWERS = 500;

/** What players leave behind, in one file. */
export class Store {
  /** The game server's record of each player, as JSON: reading gives a copy that a request may change. */
  readonly accounts: Database<string, PlayerKey>;
  /** The players' own records, by player and save key. */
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
  /** When the world's bosses fell, by window, if players had a part in it. */
  readonly bossFalls: Database<number, number>;
  /** Lost when the server stops, like the skips: there players fight on by themselves. */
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
    // A change counts as done once it is on the disk, not only in memory.
    this.disk = new Disk(folder);
    this._root = open({ path: join(folder, 'players.mdb'), overlappingSync: false, maxDbs: 64 });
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

  /** Part of a change, and its first part: whoever reads an account before it writes back an old one. */
  carryOut(now: number, tables: ServerTables): void {
    this.rooms.carryOut(now, tables);
    this.tournament.carryOut(now, tables);
    this._leases.carryOut(now);
  }

  /** Everybody hears of it once the change is on the disk. */
  tellAll(notice: Fields<Notice>): void {
    this._notices.push(notice);
  }

  takeNotices(): Fields<Notice>[] {
    return this._notices.splice(0);
  }

  /** What other players know this one by. The open id would let them log in. */
  userIdOf(player: PlayerKey): string {
    return this._userIds.get(player) ?? luckIdOf(player);
  }

  /** Part of the change in which he comes. */
  giveUserId(player: PlayerKey): void {
    this._userIds.put(player, randomBytes(8).toString('hex'));
  }

  countPlayers(): number {
    return this.accounts.getKeysCount();
  }

  /** Part of a change. A few others are looked at with each new one: on a full server a day has hundreds of thousands. */
  keepAnswer(player: PlayerKey, requestId: string, answer: FirstAnswer): void {
    const { answers } = this;
    const others = [...answers.getRange({ start: this._lookedAt, limit: LOOKED_AT })];
    for (const { key, value } of others) if (value.at < answer.at - DAY) answers.remove(key);
    this._lookedAt = others.length < LOOKED_AT ? undefined : others.at(-1)!.key;
    this._forgetAnswers(player, answer.at);
    answers.put([...player, requestId], answer);
  }

  /** Half of them at once, so that they are rarely read. */
  private _forgetAnswers(player: PlayerKey, now: number): void {
    const { answers } = this;
    const [gameId, openId, serverId] = player;
    // up to the first key that isn't his
    const own = { start: player, end: [gameId, openId, `${serverId}\u0001`] } as object;
    // A copy, since the count writes into what it is given.
    if (answers.getKeysCount({ ...own }) < MOST_ANSWERS) return;
    // What seems to come is from before the clock was set back.
    const timeOf = ({ at }: FirstAnswer): number => (at > now ? 0 : at);
    const all = [...answers.getRange(own)].sort((a, b) => timeOf(a.value) - timeOf(b.value));
    for (const { key } of all.slice(0, MOST_ANSWERS / 2)) answers.remove(key);
  }

  async close(): Promise<void> {
    await this.fights.close();
    await this._root.close();
  }
}

import type { Fields } from '#src/network/proto/codec';
import { ExternalMessage, Notice } from '#src/network/proto/messages';
import { LoginC2S } from '#src/network/proto/ProtoAccount';
import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import type { Account } from '../accounts/Account';
import { DiskFull } from '../Disk';
import type { Call } from '../requests/Call';
import type { GameServer } from '../services/gameServer';
import type { PlayerKey } from '../store';
import type { Hall } from '../tournament/Hall';
import { commands } from './commands';
import { type Connection, Session } from './Session';
import { read, SocketRefusal } from './SocketRefusal';
import { Patience } from './talk';

export interface SocketOptions {
  /** The players' records as JSON. */
  accounts: { get(player: PlayerKey): string | undefined };
  userIdOf(player: PlayerKey): string;
  /** Milliseconds. */
  now?: () => number;
  /** The game itself; without it there is only chat. */
  game?: Pick<GameServer, 'visit'>;
  hall?: Hall;
  /** Called with each message of a player who has logged in: a sign of life. */
  heard?(player: PlayerKey): void;
  /** Called when a player's connection is lost, or another one of the same player takes its place. */
  left?(player: PlayerKey): void;
}

/** The most unanswered messages of one connection: far more than the game ever sends at once. */
const MOST_WAITING = 100;
/** How long a connection may stay without a login, in milliseconds. The game logs in as soon as its socket is open. */
const TIME_TO_LOG_IN = 60_000;

/** Holds the connections of all players, and answers their messages. */
export class SocketServer {
  readonly now: () => number;
  readonly patience = new Patience();
  private readonly _sessions = new Set<Session>();
  private readonly _unknown = new Set<number>();

  constructor(private readonly _options: SocketOptions) {
    this.now = _options.now ?? Date.now;
  }

  add(connection: Connection): void {
    const session = new Session(connection);
    this._sessions.add(session);
    const patience = setTimeout(() => {
      if (!session.player) connection.terminate();
    }, TIME_TO_LOG_IN).unref();
    connection.on('close', () => {
      clearTimeout(patience);
      this._sessions.delete(session);
      this.leave(session);
    });
    let waiting = 0;
    connection.on('message', async (data) => {
      if (waiting >= MOST_WAITING) return connection.terminate();
      waiting++;
      await this._receive(session, data);
      waiting--;
    });
  }

  /** Called when a connection is lost, or another one of the same player takes its place. */
  leave({ player }: Session): void {
    if (player) this._options.left?.(player);
  }

  account(player: PlayerKey): Account | null {
    const text = this._options.accounts.get(player);
    return text === undefined ? null : (JSON.parse(text) as Account);
  }

  userIdOf(player: PlayerKey): string {
    return this._options.userIdOf(player);
  }

  find(player: PlayerKey): Session | undefined {
    const name = String(player);
    return [...this._sessions].find((session) => String(session.player) === name);
  }

  /** Finds a player's session by the id that other players know the player by. */
  findUser(userId: string): Session | undefined {
    return [...this._sessions].find((session) => session.player && session.userId === userId);
  }

  /** Sends a message to everybody who has logged in. */
  sendToAll(id: ProtoEventType, data: Uint8Array): void {
    for (const session of this.players) session.send(id, data);
  }

  sendNotice(notice: Fields<Notice>): void {
    this.sendToAll(ProtoEventType.ProtoChatNoticeS2C, Notice.encode(notice).finish());
  }

  /** Runs work on the player's record, and on whatever else the game server stores. */
  visit<T>({ openId, player }: Session, work: (call: Call) => T): Promise<T> {
    if (!this._options.game) throw new SocketRefusal(ProtoErrorCode.绑定的游戏逻辑服不存在);
    return this._options.game.visit(player!, openId, work);
  }

  /** The hall of the tournament. Throws a refusal if the server has none. */
  get hall(): Hall {
    if (!this._options.hall) throw new SocketRefusal(ProtoErrorCode.绑定的游戏逻辑服不存在);
    return this._options.hall;
  }

  /** Everybody who has logged in. */
  get players(): Session[] {
    return [...this._sessions].filter(({ player }) => player);
  }

  /**
   * Tells players what has changed in the tournament. With a `speaker`, only those whom the speaker's message concerns:
   * all others are told within a second.
   */
  tellHall(speaker?: Session): void {
    const { hall } = this._options;
    hall?.tell(speaker ? hall.around(speaker, this.players) : this.players);
  }

  private async _receive(session: Session, frame: Uint8Array): Promise<void> {
    let id = 0;
    if (session.player) this._options.heard?.(session.player);
    try {
      const { cmdMerge, data } = read(ExternalMessage, frame);
      id = cmdMerge ?? 0;
      if (id === 0) session.send();
      else await this._answer(session, id, data);
    } catch (error) {
      const isKnown = error instanceof SocketRefusal || error instanceof DiskFull;
      if (!isKnown) console.error(`socket message ${nameOf(id)}:`, error);
      session.refuse(id, error instanceof SocketRefusal ? error.code : ProtoErrorCode.系统其它错误);
    }
  }

  private _answer(session: Session, id: number, data: Uint8Array): void | Promise<void> {
    const command = commands[id];
    if (!command) {
      if (id in ProtoEventType && !this._unknown.has(id)) {
        console.warn(`The local server can't answer socket message ${nameOf(id)} yet.`);
        this._unknown.add(id);
      }
      throw new SocketRefusal(ProtoErrorCode.路由错误);
    }
    if (id !== LoginC2S.id && !session.player) throw new SocketRefusal(ProtoErrorCode.请先登录);
    return command(this, session, data);
  }
}

/** Names a message for the log, by its command and route. */
const nameOf = (id: number): string => `${id >> 16}/${id & 0xffff}`;

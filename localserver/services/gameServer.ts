import type { FastifyInstance } from 'fastify';
import { Repeated, scramble, unscramble } from '#src/network/http/scramble';
import { fits } from '#src/network/messages/fields';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { catalogue, type Exchange, type RequestPath, successOf } from '#src/network/messages/requests/index';
import type { Fields } from '#src/network/proto/codec';
import type { Notice } from '#src/network/proto/messages';
import { Call } from '../requests/Call';
import { impossible, NO_SUCH_REQUEST, Refusal } from '../requests/Refusal';
import { onlyReads, type Requests } from '../requests/Requests';
import type { RoomChange } from '../rooms/Rooms';
import type { PlayerKey, Store } from '../store';
import { isForTesters } from '../testers';
import { isBoundedBody } from './bounds';
import { type JsonObject, LONGEST_BODY, parseObject } from './json';
import { readId, readPlayer } from './player';

/** A request's body, unscrambled. A client with a session key scrambles with it, and expects the same of the reply. */
interface Opened {
  body: JsonObject | null;
  /** The key with which to scramble the reply; empty for a plain one. */
  key: string;
}

function open(body: JsonObject | null, key: string): Opened {
  if (typeof body?.parm !== 'string') return { body, key: '' };
  const { parm } = body;
  if (parm.startsWith('{')) return { body: parseObject(parm), key: '' };
  return { body: key ? parseObject(unscramble(parm, key, LONGEST_BODY)) : null, key };
}

interface Answer {
  text: string;
  /** The key with which to scramble the text; empty for plain text. */
  key: string;
}

/** From so many characters on, it is worth checking whether the path's last answer was the same. */
const LARGE = 10_000;

type AnyRequest = (call: Call, body: JsonObject) => object;

/** Whether the game itself sends this request. Anybody may send any path; only the game's are worth remembering. */
const isInCatalogue = (path: string): path is RequestPath => Object.hasOwn(catalogue, path);

/** Answers the requests of the game itself. */
export class GameServer {
  private readonly _unknown = new Set<string>();
  /** The last large answer of each path: most are tables, which every player fetches. */
  private readonly _large = new Map<string, Repeated>();
  onRooms = (_changes: readonly RoomChange[]): void => {};
  onNotice = (_notice: Fields<Notice>): void => {};

  constructor(
    private readonly _requests: Requests,
    private readonly _store: Store,
    private readonly _now: () => number,
    private readonly _testers: readonly string[] = [],
  ) {}

  addTo(app: FastifyInstance): void {
    for (const base of ['/data/', '/data2/']) {
      app.route<{ Querystring: JsonObject; Params: { '*': string } }>({
        url: `${base}*`,
        method: ['GET', 'POST'],
        handler: ({ method, params: { '*': path }, query, body }) =>
          this._answer(path, query, method === 'POST' ? parseObject(body) : this._mayBeLink(path) ? query : null),
      });
    }
  }

  /** Answers a request. Resolves when everything that the reply tells is on the disk. */
  private async _answer(path: string, query: JsonObject, sent: JsonObject | null): Promise<string> {
    const fields = { ...sent, ...query };
    const player = readPlayer(fields);
    const newCall = () => new Call(this._store, this._now(), player, String(fields.openId));
    const isDue = this._store.isDue(this._now());
    const answer =
      (isDue ? null : this._read(path, newCall, sent)) ?? (await this._work(() => this._change(path, newCall(), sent)));
    return answer.key ? this._scramble(path, answer) : answer.text;
  }

  private _scramble(path: string, { key, text }: Answer): string {
    if (text.length < LARGE || !isInCatalogue(path)) return scramble(text, key);
    const last = this._large.get(path);
    const answer = last?.text === text ? last : new Repeated(text);
    this._large.set(path, answer);
    return answer.under(key);
  }

  /**
   * Runs `work` as a change, together with all that has fallen due. What happened to rooms is announced once the change
   * is on the disk.
   */
  private async _work<T>(work: () => T): Promise<T> {
    const { rooms } = this._store;
    const { changes, notices, result } = await this._store.change(() => {
      // comes first: what rooms write to accounts must not be overwritten
      this._store.carryOut(this._now());
      return { result: work(), changes: rooms.takeChanges(), notices: this._store.takeNotices() };
    });
    // the caller gets the answer first
    if (changes.length > 0) setImmediate(() => this.onRooms(changes));
    for (const notice of notices) setImmediate(() => this.onNotice(notice));
    return result;
  }

  /** Carries out what has fallen due since the last time, even if nobody asks for anything. */
  async carryOut(): Promise<void> {
    if (this._store.isDue(this._now())) await this._work(() => {});
  }

  /** Runs the work of a socket message on the player's record. What the player does in a room takes effect at once. */
  visit<T>(player: PlayerKey, openId: string, work: (call: Call) => T): Promise<T> {
    return this._work(() => {
      const call = new Call(this._store, this._now(), player, openId);
      const result = work(call);
      call.save();
      this._store.carryOut(this._now());
      return result;
    });
  }

  /**
   * Whether a request may come as a GET. Any page can have a picture loaded or a link followed, which is a GET, so a
   * GET may only read. Testers' requests are excepted: these may be typed as addresses.
   */
  private _mayBeLink(path: string): boolean {
    const request = this._find(path);
    return isForTesters(path) || (!!request && onlyReads(request));
  }

  /** Answers a request that only reads; null if it doesn't, or if the player's record has to be stored. */
  private _read(path: string, newCall: () => Call, sent: JsonObject | null): Answer | null {
    const request = this._find(path);
    if (!request || !onlyReads(request)) return null;
    const call = newCall();
    const { body, key } = open(sent, call.sessionKey);
    const text = JSON.stringify(this._carryOut(path, call, body));
    return call.hasChanged ? null : { text, key };
  }

  private _change(path: string, call: Call, sent: JsonObject | null): Answer {
    const { sender: player } = call;
    const { body, key } = open(sent, call.sessionKey);
    const request = this._find(path);
    // Reading twice does no harm, so only changes are remembered by their id.
    const requestId = request && !onlyReads(request) ? readId(body?.requestId) : null;
    const first = player && requestId ? this._store.answers.get([...player, requestId]) : undefined;
    if (first) return { text: first.text, key };
    call.requestId = requestId;
    const reply = this._carryOut(path, call, body);
    if (reply.error === successOf(path)) call.save();
    const text = JSON.stringify(reply);
    if (player && requestId && this._store.accounts.doesExist(player))
      this._store.keepAnswer(player, requestId, { at: call.now, text });
    return { text, key };
  }

  private _find(path: string): AnyRequest | null {
    return Object.hasOwn(this._requests, path) ? (this._requests[path as RequestPath] as AnyRequest) : null;
  }

  private _carryOut(path: string, call: Call, body: JsonObject | null): ServerReply {
    const request = isForTesters(path) && !this._testers.includes(call.openId) ? null : this._find(path);
    try {
      if (!request) throw this._unknownRequest(path);
      const { body: expected, once }: Exchange = catalogue[path as RequestPath];
      if (!body || !fits(body, expected) || !isBoundedBody(body, expected)) impossible();
      const booked = once && { bookedAt: call.now };
      return { error: successOf(path), ...request(call, body), ...call.gains, ...booked };
    } catch (error) {
      if (error instanceof Refusal) return { error: error.code, msg: error.message };
      console.error(`${path}:`, error);
      return { error: ResCode.SERVER_ERROR, msg: '服务器错误' };
    }
  }

  private _unknownRequest(path: string): Refusal {
    if (isInCatalogue(path) && !this._unknown.has(path)) {
      console.warn(`The local server can't answer "${path}" yet.`);
      this._unknown.add(path);
    }
    return new Refusal(NO_SUCH_REQUEST, `本地服务器还没有接口${path}`);
  }
}

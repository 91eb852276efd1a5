import type { FastifyInstance } from 'fastify';
import { Repeated, scramble, unscramble } from '#src/network/http/scramble';
import { fits } from '#src/network/messages/fields';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { catalogue, type Exchange, type RequestPath, successOf } from '#src/network/messages/requests/index';
import type { Fields } from '#src/network/proto/codec';
import type { Notice } from '#src/network/proto/messages';
import type { ServerTables } from '#src/tables/server/index';
import { Call } from '../requests/Call';
import { NO_SUCH_REQUEST, Refusal } from '../requests/Refusal';
import { onlyReads, type Requests } from '../requests/Requests';
import type { RoomChange } from '../rooms/Rooms';
import type { PlayerKey, Store } from '../store';
import { isForTesters } from '../testers';
import { isBoundedBody } from './bounds';
import { type JsonObject, LONGEST_BODY, parseObject } from './json';
import { readId, readPlayer } from './player';

/** The client scrambles under the session key once it holds one, and then expects the same of the reply. */
interface Opened {
  body: JsonObject | null;
  /** For the reply; empty for a plain one. */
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
  /** The one to scramble it under; empty for plain text. */
  key: string;
}

/** Answers with so many characters are worth looking whether somebody has had the same one. */
const LARGE = 10_000;

type AnyRequest = (call: Call, body: JsonObject) => object;

/** Anybody may send any path; only what the game asks for is worth remembering. */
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
    private readonly _tables: ServerTables,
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

  /** Resolves when everything that the reply tells is on the disk. */
  private async _answer(path: string, query: JsonObject, sent: JsonObject | null): Promise<string> {
    const fields = { ...sent, ...query };
    const player = readPlayer(fields);
    const newCall = () => new Call(this._tables, this._store, this._now(), player, String(fields.openId));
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

  /** A change, and what comes of it in the rooms. They tell it once it is on the disk. */
  private async _work<T>(work: () => T): Promise<T> {
    const { rooms } = this._store;
    const { changes, notices, result } = await this._store.change(() => {
      // first of all: what they write to accounts must not be overwritten
      this._store.carryOut(this._now(), this._tables);
      return { result: work(), changes: rooms.takeChanges(), notices: this._store.takeNotices() };
    });
    // whoever has asked hears his answer first
    if (changes.length > 0) setImmediate(() => this.onRooms(changes));
    for (const notice of notices) setImmediate(() => this.onNotice(notice));
    return result;
  }

  /** What has fallen due since the last time, whoever asks or doesn't. */
  async carryOut(): Promise<void> {
    if (this._store.isDue(this._now())) await this._work(() => {});
  }

  /** For those who don't come by a request: what they do to a room takes effect at once. */
  visit<T>(player: PlayerKey, openId: string, work: (call: Call) => T): Promise<T> {
    return this._work(() => {
      const call = new Call(this._tables, this._store, this._now(), player, openId);
      const result = work(call);
      call.save();
      this._store.carryOut(this._now(), this._tables);
      return result;
    });
  }

  /** Whatever loads a picture or follows a link asks with a GET, so that changes nothing. Testers may type theirs. */
  private _mayBeLink(path: string): boolean {
    const request = this._find(path);
    return isForTesters(path) || (!!request && onlyReads(request));
  }

  /** Null when there is something to change. */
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
    // Nothing comes of reading twice.
    const requestId = request && !onlyReads(request) ? readId(body?.requestId) : null;
    const first = player && requestId ? this._store.answers.get([...player, requestId]) : undefined;
    if (first) return { text: first.text, key };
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
      if (!body || !fits(body, expected) || !isBoundedBody(body, expected)) throw new Refusal(ResCode.PARAM_ERROR);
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

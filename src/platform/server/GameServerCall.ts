import { guarded, once, services } from '#engine';
import { gg } from '#src/framework/gg';
import { scramble, unscramble, unscrambling } from '#src/network/http/scramble';
import { HttpFailure, type HttpRequest, JSON_TYPE, queryText, send } from '#src/network/http/send';
import { sendLast } from '#src/network/http/sendLast';
import { inSlices } from '#src/network/http/steps';
import type { IdentityQuery, ScrambledBody, ServerReply, Stamp } from '#src/network/messages/http';
import { catalogue, type Exchange, type Fields, type FreePath } from '#src/network/messages/requests/index';
import { upper } from '#src/upper/index';
import { playerRef } from '../account/playerRef';
import { platform } from '../records/current';
import { deployment } from '../records/deployment';
import { vq_common } from '../vq_common';
import { requestUrl } from './requestUrl';

/** Gets the reply's text; what its `error` means is up to the caller. */
export type OnReply = (text: string) => void;
export type OnFailure = (failure: unknown) => void;
export type Method = 'POST' | 'GET';

/** How a request differs from the rest, which are scrambled POSTs that go out even while server storage is off. */
export interface Way {
  plain?: boolean;
  /** Not sent while server storage is off. */
  unforced?: boolean;
  method?: Method;
  /** Called when a request without `fail` has failed a second time. */
  onRetryFail?: () => void;
  /**
   * The request is given up while the server can't be reached; all others wait until it is back. `ServerIsBack` tells
   * of that.
   */
  quiet?: boolean;
}

interface Call {
  url: string;
  data: object | null;
  ok: OnReply;
  fail: OnFailure | null;
  method: Method;
  encode: boolean;
  force: boolean;
  onRetryFail: (() => void) | null;
  quiet: boolean;
  /** Only for calls that are repeated automatically. */
  requestId?: string;
}

const RETRY_MS = 3000;

/**
 * Other calls first wait for a check of the login. Of these two, one is that check itself, and the other only a
 * heartbeat.
 */
const isUngated = (url: string) =>
  url === requestUrl('userInfo/getSessionKey') || url === requestUrl('room/updateHeartbeatTimeV1');

/** The one way to the game server. */
export abstract class GameServerCall {
  /**
   * Sends a request of the catalogue. `ok` gets the reply's text, whatever its `error`. A request without `fail` shows
   * a toast when it fails and is sent once more, so what may happen only once goes through `CommonRequest`.
   */
  post<P extends FreePath>(
    path: P,
    fields: Fields<P>,
    ok?: OnReply | null,
    fail?: OnFailure | null,
    { plain, unforced, method, onRetryFail, quiet }: Way = {},
  ): void {
    const { isGet, isPlain }: Exchange = catalogue[path];
    const body = bodyOf(path, fields);
    const [way, isScrambled] = isGet ? (['GET', false] as const) : [method, !plain && !isPlain];
    this.sendServerData(requestUrl(path), body, ok, fail, way, isScrambled, !unforced, onRetryFail, quiet);
  }

  /**
   * Sends a request that must arrive although the page may be closing. Such a page gets no more replies, so the result of
   * the last login check has to do, and no reply is heard.
   */
  postLast<P extends FreePath>(path: P, fields: Fields<P>): void {
    if (gg.gameMgr.isLoginRefused) return;
    const call = { url: requestUrl(path), data: bodyOf(path, fields), method: 'POST', encode: true } as const;
    const lost = (failure: unknown): void => console.log('vq_common_serverdata postLast: ', path, String(failure));
    sendLast(makeRequest(call, upper.login.getAtk() || '')).catch(lost);
  }

  /**
   * Sends a request. Without `fail`, a failed call shows a toast and is sent once more; `onRetryFail` is called when
   * that fails, too. `encode` scrambles body and reply under the session key. `force` sends even while server storage
   * is off. The time stamp and the server id are written into `data` itself.
   */
  sendServerData(
    url: string,
    data: object | null = null,
    ok: OnReply | null = null,
    fail: OnFailure | null = null,
    method: Method = 'POST',
    encode = false,
    force = false,
    onRetryFail: (() => void) | null = null,
    quiet = false,
  ): void {
    const requestId = fail ? undefined : newRequestId();
    const heard = { ok: once(ok), fail: fail && once(fail), onRetryFail };
    this._call({ url, data, ...heard, method, encode, force, quiet, requestId });
  }

  /** Scrambles under the given key or the session key; without either, the text stays as it is. */
  encodeString(text: string, key: string | null = null): string {
    const used = this._keyFor('encodeString', text, key);
    return used ? scramble(text, used) : text;
  }

  /** Null when the text was scrambled under another key, or not at all. */
  decodeString(text: string, key: string | null = null): string | null {
    const used = this._keyFor('decodeString', text, key);
    return used ? unscramble(text, used) : text;
  }

  private _keyFor(routine: string, text: string, key: string | null): string | null {
    const used = key || upper.login.getAtk();
    if (!text) console.error(`${routine}: input error`);
    else if (!used) console.error(`${routine}: key error`);
    return text ? used : null;
  }

  private _call(call: Call): void {
    if (!platform.isOpenServerSave && !call.force) {
      console.error('sendServerData , 未开启服务器存储');
      const reply: ServerReply = { error: -1, msg: '未开启服务器存储' };
      call.ok(JSON.stringify(reply));
      return;
    }
    if (isUngated(call.url)) {
      this._attempt(call);
      return;
    }
    gg.gameMgr.checkIsLoginOut(
      once(() => this._attempt(call)),
      once(() => (call.quiet ? this._failed(call, new HttpFailure('transport', 'no server')) : this._again(call))),
    );
  }

  private _again(call: Call): void {
    const fail = call.fail ?? (() => call.onRetryFail?.());
    services.wall.setTimeout(() => this._call({ ...call, fail }), RETRY_MS);
  }

  private async _attempt(call: Call): Promise<void> {
    // the session may change before the reply comes; it is scrambled under the key of its own attempt
    const key = (call.encode && upper.login.getAtk()) || '';
    let text: string | null;
    try {
      text = await send(makeRequest(call, key));
      if (key) text = await inSlices(unscrambling(text, key));
      if (text === null) throw new HttpFailure('transport', 'the reply is not scrambled under its key');
    } catch (failure) {
      this._failed(call, failure);
      return;
    }
    const reply = text;
    guarded(`reply of ${call.url}`, () => call.ok(reply));
  }

  private _failed(call: Call, failure: unknown): void {
    const kind = failure instanceof HttpFailure ? failure.kind : 'transport';
    // the address without its query: that holds the access key
    if (kind === 'timeout') console.log('vq_common_serverdata sendServerData timeout url: ', call.url);
    if (kind === 'transport') {
      console.log('vq_common_serverdata sendServerData url: ', call.url, '  error : ', String(failure));
    }
    if (call.fail) {
      if (!(failure instanceof HttpFailure) || failure.isUnheard) gg.gameMgr.noteLoss();
      guarded(`failure of ${call.url}`, () => call.fail?.(failure));
      return;
    }
    gg.tzUtils.showToast('网络异常!');
    this._again(call);
  }
}

/** The fields of a request, and who asks. */
function bodyOf<P extends FreePath>(path: P, fields: Fields<P>): object {
  const { gameId, openId } = playerRef();
  const { gameIdIsNumber }: Exchange = catalogue[path];
  return { gameId: gameIdIsNumber ? Number(gameId) : gameId, openId, ...fields };
}

type Content = Pick<Call, 'data' | 'encode' | 'method' | 'requestId' | 'url'>;

function makeRequest(call: Content, key: string): HttpRequest {
  const { gameId, openId } = playerRef();
  const server = vq_common.platform.getServerId();
  const query: IdentityQuery = { gameId, openId };
  if (server !== null) query.serverId = String(server);
  const base = { method: call.method, contentType: JSON_TYPE };

  if (call.method === 'GET') {
    query.secretKey = deployment.accessKey;
    const { gameId: _game, openId: _open, serverId: _server, ...fields } = { ...call.data } as Record<string, unknown>;
    return { ...base, url: `${call.url}?${queryText({ ...query, ...fields })}` };
  }

  const stamp: Stamp = { timeStamp: services.wall.now() };
  const data = call.data ? Object.assign(call.data, stamp) : { ...stamp, gameId, openId };
  if (server !== null) Object.assign(data, { serverId: server });
  const json = JSON.stringify(call.requestId ? { ...data, requestId: call.requestId } : data);
  const scrambled: ScrambledBody = { parm: key ? scramble(json, key) : json };
  return { ...base, url: `${call.url}?${queryText(query)}`, body: call.encode ? JSON.stringify(scrambled) : json };
}

/** Returns a new id for a request. The server carries out requests with the same id only once. */
export function newRequestId(): string {
  const part = () => Math.floor(services.random() * 2 ** 32).toString(36);
  return `${services.wall.now().toString(36)}-${part()}${part()}`;
}

import { services } from '#engine';
import { scramble, unscramble } from '#src/network/http/scramble';
import type { SaveReply, SaveUpload, SaveVersionReply } from '#src/network/messages/http';
import type { RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { packSave, unpackSave } from '#src/platform/server/saveFormat';
import type { Answer } from '#tests/kit/replies';

/** What the network or the server does to one request. */
export type Trouble =
  /** Never arrives. */
  | 'drop'
  /** Is carried out, but its reply never comes. */
  | 'lose'
  /** Its reply comes after the client has given up. */
  | 'delay'
  /** Arrives twice. */
  | 'repeat'
  /** Its reply is cut off. */
  | 'garble'
  /** A failure page. */
  | 'refuse'
  /** A reply of the right form that only tells of a failure. */
  | 'error'
  /** The server was too busy to look at it. */
  | 'busy';

/** A request, or one to a service beside the game server. */
type Path = RequestPath | 'operations' | 'getBigDataVersion' | 'getBigData' | 'saveBigData';

/** Both servers of the game in one, with one player, behind a network that a test can spoil. */
export class TestServer {
  /** The stored player record; null for a new player. */
  save: object | null = null;
  saveVersion = 0;
  operations: Record<string, string> = { gonggao: '欢迎' };
  gold = 100;
  logins = 0;
  /** When the server's day began. Replies tell it only if a test has set it. */
  day?: number;
  /** Grows by one character at every login. */
  sessionKey = '';
  readonly requests: { path: string; query: URLSearchParams; body: Record<string, unknown> }[] = [];

  /** Troubles that haven't struck yet. */
  readonly troubles: [path: Path, trouble: Trouble][] = [];
  private readonly _replies = new Map<string, object>();
  private readonly _answered = new Map<unknown, string>();

  /** Answers requests for which the test has set no reply. */
  game: ((path: string, body: object) => object) | null = null;

  /** Spoils the next request to the path that hasn't been spoilt yet. */
  spoil(path: Path, ...troubles: Trouble[]): void {
    for (const trouble of troubles) this.troubles.push([path, trouble]);
  }

  /** Answers every request to the path with this reply. */
  answer<P extends RequestPath>(path: P, reply: Answer<P>): void {
    this._replies.set(path, { error: 0, ...reply });
  }

  to(path: Path) {
    return this.requests.filter((request) => request.path.endsWith(path));
  }

  readonly fetch = async (url: string, init: RequestInit): Promise<Pick<Response, 'status' | 'text'>> => {
    const address = new URL(url, 'http://game.test/');
    const index = this.troubles.findIndex(([path]) => address.pathname.endsWith(path));
    const trouble = index < 0 ? null : this.troubles.splice(index, 1)[0]![1];
    const handle = () => this._handle(address, init);

    if (trouble === 'drop') return aborted(init);
    if (trouble === 'refuse') return { status: 502, text: async () => '<html>Bad Gateway</html>' };
    if (trouble === 'error') return { status: 200, text: async () => '{"code":500,"error":500,"msg":"busy"}' };
    if (trouble === 'busy') return { status: 200, text: async () => '{"error":-2}' };
    let text = handle();
    if (trouble === 'lose') return aborted(init);
    if (trouble === 'repeat') text = handle();
    if (trouble === 'garble') text = text.slice(0, text.length / 2);
    if (trouble === 'delay') await new Promise<void>((resolve) => services.wall.setTimeout(resolve, 6000));
    return { status: 200, text: async () => text };
  };

  private _handle(address: URL, init: RequestInit): string {
    const path = address.pathname.slice(1);
    let body: Record<string, unknown> = JSON.parse(String(init.body ?? '{}'));
    const key = this.sessionKey;
    const { parm } = body;
    const isScrambled = typeof parm === 'string' && !parm.startsWith('{');
    if (typeof parm === 'string') body = JSON.parse(isScrambled ? (unscramble(parm, key) ?? 'null') : parm);
    this.requests.push({ path, query: address.searchParams, body });
    let text = this._answered.get(body.requestId);
    if (text === undefined) {
      text = JSON.stringify(this._answer(path, body));
      if (body.requestId) this._answered.set(body.requestId, text);
    }
    return isScrambled ? scramble(text, key) : text;
  }

  private _answer(path: string, body: Record<string, unknown>): object {
    for (const [known, reply] of this._replies) if (path.endsWith(known)) return reply;
    if (path === 'operations') return this.operations;
    if (path.endsWith('getBigDataVersion')) {
      return { code: 0, data: { version: this.saveVersion, server_time: 1 } } satisfies SaveVersionReply;
    }
    if (path.endsWith('getBigData')) {
      return { code: 0, data: this.save ? packSave(JSON.stringify(this.save)) : '' } satisfies SaveReply;
    }
    if (path.endsWith('saveBigData')) {
      const upload = body as unknown as SaveUpload;
      this.save = unpackSave(upload.data);
      this.saveVersion = Number(upload.version);
      return { code: 0 };
    }
    if (path.endsWith('userInfo/login')) {
      this.logins++;
      this.sessionKey = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ!#%&()*+,-./:;<=>?@'.slice(0, 35 + this.logins);
      return { error: 0, data: { sk: this.sessionKey, nowTime: 5_000_000 } } satisfies RequestReply<'userInfo/login'>;
    }
    if (path.endsWith('getSessionKey')) return { error: 0, session_key: this.sessionKey, day: this.day };
    if (path.endsWith('spendGoldCoinV1')) this.gold -= Number(body.spendNum);
    return this.game?.(path.replace(/^.*\bdata2?\//, ''), body) ?? { error: 0, path };
  }
}

function aborted({ signal }: RequestInit): Promise<never> {
  return new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('aborted'))));
}

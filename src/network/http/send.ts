import { listenTo, services, type WallTimer } from '#engine';

export interface HttpRequest {
  url: string;
  method?: string;
  body?: string;
  /** Only set where the service asks for it: a header may cost a preflight request. */
  contentType?: string;
  /** Milliseconds of silence after which the attempt has failed. */
  timeout?: number;
  /** Lets the request outlive the page; browsers allow this for small bodies only. */
  keepalive?: boolean;
}

export type HttpFailureKind = 'timeout' | 'transport' | 'status' | 'empty';

/** Statuses with which a proxy answers while the server behind it is away. */
const AWAY: readonly string[] = ['502', '503', '504'];

export class HttpFailure extends Error {
  constructor(
    readonly kind: HttpFailureKind,
    private readonly _detail = '',
  ) {
    super(_detail ? `${kind}: ${_detail}` : kind);
  }

  /** The server itself hasn't answered. */
  get isUnheard(): boolean {
    return this.kind === 'timeout' || this.kind === 'transport' || AWAY.includes(this._detail);
  }
}

/**
 * How long a request goes on after it was given up. On a slow line it may still be connecting, and the next one needs that
 * connection. When a dead line comes back, requests that go on for longer would keep new ones waiting.
 */
const LINGER_MS = 5000;

export const JSON_TYPE = 'application/json;charset=UTF-8';

/** All requests go through here; a test puts a server of its own in its place. */
export const network = {
  /** `heard` runs whenever a part of the reply has come. */
  fetch: async (url: string, init: RequestInit, heard: () => void): Promise<Pick<Response, 'status' | 'text'>> =>
    listenTo(await globalThis.fetch(url, init), heard),
};

/**
 * What restarts the time of each unanswered request, the oldest first. Browsers send only about six at once to a server:
 * the later ones wait for replies to those before them.
 */
const unanswered = new Set<() => void>();

/** One attempt: resolves with the body of a good reply, else rejects with an `HttpFailure`. Never both, never neither. */
export function send(request: HttpRequest): Promise<string> {
  const { url, method = 'GET', body, contentType, timeout = 5000, keepalive } = request;
  return new Promise((resolve, reject) => {
    const abort = new AbortController();
    let timer: WallTimer | null = null;
    const restart = (): void => {
      services.wall.clear(timer);
      timer = services.wall.setTimeout(() => {
        unanswered.delete(restart);
        reject(new HttpFailure('timeout'));
        timer = services.wall.setTimeout(() => abort.abort(), LINGER_MS);
      }, timeout);
    };
    const heard = (): void => {
      restart();
      let isLater = false;
      for (const restartOther of unanswered) {
        if (isLater) restartOther();
        isLater ||= restartOther === restart;
      }
    };
    unanswered.add(restart);
    restart();
    const headers = contentType ? { 'Content-Type': contentType } : undefined;
    const init = { method, headers, body: method === 'GET' ? undefined : body, keepalive, signal: abort.signal };
    read(url, init, heard)
      .then(resolve, (error) =>
        reject(error instanceof HttpFailure ? error : new HttpFailure('transport', String(error))),
      )
      .finally(() => {
        unanswered.delete(restart);
        services.wall.clear(timer);
      });
  });
}

async function read(url: string, init: RequestInit, heard: () => void): Promise<string> {
  const reply = await network.fetch(url, init, heard);
  const text = await reply.text();
  if (reply.status < 200 || reply.status >= 400) throw new HttpFailure('status', String(reply.status));
  if (!text) throw new HttpFailure('empty');
  return text;
}

/** Returns the fields as an escaped query, without the "?". */
export function queryText(fields: object): string {
  return Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
}

import { services } from '#engine';
import { send } from '../http/send';

export interface QueuedRequest {
  /** The whole address, or with `selfUrl` off what follows the base address. */
  url: string;
  selfUrl: boolean;
  reqType: 'get' | 'post';
  /** Query of a GET, JSON body of a POST. */
  param?: ReadonlyMap<string, string | number | boolean>;
  /** Kind of the POST body: what follows "application/". */
  reqHeader?: string;
  callBack?(text: string): void;
  errorCallBack?(text: ''): void;
}

/** Sends requests in their order, one every 200 ms, without waiting for answers. */
export class TzHttpBase {
  /** The base address. */
  ip = '';
  readonly httpRequests: QueuedRequest[] = [];
  lastReqTime: number | null = null;

  init(): void {
    services.wall.setInterval(() => this.checkNet(), 100);
  }

  addReq(request: QueuedRequest): void {
    this.httpRequests.push(request);
  }

  checkNet(): void {
    const now = services.wall.now();
    if (this.lastReqTime !== null && now - this.lastReqTime < 200) return;
    const request = this.httpRequests.shift();
    if (!request) return;
    this.lastReqTime = now;
    if (request.reqType === 'get') this.doGet(request);
    else if (request.reqType === 'post') this.doPost(request);
  }

  async doGet(request: QueuedRequest): Promise<void> {
    const query = Array.from(request.param ?? [], ([name, value]) => `${escaped(name)}=${escaped(value)}&`).join('');
    const url = `${this._address(request)}?${query}`;
    console.log('get 请求', url);
    const text = await answer({ url });
    if (text) console.log('get成功 回复', url, text);
    else console.log('get失败 回复', url);
    finish(request, text);
  }

  async doPost(request: QueuedRequest): Promise<void> {
    const body = JSON.stringify(Object.fromEntries(request.param ?? []));
    const contentType = `application/${request.reqHeader ?? 'raw'}`;
    finish(request, await answer({ url: this._address(request), method: 'POST', body, contentType }));
  }

  private _address({ url, selfUrl }: QueuedRequest): string {
    return selfUrl ? url : this.ip + url;
  }
}

const escaped = (value: string | number | boolean) => encodeURIComponent(String(value));

const answer = (request: Parameters<typeof send>[0]) => send({ ...request, timeout: 20_000 }).catch(() => '' as const);

function finish({ callBack, errorCallBack }: QueuedRequest, text: string): void {
  if (text) callBack?.(text);
  else errorCallBack?.('');
}

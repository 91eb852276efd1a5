import { services } from '#engine';
import { type QueuedRequest, TzHttpBase } from './TzzHttpBase';

/** The request queue with a count of what is under way. */
export class TzHttp {
  readonly tzHttpBase = new TzHttpBase();
  /** Requests queued or in flight. */
  reqNum = 0;
  /** When `reqNum` last rose from 0. */
  beginReqtTime = 0;

  constructor() {
    this.tzHttpBase.init();
  }

  /** Fetches one table sheet; a failure stays silent. */
  reqTable(address: string, done: (text: string) => void): void {
    this.doReq({ url: address, callBack: done, selfUrl: true, reqType: 'get' });
  }

  doReq(request: QueuedRequest): void {
    if (this.reqNum === 0) this.beginReqtTime = services.wall.now();
    this.reqNum++;
    this.tzHttpBase.addReq({
      ...request,
      callBack: (text) => {
        this.reqNum--;
        request.callBack?.(text);
      },
      errorCallBack: (text) => {
        this.reqNum--;
        request.errorCallBack?.(text);
      },
    });
  }
}

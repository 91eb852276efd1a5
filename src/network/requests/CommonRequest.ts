import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { HttpFailure } from '#src/network/http/send';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode, ResCodeMap } from '#src/network/messages/NSErrorCode';
import {
  catalogue,
  type Exchange,
  type Fields,
  type FreePath,
  type RequestPath,
  type RequestReply,
} from '#src/network/messages/requests/index';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { isAnswer, loggable, noReply, readRefusal, readReply } from './replies';

export type Ok<P extends RequestPath> = (reply: RequestReply<P>) => void;
/** Gets the refusal, or `error` 500 when there was no usable reply. */
export type Fail = (reply: ServerReply) => void;

interface Call<P extends RequestPath> {
  path: P;
  fields: Fields<P>;
  ok?: Ok<P>;
  fail?: Fail;
  toast: boolean;
  isUnasked: boolean;
  /** Only for a request that is repeated until it is answered. */
  requestId?: string;
}

const TRY_AGAIN_MS = 1000;
const NO_ANSWER_MS = 3000;

/** Asks the game server and tells the player what went wrong. Exactly one of the two callbacks runs. */
export class CommonRequest {
  static getInstance(): CommonRequest {
    return single(CommonRequest);
  }

  private _isUnasked = false;

  /** If `isSo`, the requests that `work` makes at once count as unasked: the player isn't told when no answer comes. */
  unasked<T>(work: () => T, isSo = true): T {
    const before = this._isUnasked;
    this._isUnasked ||= isSo;
    try {
      return work();
    } finally {
      this._isUnasked = before;
    }
  }

  /**
   * Sends a request. With `toast` off, only missing replies and network failures are shown. A request that the
   * catalogue marks with `once` is repeated under the same id until there is an answer, so that a lost answer costs the
   * player nothing; `fail` is then called only when the server has answered.
   */
  toRequest<P extends RequestPath>(
    path: P,
    fields: Fields<P>,
    ok?: Ok<P>,
    fail?: Fail,
    toast = true,
    id = newRequestId(),
  ): void {
    const { once }: Exchange = catalogue[path];
    this._send({ path, fields, ok, fail, toast, isUnasked: this._isUnasked, requestId: once && id }, false);
  }

  private _send<P extends RequestPath>(call: Call<P>, isRetry: boolean): void {
    const { path, fields, requestId } = call;
    gg.logger.log(path, loggable(fields));
    const answered = (text: string) => {
      gg.logger.log(path, text);
      this._answered(call, text, isRetry);
    };
    const { again }: Exchange = catalogue[path];
    const failed = (failure: unknown) => {
      if (again && !isRetry) {
        this._send(call, true);
        return;
      }
      const isEmpty = failure instanceof HttpFailure && failure.kind === 'empty';
      this._unusable(call, isEmpty ? '数据异常' : '网络错误');
    };
    const body = requestId ? { ...fields, requestId } : fields;
    // `post` takes no requests that happen once, since they need an id; here they have one.
    vq_common.serverdata.post(path as FreePath, body as Fields<FreePath>, answered, failed);
  }

  private _answered<P extends RequestPath>(call: Call<P>, text: string, isRetry: boolean): void {
    const reply = readReply(call.path, text);
    if (reply) {
      call.ok?.(reply);
      return;
    }
    const refusal = readRefusal(text);
    if (refusal === noReply) {
      // The server has answered, though not as it should: asking again would bring the same.
      this._unusable(isAnswer(text) ? { ...call, requestId: undefined } : call, '数据异常');
    } else if (refusal.error === ResCode.BUSY && !isRetry) {
      const again = call.requestId ? { ...call, requestId: newRequestId() } : call;
      services.wall.setTimeout(() => this._send(again, true), TRY_AGAIN_MS);
    } else {
      const { error, msg } = refusal;
      const reason = ResCodeMap[error] ?? (msg || (error === ResCode.TOO_OFTEN && '操作太快，请稍后再试'));
      if (call.toast && error !== ResCode.BUSY && reason) gg.tzUtils.showToast(reason);
      call.fail?.(refusal);
    }
  }

  private _unusable<P extends RequestPath>(call: Call<P>, reason: string): void {
    if (!call.isUnasked) gg.tzUtils.showToast(reason);
    if (call.requestId) services.wall.setTimeout(() => this._send(call, false), NO_ANSWER_MS);
    else call.fail?.(noReply);
  }
}

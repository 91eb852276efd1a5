import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { HttpFailure } from '#src/network/http/send';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode, ResCodeMap } from '#src/network/messages/NSErrorCode';
import type { Fields, Reply, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { playerRef } from '#src/platform/account/playerRef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { type AnyReply, type Holds, holdsAll, loggable, readReply } from './replies';
import { single } from './single';

export type Ok<P extends RequestPath> = (reply: RequestReply<P>) => void;
/** Gets the refusal, or `error` 500 when there was no usable reply. */
export type Fail = (reply: ServerReply) => void;

interface Call {
  url: string;
  data: object;
  ok?: (reply: AnyReply) => void;
  fail?: Fail;
  toast: boolean;
  holds: Readonly<Record<string, string>>;
}

/** The server was too busy to look at the request. */
const TRY_AGAIN = -2;
const TRY_AGAIN_MS = 1000;

/** Asks the game server and tells the player what went wrong. Exactly one of the two callbacks runs. */
export class CommonRequest {
  static readonly getInstance = single(() => new CommonRequest());

  /** With `toast` off, only missing replies and network failures are shown. */
  toRequest(url: string, data: object, ok?: (reply: AnyReply) => void, fail?: Fail, toast = true): void {
    this._send({ url, data, ok, fail, toast, holds: {} }, false);
  }

  /** A request of the catalogue. A reply that lacks what it `holds` counts as none. */
  request<P extends RequestPath>(
    path: P,
    fields: Fields<P>,
    holds: Holds<Reply<P>>,
    ok?: Ok<P>,
    fail?: Fail,
    toast = true,
  ): void {
    const data = { ...playerRef(), ...fields };
    const checked = ok as ((reply: AnyReply) => void) | undefined;
    this._send({ url: platform.serverURL + path, data, ok: checked, fail, toast, holds }, false);
  }

  private _send(call: Call, isRetry: boolean): void {
    const path = call.url.replace(platform.serverURL, '');
    gg.logger.log(path, loggable(call.data));
    const answered = (text: string) => {
      gg.logger.log(path, text);
      this._answered(call, text, isRetry);
    };
    const failed = (failure: unknown) => {
      const isEmpty = failure instanceof HttpFailure && failure.kind === 'empty';
      this._unusable(call, isEmpty ? '数据异常' : '网络错误');
    };
    vq_common.serverdata.sendServerData(call.url, { ...call.data }, answered, failed, 'POST', true, true);
  }

  private _answered(call: Call, text: string, isRetry: boolean): void {
    const reply = readReply(text);
    if (!reply || (reply.error === 0 && !holdsAll(reply, call.holds))) {
      this._unusable(call, '数据异常');
    } else if (reply.error === 0) {
      call.ok?.(reply);
    } else if (reply.error === TRY_AGAIN && !isRetry) {
      services.wall.setTimeout(() => this._send(call, true), TRY_AGAIN_MS);
    } else {
      const reason = ResCodeMap[reply.error] ?? reply.msg;
      if (call.toast && reply.error !== TRY_AGAIN && reason) gg.tzUtils.showToast(reason);
      call.fail?.(reply);
    }
  }

  private _unusable(call: Call, reason: string): void {
    gg.tzUtils.showToast(reason);
    call.fail?.({ error: ResCode.SERVER_ERROR });
  }
}

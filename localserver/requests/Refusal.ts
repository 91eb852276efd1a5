import { ResCode, ResCodeMap } from '#src/network/messages/NSErrorCode';

/** Codes that the client has no text for: it shows the message. */
export const REFUSED = 1;
export const NO_SUCH_REQUEST = 404;

/** Thrown by a request: the player hears why, and nothing is changed. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message = ResCodeMap[code],
  ) {
    super(message);
  }
}

/** Refuses a reward that was taken already, or isn't due yet. */
export function notNow(): never {
  throw new Refusal(REFUSED, '暂时不能领取');
}

/** Refuses values that the game itself never sends, or not at this moment. */
export function impossible(): never {
  throw new Refusal(ResCode.PARAM_ERROR);
}

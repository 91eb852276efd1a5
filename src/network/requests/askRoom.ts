import { wait } from '#engine';
import { gg } from '#src/framework/gg';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { Fields, FreePath, RequestReply } from '#src/network/messages/requests/index';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import { vq_common } from '#src/platform/vq_common';

/** Nobody has answered, not as a server should, or only that the server is busy: the same may be asked again. */
export const UNHEARD = -1;

/** Whether the server has answered, and refused. */
export const isRefusal = (error: number): boolean => error !== 0 && error !== UNHEARD;

/** The reply, or why there is none. */
export type Answer<P extends FreePath> = { reply: RequestReply<P>; error: 0 } | { reply: null; error: number };

const AGAIN_MS = 1000;

/** Asks the server in modes in which players meet; the promise resolves in any case. `quiet` is that of `askOnce`. */
export async function askRoom<P extends FreePath>(
  path: P,
  fields: Fields<P>,
  attempts = 1,
  quiet = false,
): Promise<Answer<P>> {
  const answer = await askOnce(path, fields, quiet);
  if (answer.error !== UNHEARD || attempts <= 1) return answer;
  await wait(AGAIN_MS);
  return askRoom(path, fields, attempts - 1, quiet);
}

/**
 * Asks once. A `quiet` request is given up while the server can't be reached, as it should be if the player can do
 * nothing else meanwhile; others wait until it is back.
 */
export const askOnce = <P extends FreePath>(path: P, fields: Fields<P>, quiet = false): Promise<Answer<P>> =>
  new Promise((resolve) => {
    const answered = (text: string): void => {
      const reply = readReply(path, text);
      if (reply) {
        resolve({ reply, error: 0 });
        return;
      }
      const refusal = readRefusal(text);
      const isUnheard = refusal === noReply || refusal.error === ResCode.BUSY;
      resolve({ reply: null, error: isUnheard ? UNHEARD : refusal.error });
    };
    vq_common.serverdata.post(path, fields, answered, () => resolve({ reply: null, error: UNHEARD }), { quiet });
  });

/**
 * Tells the player when the server falls silent: once, however many requests get no answer until it speaks again.
 * Returns whether it is silent, which the next call gets as `wasSilent`.
 */
export function tellSilence(error: number, wasSilent: boolean): boolean {
  const isSilent = error === UNHEARD;
  if (isSilent && !wasSilent) gg.tzUtils.showToast('网络异常!');
  return isSilent;
}

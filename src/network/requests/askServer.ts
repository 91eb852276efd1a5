import { gg } from '#src/framework/gg';
import type { Fields, FreePath, RequestReply } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { readReply } from './replies';

/**
 * Asks the game server about the player; `done` gets a good reply only. A failed request shows a toast and is sent once
 * more; a quiet one is given up.
 */
export function askServer<P extends FreePath>(
  path: P,
  fields: Fields<P>,
  done?: (reply: RequestReply<P>) => void,
  quiet = false,
): void {
  const answered = (text: string): void => {
    const reply = readReply(path, text);
    if (reply) done?.(reply);
  };
  vq_common.serverdata.post(path, fields, answered, quiet ? () => {} : null, { quiet });
}

/**
 * Asks quietly; null when the server refuses or doesn't answer. A caller that still needs the reply then uses
 * `askLater`.
 */
export const lookUp = <P extends FreePath>(path: P, fields: Fields<P>): Promise<RequestReply<P> | null> =>
  new Promise((resolve) => {
    const answered = (text: string): void => resolve(readReply(path, text));
    vq_common.serverdata.post(path, fields, answered, () => resolve(null), { quiet: true });
  });

/** Runs `ask` once when the server is back, however often it has failed before. Always returns false. */
export function askLater(ask: () => unknown, asker: object): false {
  gg.eventManager.onOnce('ServerIsBack', ask, asker);
  return false;
}

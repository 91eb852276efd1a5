import type { Fields, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

/**
 * `toRequest` as a promise. Null when the server refuses, which the player is told. A caller that keeps the id can send
 * the same claim again after the game was closed.
 */
export function claim<P extends OncePath>(path: P, fields: Fields<P>, id?: string): Promise<RequestReply<P> | null> {
  return new Promise((resolve) =>
    CommonRequest.getInstance().toRequest(path, fields, resolve, () => resolve(null), true, id),
  );
}

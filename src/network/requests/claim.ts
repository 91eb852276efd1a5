import type { Fields, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

/**
 * `toRequest` to wait for. Null when the server refuses, which the player is told. Who keeps the id can ask for the same
 * once more when the game has been closed.
 */
export function claim<P extends OncePath>(path: P, fields: Fields<P>, id?: string): Promise<RequestReply<P> | null> {
  return new Promise((resolve) =>
    CommonRequest.getInstance().toRequest(path, fields, resolve, () => resolve(null), true, id),
  );
}

import type { Fields, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

/** `toRequest` to wait for. Null when the server refuses, which the player is told. */
export function claim<P extends OncePath>(path: P, fields: Fields<P>): Promise<RequestReply<P> | null> {
  return new Promise((resolve) => CommonRequest.getInstance().toRequest(path, fields, resolve, () => resolve(null)));
}

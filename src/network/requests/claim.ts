import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

/** Asks for what may happen only once, until the server has spoken. Null when it refuses, which the player is told. */
export function claim<P extends RequestPath>(path: P, fields: Fields<P>): Promise<RequestReply<P> | null> {
  return new Promise((resolve) =>
    CommonRequest.getInstance().toSureRequest(path, fields, resolve, () => resolve(null)),
  );
}

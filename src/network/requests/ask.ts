import type { Fields, FreePath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

/** `toRequest` as a promise, for what a page can't be drawn without. Null without an answer, which the player is told. */
export const ask = <P extends FreePath>(path: P, fields: Fields<P>): Promise<RequestReply<P> | null> =>
  new Promise((resolve) => CommonRequest.getInstance().toRequest(path, fields, resolve, () => resolve(null)));

import type { Fields, RequestPath, Told } from '#src/network/messages/requests/index';
import type { Call } from './Call';

/**
 * The requests that this server answers, by path. They answer synchronously, so that nothing else runs meanwhile. A
 * body has the fields that the catalogue declares, but their values come from outside: check numbers before counting
 * with them.
 */
export type Requests = {
  [P in RequestPath]?: (call: Call, body: Fields<P>) => Told<P>;
};

const readers = new WeakSet<object>();

/**
 * Marks a request that writes nothing to the store. It is answered at once, while the changes of others are on their
 * way to the disk. If the player's account has changed, with the time or by the request, the request is run again as a
 * change.
 */
export function reads<R extends object>(request: R): R {
  readers.add(request);
  return request;
}
export const onlyReads = (request: object): boolean => readers.has(request);

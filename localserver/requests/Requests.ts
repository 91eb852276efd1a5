import type { Fields, RequestPath, Told } from '#src/network/messages/requests/index';
import type { Call } from './Call';

/**
 * The requests that this server answers, by path. They answer at once: nothing else may run meanwhile. A body has the
 * fields that the catalogue tells, but their values come from outside: what is counted with is checked first.
 */
export type Requests = {
  [P in RequestPath]?: (call: Call, body: Fields<P>) => Told<P>;
};

const readers = new WeakSet<object>();

/**
 * Marks a request that writes nothing to the store. It is answered at once, while the changes of others are on their way
 * to the disk. Where the player's account has changed, with the time or by the request, it is asked once more as a change.
 */
export function reads<R extends object>(request: R): R {
  readers.add(request);
  return request;
}
export const onlyReads = (request: object): boolean => readers.has(request);

import type { Fields, RequestPath, Told } from '#src/network/messages/requests/index';
import type { Call } from './Call';

/**
 * The requests that this server answers, by path. They answer at once: nothing else may run meanwhile. A body has the
 * fields that the catalogue tells, but their values come from outside: what is counted with is checked first.
 */
export type Requests = {
  [P in RequestPath]?: (call: Call, body: Fields<P>) => Told<P>;
};

import type { Call } from '../requests/Call';
import { type Visit, visitOf, visitTo } from '../rooms/reports';
import { notThere } from '../socket/SocketRefusal';
import { standingOf } from '../standings/Standing';

export const currentMatch = (call: Call): Visit | null => visitOf(call, 'arena');

/** The current match, or the one that has ended last. */
export function lastMatch(call: Call): Visit | null {
  const { last } = standingOf(call, 'arena');
  return currentMatch(call) ?? (last && visitTo(call, call.store.roomStore.read(last.id)));
}

export const needMatch = (call: Call): Visit => currentMatch(call) ?? notThere();

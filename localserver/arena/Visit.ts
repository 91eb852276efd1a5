import { ProtoErrorCode } from '#src/network/proto/ProtoErrorCode';
import type { Call } from '../requests/Call';
import { type Visit, visitOf, visitTo } from '../rooms/reports';
import { SocketRefusal } from '../socket/SocketRefusal';
import { standingOf } from '../standings/Standing';

export const currentMatch = (call: Call): Visit | null => visitOf(call, 'arena');

/** The current match, or the one that has ended last. */
export function lastMatch(call: Call): Visit | null {
  const { last } = standingOf(call, 'arena');
  return currentMatch(call) ?? (last && visitTo(call, call.store.roomStore.read(last.id)));
}

export function needMatch(call: Call): Visit {
  const visit = currentMatch(call);
  if (!visit) throw new SocketRefusal(ProtoErrorCode.数据不存在);
  return visit;
}

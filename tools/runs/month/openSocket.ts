import type { StandardSocket } from '#src/network/socket/transports/sockets';
import { WebSocket } from '#tools/webSocket';

let last: StandardSocket | null = null;

/** Opens a connection, and ends that of the page before: a page that was closed has none any more. */
export function openSocket(url: string): StandardSocket {
  if (last) {
    Object.assign(last, { onopen: null, onmessage: null, onclose: null, onerror: () => {} });
    last.close();
  }
  last = new WebSocket(url);
  return last;
}

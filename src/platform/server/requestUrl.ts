import type { RequestPath } from '#src/network/messages/requests/index';
import { platform } from '../records/current';

/**
 * Returns the address of a request. Start-up may change the servers' addresses, so build it whenever you need it. The
 * ranked rooms have a server of their own.
 */
export const requestUrl = (path: RequestPath, { serverURL, serverURL1 } = platform): string =>
  (path.startsWith('room/') ? serverURL1 : serverURL) + path;

import type { RequestPath } from '#src/network/messages/requests/index';
import { platform } from '../records/current';

/** The start may move the servers, so nobody keeps an address. The ranked rooms have a server of their own. */
export const requestUrl = (path: RequestPath, { serverURL, serverURL1 } = platform): string =>
  (path.startsWith('room/') ? serverURL1 : serverURL) + path;

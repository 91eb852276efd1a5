import { JSON_TYPE, queryText, send } from '#src/network/http/send';
import type { ServerEntry } from '#src/network/messages/requests/userInfo';
import { readReply } from '#src/network/requests/replies';
import { platform } from '#src/platform/records/current';
import { requestUrl } from '#src/platform/server/requestUrl';
import { keepTrying } from '../keepTrying';

const TIMEOUT_MS = 3000;
const PATH = 'userInfo/getServerConfig';

export function fetchServerList(gameId: string, record = platform): Promise<readonly ServerEntry[]> {
  const url = `${requestUrl(PATH, record)}?${queryText({ gameId })}`;
  return keepTrying(async () => {
    const reply = readReply(PATH, await send({ url, contentType: JSON_TYPE, timeout: TIMEOUT_MS }));
    if (!reply) throw new Error('the reply has no servers');
    return reply.serverNameConfig;
  });
}

import { JSON_TYPE, send } from '#src/network/http/send';
import type { ServerReply } from '#src/network/messages/http';
import type { Fields, RequestPath, Told } from '#src/network/messages/requests/index';
import { noReply, readRefusal, readReply } from '#src/network/requests/replies';
import { platform } from '../records/current';
import { requestUrl } from './requestUrl';

/**
 * Asks the game server while there is no session: unscrambled, only once, and with no fields but the given ones.
 * Rejects when no reply comes.
 */
export async function askEarly<P extends RequestPath>(
  path: P,
  fields: Fields<P>,
  record = platform,
): Promise<ServerReply & Partial<Told<P>>> {
  const url = requestUrl(path, record);
  const text = await send({ url, method: 'POST', body: JSON.stringify(fields), contentType: JSON_TYPE, timeout: 3000 });
  const reply = readReply(path, text) ?? readRefusal(text);
  if (reply === noReply) throw new Error(`no reply to ${path}`);
  return reply as ServerReply & Partial<Told<P>>;
}

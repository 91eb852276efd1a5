import { JSON_TYPE, queryText, send } from '#src/network/http/send';
import { keepTrying } from '../keepTrying';

/** A server that players can be on. */
export interface ServerEntry {
  serverName: string;
  /** The server's id. */
  realName: number;
  /** 1: it may be picked. */
  show: number;
  /** 1: it is new. */
  markers: number;
}

const TIMEOUT_MS = 3000;

export function fetchServerList(base: string, gameId: string): Promise<ServerEntry[]> {
  const url = `${base}userInfo/getServerConfig?${queryText({ gameId })}`;
  return keepTrying(async () => {
    const reply = JSON.parse(await send({ url, contentType: JSON_TYPE, timeout: TIMEOUT_MS }));
    if (!Array.isArray(reply?.serverNameConfig)) throw new Error('the reply has no servers');
    return reply.serverNameConfig;
  });
}

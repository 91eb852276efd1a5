import websocket from '@fastify/websocket';
import type { FastifyInstance } from 'fastify';
import { isOurs } from '../services/callers';
import type { Connection } from './Session';
import { type SocketOptions, SocketServer } from './SocketServer';

const LARGEST_FRAME = 1024 * 1024;
const PLACE = '/websocket';

/** Answers the game's socket. Call it before the server listens. */
export async function attachSocket(app: FastifyInstance, options: SocketOptions): Promise<SocketServer> {
  const server = new SocketServer(options);
  // A caller who asks for a socket under a file's address is cut off: otherwise file and connection would stay open
  // after the caller has gone.
  app.server.prependListener('upgrade', ({ url }, caller) => {
    if (url?.split('?')[0] !== PLACE) caller.destroy();
  });
  await app.register(websocket, { options: { maxPayload: LARGEST_FRAME } });
  app.get(PLACE, { websocket: true }, (connection: Connection, { headers }) => {
    if (isOurs(headers)) server.add(connection);
    else connection.close();
  });
  return server;
}

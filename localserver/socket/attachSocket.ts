import websocket from '@fastify/websocket';
import type { FastifyInstance } from 'fastify';
import { isOurs } from '../services/callers';
import type { Connection } from './Session';
import { type SocketOptions, SocketServer } from './SocketServer';

const LARGEST_FRAME = 1024 * 1024;

/** Answers the game's socket at "/websocket". Call it before the server listens. */
export async function attachSocket(app: FastifyInstance, options: SocketOptions): Promise<SocketServer> {
  const server = new SocketServer(options);
  await app.register(websocket, { options: { maxPayload: LARGEST_FRAME } });
  app.get('/websocket', { websocket: true }, (connection: Connection, { headers }) => {
    if (isOurs(headers)) server.add(connection);
    else connection.close();
  });
  return server;
}

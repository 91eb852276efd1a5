import { createRequire } from 'node:module';
import type { StandardSocket } from '#src/network/socket/transports/sockets';

/** The WebSocket client that the local server's plugin `@fastify/websocket` brings along. */
export const WebSocket = createRequire(createRequire(import.meta.url).resolve('@fastify/websocket'))('ws') as {
  new (url: string): StandardSocket;
};

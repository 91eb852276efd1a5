import { createRequire } from 'node:module';
import type { StandardSocket } from '#src/network/socket/transports/sockets';

/** The one that the local server's own plugin brings. */
export const WebSocket = createRequire(createRequire(import.meta.url).resolve('@fastify/websocket'))('ws') as {
  new (url: string): StandardSocket;
};

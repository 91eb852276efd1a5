import type { IncomingHttpHeaders } from 'node:http';
import { isIP, type Socket } from 'node:net';
import type { FastifyInstance } from 'fastify';

const LOOPBACK = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Any page of the web can send requests here; only the game's own and others of this machine are answered. */
export function isOurs({ origin, host, 'sec-fetch-site': site }: IncomingHttpHeaders): boolean {
  // Pictures and links come without an origin.
  if (site === 'cross-site') return false;
  return !origin || LOOPBACK.test(origin) || origin.replace(/^https?:\/\//, '') === host;
}

/** Of one connection. A browser waits for each answer, but has it a little earlier than the server knows. */
const MOST_UNANSWERED = 5;

/** Answers that nobody takes would fill the memory. */
export function cutOffHasty(app: FastifyInstance): void {
  const unanswered = new WeakMap<Socket, number>();
  app.addHook('onRequest', async ({ socket }, reply) => {
    const count = unanswered.get(socket) ?? 0;
    if (count === MOST_UNANSWERED) {
      reply.hijack();
      socket.destroy();
      return;
    }
    unanswered.set(socket, count + 1);
    reply.raw.once('close', () => unanswered.set(socket, unanswered.get(socket)! - 1));
  });
}

/** A foreign name that somebody lets lead to this machine would make his page look like ours. */
export function refuseForeignNames(app: FastifyInstance, ownName: string): void {
  const isKnown = (name: string): boolean => name === 'localhost' || name === ownName.toLowerCase() || isIP(name) > 0;
  app.addHook('onRequest', async ({ headers: { host = 'localhost', upgrade }, socket }, reply) => {
    const name = host.toLowerCase().replace(/:\d+$/, '');
    if (isKnown(name.replace(/^\[(.*)\]$/, '$1'))) return;
    if (upgrade) {
      // Nobody else closes a socket that was refused before it opened.
      reply.hijack();
      socket.destroy();
      return;
    }
    return reply
      .code(403)
      .send(`Open the game as localhost or by its IP address, or start its server with HOST=${name}`);
  });
}

import type { IncomingHttpHeaders } from 'node:http';
import { isIP, type Socket } from 'node:net';
import type { FastifyInstance } from 'fastify';
import { isPrivate } from '../testers';

const LOOPBACK = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/**
 * Whether a request comes from the game or another page of this machine: any page of the web can send requests here.
 */
export function isOurs({ origin, host, 'sec-fetch-site': site }: IncomingHttpHeaders): boolean {
  // Pictures and links come without an origin.
  if (site === 'cross-site') return false;
  return !origin || LOOPBACK.test(origin) || origin.replace(/^https?:\/\//, '') === host;
}

/** The most unanswered requests of a connection. Browsers and proxies wait, or send some dozens of them at once. */
const MOST_WAITING = 100;

/** The most characters of large answers that wait for their callers. Beyond this, callers are told to come later. */
const MOST_HELD = 200_000_000;
/** An answer with at least this many characters counts as large. Answers about a player's own record are shorter. */
const LARGE = 300_000;

/** The unanswered requests of one connection. */
interface Line {
  waiting: number;
  last: Promise<void>;
}

/**
 * Answers the requests of a connection one after the other, as it takes the answers: those that nobody takes would fill
 * the memory. A connection that goes on sending requests all the same is cut off.
 */
export function answerInTurn(app: FastifyInstance): void {
  const lines = new WeakMap<Socket, Line>();
  // Nobody would ever close a socket that opens while an answer is still on its way.
  app.server.prependListener('upgrade', (_request, socket: Socket) => {
    if (lines.get(socket)?.waiting) socket.destroy();
  });
  app.addHook('onRequest', async ({ socket }, reply) => {
    const line = lines.get(socket) ?? { waiting: 0, last: Promise.resolve() };
    lines.set(socket, line);
    if (line.waiting === MOST_WAITING) {
      reply.hijack();
      socket.destroy();
      return;
    }
    const before = line.last;
    line.waiting++;
    line.last = new Promise((resolve) => {
      reply.raw.once('close', () => {
        line.waiting--;
        resolve();
      });
    });
    await before;
  });
}

/** Limits the memory for large answers: callers who ask over many connections and take nothing would fill it. */
export function limitHeld(app: FastifyInstance): void {
  let held = 0;
  app.addHook('onSend', async ({ socket }, reply, answer) => {
    // A caller who has gone meanwhile holds nothing, and the answer's `close` event has passed.
    if (typeof answer !== 'string' || answer.length < LARGE || socket.destroyed) return answer;
    const { length } = answer;
    if (held + length > MOST_HELD) {
      reply.code(503);
      return '';
    }
    held += length;
    reply.raw.once('close', () => {
      held -= length;
    });
    return answer;
  });
}

/**
 * Refuses requests under host names that aren't the server's own. If somebody had a foreign name lead to this machine,
 * pages under that name would look like ours. A request that reaches a private server under a network address comes
 * through a proxy, and would find the testers' tools.
 */
export function refuseForeignNames(app: FastifyInstance, ownNames: readonly string[], isForOthers: boolean): void {
  const known = new Set(['localhost', ...ownNames.map((name) => name.toLowerCase())]);
  const isKnown = (name: string): boolean => known.has(name) || (isForOthers ? isIP(name) > 0 : isPrivate(name));
  const ways = isForOthers ? 'localhost or by its IP address' : 'localhost';
  app.addHook('onRequest', async ({ headers: { host = 'localhost', upgrade }, socket }, reply) => {
    const name = host.toLowerCase().replace(/:\d+$/, '');
    if (isKnown(name.replace(/^\[(.*)\]$/, '$1'))) return;
    if (upgrade) {
      // Nobody else closes a socket that was refused before it opened.
      reply.hijack();
      socket.destroy();
      return;
    }
    return reply.code(403).send(`Open the game as ${ways}, or start its server with NAMES=${name}`);
  });
}

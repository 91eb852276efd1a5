import type { IncomingHttpHeaders } from 'node:http';
import { isIP, type Socket } from 'node:net';
import type { FastifyInstance } from 'fastify';
import { isPrivate } from '../testers';

const LOOPBACK = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Any page of the web can send requests here; only the game's own and others of this machine are answered. */
export function isOurs({ origin, host, 'sec-fetch-site': site }: IncomingHttpHeaders): boolean {
  // Pictures and links come without an origin.
  if (site === 'cross-site') return false;
  return !origin || LOOPBACK.test(origin) || origin.replace(/^https?:\/\//, '') === host;
}

/** Of one connection. Browsers and proxies wait for each answer, or ask for some dozens of things at once. */
const MOST_WAITING = 100;

/** Characters of all large answers that their callers haven't taken yet. More is told to come later. */
const MOST_HELD = 200_000_000;
/** No player's own answers are so long. */
const LARGE = 300_000;

/** What has been asked over a connection, and isn't answered yet. */
interface Line {
  waiting: number;
  last: Promise<void>;
}

/**
 * A connection has its answers one after the other, and so they are made: those that nobody takes would fill the memory.
 * Who asks on and on all the same is cut off.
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

/** Callers who ask from many connections and take nothing would fill the memory together. */
export function limitHeld(app: FastifyInstance): void {
  let held = 0;
  app.addHook('onSend', async ({ socket }, reply, answer) => {
    // Who has gone meanwhile holds nothing, and the end of his answer has passed.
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
 * A foreign name that somebody lets lead to this machine would make his page look like ours. Who calls a server that isn't for
 * others by an address of the network, comes through a proxy, and would find the tester's tools.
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

import { promisify } from 'node:util';
import { constants, gzip } from 'node:zlib';
import type { FastifyInstance } from 'fastify';
import { DiskFull } from '../Disk';
import { isOurs } from './callers';

const zip = promisify(gzip);

/** The longest body that is accepted, in bytes. The longest that clients send are a quarter as long. */
export const LONGEST_BODY = 1024 * 1024;
/** From so many characters on a reply is compressed. */
const LARGE_REPLY = 4096;

/**
 * The client takes anything but a 200 with a body for a network failure, so these services tell of their errors in a
 * body as well. Requests arrive as text, whatever their type claims.
 */
export function speakJson(app: FastifyInstance): void {
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('*', { parseAs: 'string', bodyLimit: LONGEST_BODY }, (_request, body, done) =>
    done(null, body),
  );

  app.addHook('onRequest', async ({ headers }, reply) => {
    if (!isOurs(headers)) return reply.code(403).send();
    reply.headers({ 'Cache-Control': 'no-store', Vary: 'Origin' }).type('application/json; charset=utf-8');
    if (headers.origin) reply.header('Access-Control-Allow-Origin', headers.origin);
  });
  app.addHook('onSend', async ({ headers }, reply, payload) => {
    const isLarge = typeof payload === 'string' && payload.length >= LARGE_REPLY;
    if (!isLarge || !headers['accept-encoding']?.includes('gzip')) return payload;
    reply.header('Content-Encoding', 'gzip');
    // Large replies are scrambled, which leaves nothing to compress in them but the frequency of letters.
    return zip(payload, { strategy: constants.Z_HUFFMAN_ONLY });
  });
  app.options('/*', (_request, reply) =>
    reply
      .headers({ 'Access-Control-Allow-Methods': 'GET, POST', 'Access-Control-Allow-Headers': 'Content-Type' })
      .code(204)
      .send(),
  );

  app.setErrorHandler((error: Error, { method, url }, reply) => {
    // No answer at all: the game asks again.
    if (error instanceof DiskFull) return reply.code(503).send();
    // without the query, which may hold keys
    console.error(`${method} ${url.split('?')[0]}:`, error);
    return reply.code(200).send(JSON.stringify({ code: 500, error: 500, msg: '服务器错误' }));
  });
}

export type JsonObject = Record<string, unknown>;

/**
 * The deepest nesting that is accepted: half as much again as any request has. Deeper values could be read, but not
 * written again.
 */
const DEEPEST = 12;

/** Whether a value is nested too deep, or has something in it that `String` and `Number` fail on. */
const isOdd = (value: unknown, levels: number): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.hasOwn(value, 'toString') || Object.values(value).some((held) => isOdd(held, levels - 1)));

/** Parses JSON text from outside. Undefined if it can't be read, or is odd (see `isOdd`). */
export function parseText(text: unknown): unknown {
  if (typeof text !== 'string') return undefined;
  try {
    const value: unknown = JSON.parse(text);
    return isOdd(value, DEEPEST) ? undefined : value;
  } catch {
    return undefined;
  }
}

/** Parses the JSON text of an object from outside; null for anything else. */
export function parseObject(text: unknown): JsonObject | null {
  const value = parseText(text);
  return value && typeof value === 'object' && !Array.isArray(value) ? (value as JsonObject) : null;
}

import { promisify } from 'node:util';
import { constants, gzip } from 'node:zlib';
import type { FastifyInstance } from 'fastify';
import { DiskFull } from '../Disk';
import { isOurs } from './callers';

const zip = promisify(gzip);

/** The rows of a long run, and a player's own record, have a quarter of it. */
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
    // Large replies are scrambled: there is nothing to find in them but rare letters.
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

/** Half as many levels again as any request has. What is nested without an end can be read, but never written again. */
const DEEPEST = 12;

/** Nested too deep, or with something in it that `String` and `Number` fail on. */
const isOdd = (value: unknown, levels: number): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.hasOwn(value, 'toString') || Object.values(value).some((held) => isOdd(held, levels - 1)));

/** What a text from outside holds; undefined for whatever can't be read, or is odd. */
export function parseText(text: unknown): unknown {
  if (typeof text !== 'string') return undefined;
  try {
    const value: unknown = JSON.parse(text);
    return isOdd(value, DEEPEST) ? undefined : value;
  } catch {
    return undefined;
  }
}

/** Null for whatever isn't the text of an object. */
export function parseObject(text: unknown): JsonObject | null {
  const value = parseText(text);
  return value && typeof value === 'object' && !Array.isArray(value) ? (value as JsonObject) : null;
}

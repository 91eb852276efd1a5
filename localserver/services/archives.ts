import { basename } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { FastifyInstance } from 'fastify';
import { packTables } from '#content/pack';

type Encoding = 'br' | 'gzip' | '';

/** Not the strongest compression: the first player has to wait for it. */
const brotli = { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } };
const encoders: Readonly<Record<Encoding, (data: Uint8Array) => Promise<Uint8Array>>> = {
  br: (data) => promisify(brotliCompress)(data, brotli),
  gzip: (data) => promisify(gzip)(data),
  '': async (data) => data,
};

/**
 * Serves the archives of the table sheets. Browsers ask for them in the folder itself and without `.bin`, other runtimes
 * in a folder for their version; here every version plays with the same tables.
 */
export function addArchives(app: FastifyInstance): void {
  let archives: Record<string, Uint8Array> | undefined;
  const encoded = new Map<string, Promise<Uint8Array>>();
  app.get<{ Params: { '*': string } }>('/cfgs/*', async ({ params, headers }, reply) => {
    archives ??= packTables();
    const name = basename(params['*'], '.bin');
    if (!Object.hasOwn(archives, name)) return reply.callNotFound();
    const accepted = headers['accept-encoding'] ?? '';
    const encoding: Encoding = accepted.includes('br') ? 'br' : accepted.includes('gzip') ? 'gzip' : '';
    const key = `${name} ${encoding}`;
    if (!encoded.has(key)) encoded.set(key, encoders[encoding](archives[name]!));
    if (encoding) reply.header('Content-Encoding', encoding);
    reply.headers({ 'Cache-Control': 'no-cache', Vary: 'Accept-Encoding' }).type('application/octet-stream');
    return encoded.get(key);
  });
}

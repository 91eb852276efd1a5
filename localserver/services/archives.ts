import type { FastifyInstance } from 'fastify';
import { packTables } from '#content/pack';

/**
 * The archives of the table sheets. The browser asks in the folder itself, other runtimes in one for their version;
 * here every version plays with the same tables.
 */
export function addArchives(app: FastifyInstance): void {
  let archives: Record<string, Uint8Array> | undefined;
  app.get<{ Params: { '*': string } }>('/cfgs/*', (request, reply) => {
    archives ??= packTables();
    const name = request.params['*'].split('/').at(-1)!;
    if (!Object.hasOwn(archives, name)) return reply.callNotFound();
    return reply.header('Cache-Control', 'no-cache').type('application/octet-stream').send(archives[name]);
  });
}

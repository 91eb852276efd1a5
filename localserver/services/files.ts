import { Readable } from 'node:stream';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** The build gives these files a new name whenever their content changes. Paths on Windows have backslashes. */
const HASHED = /[\\/]assets[\\/][^\\/]+$|-[0-9a-f]{10}(-\d+)?\.(webp|json)(\.(br|gz))?$/;

/**
 * How long a download may stand still, in milliseconds. Several on a slow line each rest for minutes, and files that
 * wait on the disk fill no memory.
 */
const PATIENCE = 5 * 60_000;

/** Serves the built game: page, pictures, sounds. */
export async function addFiles(app: FastifyInstance, root: string): Promise<void> {
  app.addHook('onSend', async ({ socket }, _reply, answer) => {
    if (!(answer instanceof Readable)) return;
    // The caller has gone, and the connection's `close` event has passed: nothing else would ever close this file.
    if (socket.destroyed) answer.destroy();
    else socket.setTimeout(PATIENCE);
  });
  await app.register(fastifyStatic, {
    root,
    // the build puts compressed copies beside every text file
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, path) => {
      // In a hidden frame of a foreign page the game would log in, and throw the player out of the real one.
      reply.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
      reply.setHeader('Cache-Control', HASHED.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
      // Otherwise a caching proxy would give compressed copies to browsers that can't read them.
      reply.setHeader('Vary', 'Accept-Encoding');
    },
  });
}

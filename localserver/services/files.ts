import { Readable } from 'node:stream';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** The build gives these files a new name whenever their content changes. */
const HASHED = /\/assets\/|-[0-9a-f]{10}(-\d+)?\.(webp|json)(\.(br|gz))?$/;

/** In milliseconds: where downloads share a slow line, each of them rests for minutes. What waits on the disk fills no memory. */
const PATIENCE = 5 * 60_000;

/** The built game: page, pictures, sounds. */
export async function addFiles(app: FastifyInstance, root: string): Promise<void> {
  app.addHook('onSend', async ({ socket }, _reply, answer) => {
    if (!(answer instanceof Readable)) return;
    // The end of his connection has passed: nothing else would ever close what is opened for somebody who has gone.
    if (socket.destroyed) answer.destroy();
    else socket.setTimeout(PATIENCE);
  });
  await app.register(fastifyStatic, {
    root,
    // the build leaves them beside every text file
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, path) => {
      // In a hidden frame of somebody else's page the game would log in, and throw the player out of his own.
      reply.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
      reply.setHeader('Cache-Control', HASHED.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}

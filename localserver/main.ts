import type { AddressInfo } from 'node:net';
import fastifyStatic from '@fastify/static';
import Fastify, { type FastifyInstance } from 'fastify';

export interface ServerOptions {
  host: string;
  /** 0 takes any free port. */
  port: number;
  /** Folder of the built game. */
  root: string;
  /** Folder for what players leave behind. */
  dataDir: string;
}

export interface RunningServer {
  /** Ends in "/". */
  address: string;
  close(): Promise<void>;
}

/** The build gives these files a new name whenever their content changes. */
const HASHED = /\/assets\/|-[0-9a-f]{10}(-\d+)?\.(png|json)(\.gz)?$/;

export async function startServer({ host, port, root }: ServerOptions): Promise<RunningServer> {
  const app = Fastify();
  await serveGame(app, root);
  await app.listen({ host, port });
  const { port: taken } = app.server.address() as AddressInfo;
  const name = host.includes(':') ? `[${host}]` : host;
  return { address: `http://${name}:${taken}/`, close: () => app.close() };
}

async function serveGame(app: FastifyInstance, root: string): Promise<void> {
  await app.register(fastifyStatic, {
    root,
    // the build leaves a .gz beside every text file
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, path) => {
      reply.setHeader('Cache-Control', HASHED.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}

import { resolve } from 'node:path';
import { createServer, type ViteDevServer } from 'vite';

/** Serves the pages among the sources. `cache` keeps tests apart that run at the same time. */
export async function devServer(cache: string): Promise<ViteDevServer> {
  const server = await createServer({
    cacheDir: resolve('build', cache),
    logLevel: 'error',
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  });
  return server.listen();
}

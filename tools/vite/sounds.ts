import { createReadStream, existsSync, readFileSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import type { Plugin } from 'vite';

const SOUNDS = resolve('assets/sounds');
/** Names that play the file of another sound, and the name of that file. */
const shared: Readonly<Record<string, string>> = JSON.parse(readFileSync(join(SOUNDS, 'shared.json'), 'utf8'));

const fileOf = (name: string): string => join(SOUNDS, `${shared[name] ?? name}.mp3`);

/** Serves the sounds in development and puts them into the built game. */
export function sounds(): Plugin {
  let isBuild = false;
  let dist = '';
  return {
    name: 'sorvane-sounds',
    configResolved(config) {
      isBuild = config.command === 'build';
      dist = resolve(config.root, config.build.outDir);
    },
    configureServer(server) {
      server.middlewares.use('/zSound', (request, response) => {
        const path = decodeURIComponent((request.url ?? '').split('?')[0]!);
        const file = fileOf(path.slice(1).replace(/\.mp3$/, ''));
        if (!file.startsWith(SOUNDS + sep) || !existsSync(file)) {
          response.writeHead(404).end();
          return;
        }
        response.setHeader('Content-Type', 'audio/mpeg');
        createReadStream(file).pipe(response);
      });
    },
    async writeBundle() {
      if (!isBuild) return;
      const out = join(dist, 'zSound');
      await cp(SOUNDS, out, { recursive: true, filter: (path) => extname(path) !== '.json' });
      for (const name of Object.keys(shared)) await cp(fileOf(name), join(out, `${name}.mp3`));
    },
  };
}

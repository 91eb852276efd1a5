import { readFileSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import { extname, join, resolve } from 'node:path';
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
      // Vite itself serves the files of the project's folders.
      server.middlewares.use((request, _response, next) => {
        const [, name] = /^\/zSound\/(.+)\.mp3$/.exec(request.url ?? '') ?? [];
        if (name) request.url = `/assets/sounds/${shared[name] ?? name}.mp3`;
        next();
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

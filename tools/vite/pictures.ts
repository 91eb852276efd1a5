import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, resolve, sep } from 'node:path';
import type { Plugin } from 'vite';
import type { PictureIndex } from '#src/engine/assets/pictureManifest';
import { buildPictures, SHEETS_FILE } from '#tools/pictures/build';

const MODULE = 'virtual:pictures';
const OUT = resolve('build/pictures');
const RECIPES = resolve('assets/pictures/recipes');
const TYPES: Record<string, string> = { '.png': 'image/png', '.webp': 'image/webp', '.json': 'application/json' };

/** The files of a sheet, once the pictures are drawn. */
export const pagesOf = (sheet: string): string[] =>
  JSON.parse(readFileSync(join(OUT, SHEETS_FILE), 'utf8'))[sheet].pages;

/** Draws the pictures when they are first wanted, serves them in development and puts them into the built game. */
export function pictures(): Plugin {
  let built: Promise<PictureIndex> | undefined;
  let isBuild = false;
  let dist = '';
  let base = '/';

  function build(): Promise<PictureIndex> {
    built ??= buildPictures({ out: OUT, log: (line) => console.log(`pictures: ${line}`) });
    return built;
  }

  async function serve(request: IncomingMessage, response: ServerResponse, next: () => void): Promise<void> {
    await build();
    const path = normalize(decodeURIComponent((request.url ?? '').split('?')[0]!));
    const file = join(OUT, path);
    if (!file.startsWith(OUT + sep) || !existsSync(file) || !statSync(file).isFile()) return next();
    response.setHeader('Content-Type', TYPES[extname(path)] ?? 'application/octet-stream');
    createReadStream(file).pipe(response);
  }

  return {
    name: 'sorvane-pictures',
    configResolved(config) {
      isBuild = config.command === 'build';
      dist = resolve(config.root, config.build.outDir);
      base = config.base;
    },
    resolveId(id) {
      return id === MODULE ? `\0${MODULE}` : undefined;
    },
    async load(id) {
      if (id !== `\0${MODULE}`) return undefined;
      const index: PictureIndex = { ...(await build()), base: `${base}pictures/` };
      return `export const pictures = ${JSON.stringify(index)};`;
    },
    configureServer(server) {
      server.watcher.on('change', (file) => {
        if (file.startsWith(RECIPES)) server.restart();
      });
      server.middlewares.use('/pictures', (request, response, next) => {
        serve(request, response, next).catch(next);
      });
    },
    async writeBundle() {
      if (!isBuild) return;
      await build();
      const isWanted = (file: string): boolean => !file.endsWith(SHEETS_FILE);
      await cp(OUT, join(dist, 'pictures'), { recursive: true, filter: isWanted });
      await cp('assets/pictures/LICENSE.txt', join(dist, 'pictures/LICENSE.txt'));
    },
  };
}

import { readFileSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import type { Plugin } from 'vite';
import type { PictureIndex } from '#src/engine/assets/pictureManifest';
import { buildPictures, SHEETS_FILE } from '#tools/pictures/build';

const MODULE = 'virtual:pictures';
const OUT = resolve('build/pictures');
const RECIPES = resolve('assets/pictures/recipes');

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
      // Vite itself serves the files of the project's folders.
      server.middlewares.use((request, _response, next) => {
        if (!request.url?.startsWith('/pictures/')) return next();
        request.url = `/build${request.url}`;
        build().then(() => next(), next);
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

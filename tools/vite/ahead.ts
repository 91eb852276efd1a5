import type { Plugin } from 'vite';
import { pagesOf } from '#tools/vite/pictures';

/** Code that runs in the page and asks for the groups of files one after the other. */
const ASK = `(function ask([files, ...later]) {
  for (const href of files) {
    const link = document.createElement('link');
    Object.assign(link, href.endsWith('.js') ? { rel: 'modulepreload' } : { rel: 'preload', as: 'fetch' });
    Object.assign(link, { crossOrigin: '', href });
    link.onload = () => {
      if (later.length > 0) ask(later.splice(0));
    };
    document.head.append(link);
  }
})`;

/**
 * Has the page ask for each group of files as soon as the first of the group before has come. Otherwise a slow line lies
 * idle until the browser has read what there is, and the server has answered. Asked for at once, everything would hold up
 * the first picture. Code goes by the names of its chunks, a sheet of pictures by its name and `.webp`.
 */
export function ahead(...groups: readonly string[][]): Plugin {
  let base = '/';
  return {
    name: 'sorvane-ahead',
    apply: 'build',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk' && !file.isDynamicEntry);
        const filesOf = (name: string): string[] =>
          name.endsWith('.webp')
            ? pagesOf(name.slice(0, -5)).map((page) => `pictures/${page}`)
            : chunks.filter((chunk) => chunk.name === name).map(({ fileName }) => fileName);
        const addresses = groups.map((names) => names.flatMap(filesOf).map((file) => base + file));
        return [{ tag: 'script', children: `${ASK}(${JSON.stringify(addresses)})`, injectTo: 'head' }];
      },
    },
  };
}

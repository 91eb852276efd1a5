import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

/** Below this size a compressed copy saves nothing worth a file. */
const MIN_SIZE = 1024;

/** Leaves a .gz beside every text file of the built game, so that the server needn't compress anything. */
export function compress(): Plugin {
  let dist = '';
  return {
    name: 'sorvane-compress',
    apply: 'build',
    configResolved(config) {
      dist = resolve(config.root, config.build.outDir);
    },
    closeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        for (const name of readdirSync(dist, { recursive: true, encoding: 'utf8' })) {
          if (!/\.(js|css|html|json|svg|txt)$/.test(name)) continue;
          const content = readFileSync(join(dist, name));
          if (content.length >= MIN_SIZE) writeFileSync(join(dist, `${name}.gz`), gzipSync(content, { level: 9 }));
        }
      },
    },
  };
}

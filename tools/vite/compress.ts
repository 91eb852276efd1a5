import { readdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

/** Below this size a compressed copy saves nothing worth a file. */
const MIN_SIZE = 1024;
const PAGE = 'index.html';

/**
 * Leaves a .br and a .gz beside every text file of the built game, so that the server needn't compress anything. The
 * .br is smaller by a sixth, but browsers take it only over secure connections.
 */
export function compress(): Plugin {
  let dist = '';
  return {
    name: 'sorvane-compress',
    apply: 'build',
    configResolved(config) {
      dist = resolve(config.root, config.build.outDir);
    },
    writeBundle: {
      order: 'post',
      sequential: true,
      async handler() {
        const names = readdirSync(dist, { recursive: true, encoding: 'utf8' });
        const texts = names.filter((name) => name !== PAGE && /\.(js|css|html|json|svg|txt)$/.test(name));
        await Promise.all(texts.map((name) => compressFile(join(dist, name))));
        // Last of all files: `ensureGameBuilt` takes its copy as the sign that the build is complete.
        await compressFile(join(dist, PAGE));
      },
    },
  };
}

async function compressFile(path: string): Promise<void> {
  const content = await readFile(path);
  if (content.length < MIN_SIZE) return;
  await writeFile(`${path}.br`, await promisify(brotliCompress)(content));
  await writeFile(`${path}.gz`, await promisify(gzip)(content, { level: 9 }));
}

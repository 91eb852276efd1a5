import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { expect, test } from 'vitest';

const root = join(import.meta.dirname, '..');

/** For each folder, what its files may not import or name. The first matching row counts. */
const rules: { folder: string; forbids: RegExp; because: string }[] = [
  {
    folder: 'src/engine/draw/',
    forbids: /from '#(src|assets|content|localserver)\//,
    because: 'the engine knows no game',
  },
  {
    folder: 'src/engine/browser/',
    forbids: /from '(pixi\.js|#(src|assets|content|localserver)\/)/,
    because: 'only draw/ imports PixiJS',
  },
  {
    folder: 'src/engine/',
    forbids:
      /from '(pixi\.js|#(src|assets|content|localserver)\/|.*\/(draw|browser)\/)|\b(document|window)\.(add|body|create|device|get|inner|location|match|query|request)/,
    because: 'the engine core runs without a screen and without the game',
  },
  {
    folder: 'src/',
    forbids: /from '(pixi\.js|#localserver\/)|\bdocument\./,
    because: 'the game draws through the engine',
  },
];

function* sources(folder: string): Generator<string> {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) yield* sources(path);
    else if (path.endsWith('.ts')) yield path;
  }
}

test('every folder imports only what it may', () => {
  const found: string[] = [];
  for (const path of sources(join(root, 'src'))) {
    const name = relative(root, path);
    const rule = rules.find((r) => name.startsWith(r.folder));
    const lines = readFileSync(path, 'utf8').split('\n');
    lines.forEach((line, i) => {
      if (rule?.forbids.test(line.replace(/\/\/.*|^\s*\*.*/, ''))) found.push(`${name}:${i + 1} ${rule.because}`);
    });
  }
  expect(found).toEqual([]);
});

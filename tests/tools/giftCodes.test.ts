import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { giftCodes } from '#content/giftCodes';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';

test('no file of the built game holds a gift code', { timeout: 480_000 }, async () => {
  await ensureGameBuilt();
  const codes = new RegExp(`\\b(${[...giftCodes.keys()].join('|')})\\b`);
  const files = readdirSync(GAME_FOLDER, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /\.(js|json|html|css)$/.test(file),
  );
  expect(files.length).toBeGreaterThan(0);
  expect(files.filter((file) => codes.test(readFileSync(join(GAME_FOLDER, file), 'utf8')))).toEqual([]);
});

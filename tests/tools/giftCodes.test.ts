import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeAll, expect, test } from 'vitest';
import { giftCodes } from '#content/giftCodes';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';

beforeAll(ensureGameBuilt, Number.POSITIVE_INFINITY);

test('no file of the built game holds a gift code', () => {
  const codes = new RegExp(`\\b(${[...giftCodes.keys()].join('|')})\\b`);
  const files = readdirSync(GAME_FOLDER, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /\.(js|json|html|css)$/.test(file),
  );
  expect(files.length).toBeGreaterThan(0);
  expect(files.filter((file) => codes.test(readFileSync(join(GAME_FOLDER, file), 'utf8')))).toEqual([]);
});

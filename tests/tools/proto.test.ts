import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { FOLDER, generate } from '#tools/proto/generate';

test('the codec of the socket messages belongs to their schema; else run `npm run proto`', async () => {
  for (const [name, text] of Object.entries(await generate())) {
    expect(readFileSync(join(FOLDER, name), 'utf8') === text, name).toBe(true);
  }
});

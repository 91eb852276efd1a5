import { execFile } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { expect, test } from 'vitest';
import { folder, localServer } from '#tests/localserver/client';

test('a backup made while the server writes records can be played on', async () => {
  const [dataDir, copy] = [folder(), folder()];
  const { player } = await localServer({ dataDir });
  expect(await player().login()).toMatchObject({ isFirstLogin: true });
  const script = ['--import', 'tsx', 'tools/backup.ts', join(copy, 'players.mdb')];
  let isCopied = false;
  const copied = promisify(execFile)(process.execPath, script, { env: { ...process.env, DATA: dataDir } }).finally(
    () => {
      isCopied = true;
    },
  );
  for (let guests = 0; !isCopied; guests++) await player(`guest-${guests}`).login();
  expect((await copied).stdout).toContain(`"${join(dataDir, 'players.mdb')}"`);
  const restored = await localServer({ dataDir: copy });
  expect(await restored.player().login()).toMatchObject({ isFirstLogin: false });
});

test('a backup without enough disk space leaves no file behind', async () => {
  const [dataDir, copy] = [folder(), folder()];
  const { player } = await localServer({ dataDir });
  await player().login();
  // No file may get longer than a few kilobytes.
  const script = `ulimit -f 8; exec "$0" --import tsx tools/backup.ts "${join(copy, 'players.mdb')}"`;
  const env = { ...process.env, DATA: dataDir, TSX_DISABLE_CACHE: '1' };
  await expect(promisify(execFile)('sh', ['-c', script, process.execPath], { env })).rejects.toMatchObject({ code: 1 });
  expect(readdirSync(copy)).toEqual([]);
});

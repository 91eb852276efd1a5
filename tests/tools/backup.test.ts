import { execFile } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { expect, test } from 'vitest';
import { Store } from '#localserver/store';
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

test('much can be deleted at once from a restored backup, as when an old tournament is forgotten', async () => {
  const [dataDir, copy] = [folder(), folder()];
  const store = new Store(dataDir);
  await store.change(() => {
    for (let id = 0; id < 400; id++)
      store.saves.put(['1', 'anna', '1', String(id)], { version: 0, data: 'a'.repeat(3000) });
  });
  await store.close();
  const file = join(copy, 'players.mdb');
  const script = ['--import', 'tsx', 'tools/backup.ts', file];
  await promisify(execFile)(process.execPath, script, { env: { ...process.env, DATA: dataDir } });
  // In a process of its own, since a broken database ends the process that writes to it.
  const deleteAll = `
    import { Store } from '#localserver/store';
    const store = new Store(process.argv[1]);
    await store.change(() => store.saves.getKeys().forEach((key) => store.saves.remove(key)));
    console.log(store.saves.getKeysCount(), 'left');
    await store.close();
  `;
  const server = ['--import', 'tsx', '--input-type=module', '-e', deleteAll, copy];
  const { stdout } = await promisify(execFile)(process.execPath, server);
  expect(stdout).toBe('0 left\n');
});

test.skipIf(process.platform === 'win32')('a backup without enough disk space leaves no file behind', async () => {
  const [dataDir, copy] = [folder(), folder()];
  const { player } = await localServer({ dataDir });
  await player().login();
  // No file may get longer than a few kilobytes.
  const script = `ulimit -f 8; exec "$0" --import tsx tools/backup.ts "${join(copy, 'players.mdb')}"`;
  const env = { ...process.env, DATA: dataDir, TSX_DISABLE_CACHE: '1' };
  await expect(promisify(execFile)('sh', ['-c', script, process.execPath], { env })).rejects.toMatchObject({ code: 1 });
  expect(readdirSync(copy)).toEqual([]);
});

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { type SaveReply, type SaveUpload, type SaveVersionReply, savePaths } from '#src/network/messages/http';
import { folder, localServer, Player } from './client';

const player = { gameId: '1', openId: 'me', dataKey: '1' };

async function upload(address: string, version: number, data: string): Promise<void> {
  const body: SaveUpload = { ...player, version: String(version), data, serverId: 201, unionId: '' };
  const reply = await fetch(`${address}minibigdataserver${savePaths.write}`, {
    method: 'POST',
    body: JSON.stringify(body),
  });
  await reply.text();
}

async function stored(address: string) {
  const query = new URLSearchParams({ ...player, serverId: '201' });
  const read = async (path: string) => (await fetch(`${address}minibigdataserver${path}?${query}`)).json();
  const { data: about } = (await read(savePaths.version)) as SaveVersionReply;
  const { data } = (await read(savePaths.read)) as SaveReply;
  return { version: about?.version, data };
}

test('a late upload of an older version changes nothing', async () => {
  const { address } = await localServer();
  await upload(address, 1, 'of nobody');
  expect(await stored(address)).toEqual({ version: 0, data: '' });
  await new Player(address, player.openId).login();
  for (const version of [2, 10, 9]) await upload(address, version, `save ${version}`);
  expect(await stored(address)).toEqual({ version: 10, data: 'save 10' });
});

test('a reply to a bad request holds no data, since that would mean a new player', async () => {
  const { address } = await localServer();
  const reply = await fetch(`${address}minibigdataserver${savePaths.version}?gameId=1`);
  expect(await reply.json()).not.toHaveProperty('data');
});

test('a server that is killed during uploads keeps every save that it has confirmed', async () => {
  const [root, dataDir] = [folder(), folder()];
  let answered = 0;
  let next = 1;
  for (let round = 0; round < 3; round++) {
    const script = join(import.meta.dirname, '../../tools/runs/process.ts');
    const server = spawn(process.execPath, ['--import', 'tsx', script, root, dataDir], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    onTestFinished(() => void server.kill('SIGKILL'));
    const [line] = await once(server.stdout, 'data');
    const address = String(line).trim();
    await new Player(address, player.openId).login();
    const before = await stored(address);
    expect(before.version).toBeGreaterThanOrEqual(answered);
    expect(before.data).toBe(before.version ? `save ${before.version}` : '');

    const start = answered;
    const uploading = (async () => {
      for (;;) {
        const version = next++;
        await upload(address, version, `save ${version}`);
        answered = version;
        if (answered === start + 10) setTimeout(() => server.kill('SIGKILL'), 5);
      }
    })();
    await expect(uploading).rejects.toThrow();
    if (server.signalCode === null) await once(server, 'exit');
  }
  const { address } = await localServer({ dataDir });
  expect((await stored(address)).version).toBeGreaterThanOrEqual(answered);
  expect(answered).toBeGreaterThanOrEqual(30);
});

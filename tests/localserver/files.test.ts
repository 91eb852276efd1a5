import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { dirname, join } from 'node:path';
import type { Readable } from 'node:stream';
import Fastify from 'fastify';
import { expect, onTestFinished, test, vi } from 'vitest';
import { answerInTurn } from '#localserver/services/callers';
import { addFiles } from '#localserver/services/files';
import { folder, localServer } from './client';

test.each([
  ['', 'no-cache'],
  ['assets/index-BkDifsTT.js', 'immutable'],
  ['pictures/a-0123456789-0.webp', 'immutable'],
  ['pictures/boss_-9999.png', 'no-cache'],
])('browsers cache "%s" only as long as it can’t change', async (path, caching) => {
  // The project may lie anywhere, also below a folder with the name of one of its own.
  const root = join(folder(), 'assets/dist');
  const file = join(root, path || 'index.html');
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, 'content');
  const { address } = await localServer({ root });
  const reply = await fetch(address + path);
  expect(reply.status).toBe(200);
  expect(reply.headers.get('cache-control')).toContain(caching);
  // Nobody else's page may hold it in a frame.
  expect(reply.headers.get('content-security-policy')).toBe("frame-ancestors 'self'");
});

test('a proxy keeps a file’s compressed copies apart from the plain one', async () => {
  const root = folder();
  for (const ending of ['', '.br', '.gz']) writeFileSync(join(root, `game.js${ending}`), 'content');
  const { address } = await localServer({ root });
  for (const encoding of ['br', 'gzip', 'identity']) {
    const { headers } = await fetch(`${address}game.js`, { method: 'HEAD', headers: { 'Accept-Encoding': encoding } });
    expect([headers.get('content-encoding') ?? 'identity', headers.get('vary')]).toEqual([encoding, 'Accept-Encoding']);
  }
});

test('files for a client that has gone are closed, also the next one in its queue', async () => {
  const root = folder();
  writeFileSync(join(root, 'song.mp3'), Buffer.alloc(20_000_000));
  const app = Fastify({ forceCloseConnections: true });
  onTestFinished(() => app.close());
  answerInTurn(app);
  await addFiles(app, root);
  const files: Readable[] = [];
  app.addHook('onSend', async (_request, _reply, file) => void files.push(file as Readable));
  const { hostname, port } = new URL(await app.listen({ port: 0, host: '127.0.0.1' }));
  const socket = connect(Number(port), hostname);
  socket.write('GET /song.mp3 HTTP/1.1\r\nHost: localhost\r\n\r\n'.repeat(2));
  await once(socket, 'data');
  socket.destroy();
  await vi.waitFor(() => expect(files.map(({ closed }) => closed)).toEqual([true, true]), 10_000);
});

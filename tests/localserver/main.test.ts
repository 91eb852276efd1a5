import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type RunningServer, startServer } from '#localserver/main';

const root = mkdtempSync(join(tmpdir(), 'sorvane-server-'));
let server: RunningServer;

beforeAll(async () => {
  for (const name of [
    'index.html',
    'assets/index-BkDifsTT.js',
    'pictures/a-0123456789-0.png',
    'pictures/boss_-9999.png',
  ]) {
    mkdirSync(dirname(join(root, name)), { recursive: true });
    writeFileSync(join(root, name), name);
  }
  server = await startServer({ host: '127.0.0.1', port: 0, root, dataDir: join(root, 'data') });
});

afterAll(async () => {
  await server.close();
  rmSync(root, { recursive: true });
});

test.each([
  ['', 'no-cache'],
  ['assets/index-BkDifsTT.js', 'immutable'],
  ['pictures/a-0123456789-0.png', 'immutable'],
  ['pictures/boss_-9999.png', 'no-cache'],
])('browsers keep "%s" only as long as it stays true', async (path, caching) => {
  const reply = await fetch(server.address + path);
  expect(reply.status).toBe(200);
  expect(reply.headers.get('cache-control')).toContain(caching);
});

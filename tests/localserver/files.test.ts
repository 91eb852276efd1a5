import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';
import { folder, localServer } from './client';

test.each([
  ['', 'no-cache'],
  ['assets/index-BkDifsTT.js', 'immutable'],
  ['pictures/a-0123456789-0.webp', 'immutable'],
  ['pictures/boss_-9999.png', 'no-cache'],
])('browsers keep "%s" only as long as it stays true', async (path, caching) => {
  const root = folder();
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

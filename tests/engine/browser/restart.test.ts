import { afterEach, expect, test, vi } from 'vitest';
import { renewing } from '../../../src/engine/browser/restart';

afterEach(() => vi.unstubAllGlobals());

test('while the server is away, nothing takes the game from who asks for a panel again and again', async () => {
  const notice = { hidden: true };
  vi.stubGlobal('document', { querySelector: () => notice });
  vi.stubGlobal('location', { href: 'http://game.test/' });
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')));
  const load = renewing(() => Promise.reject(new Error('lost')));
  for (let times = 0; times < 3; times++) await expect(load()).rejects.toThrow('lost');
  await new Promise(setImmediate);
  expect(notice.hidden).toBe(true);
});

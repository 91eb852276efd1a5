import { expect, test, vi } from 'vitest';
import { JSUtils } from '#src/framework/data/JSUtils';

async function send(reply: Promise<Response>) {
  vi.spyOn(console, 'log').mockReturnValue();
  const fetch = vi.spyOn(globalThis, 'fetch').mockReturnValue(reply);
  const ended = await new Promise((resolve) => {
    JSUtils.sendMsg('http://game/list', { name: '花 园', id: 1 }, null, null, resolve, () => resolve('failed'));
  });
  return { ended, url: fetch.mock.calls[0]![0] };
}

test('a GET carries its data in the address', async () => {
  expect(await send(Promise.resolve(new Response('{"a":1}')))).toEqual({
    ended: '{"a":1}',
    url: 'http://game/list?name=%E8%8A%B1%20%E5%9B%AD&id=1',
  });
});

test.each([
  ['an empty reply', () => Promise.resolve(new Response(''))],
  ['an error status', () => Promise.resolve(new Response('x', { status: 500 }))],
  ['no network', () => Promise.reject(new TypeError('offline'))],
])('%s is a failure', async (_, reply) => {
  expect((await send(reply())).ended).toBe('failed');
});

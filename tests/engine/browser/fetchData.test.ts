import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { ManualClock } from '#engine';
import { headless } from '#tests/kit/headless';
import { fetchData } from '../../../src/engine/browser/fetchData';

/** A server whose replies are sent by the test. */
async function slowServer() {
  const replies = new Map<string, ServerResponse>();
  const server = createServer(({ url }, reply) => void replies.set(url!.slice(1), reply.writeHead(200)));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => {
    server.closeAllConnections();
    server.close();
  });
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  return {
    address,
    arrival: (...names: string[]) => vi.waitFor(() => expect([...replies.keys()]).toEqual(names)),
    reply: (name: string) => replies.get(name)!,
  };
}

/** Lets a part of each reply arrive, then almost as much time pass as a silence may last. */
async function sendPart(clock: ManualClock, ...replies: ServerResponse[]): Promise<void> {
  const heard = vi.spyOn(clock, 'setTimeout');
  for (const reply of replies) reply.write('.');
  await vi.waitFor(() => expect(heard.mock.calls.length).toBeGreaterThanOrEqual(replies.length));
  heard.mockRestore();
  clock.advance(9000);
}

test('a long download is read to its end, one that stops halfway is given up', async () => {
  const { clock } = headless();
  const { address, arrival, reply } = await slowServer();
  const [long, half] = [fetchData(`${address}long`), fetchData(`${address}half`)];
  const givenUp = expect(half).rejects.toThrow('fallen silent');
  await arrival('long', 'half');

  await sendPart(clock, reply('long'), reply('half'));
  for (let part = 0; part < 3; part++) await sendPart(clock, reply('long'));
  reply('long').end();
  expect(new TextDecoder().decode(await long)).toBe('....');
  await givenUp;
});

test('five downloads run at once, the others wait as long as it takes, and music comes after all of them', async () => {
  const { clock } = headless();
  const { address, arrival, reply } = await slowServer();
  const music = fetchData(`${address}music`, true);
  const names = ['a', 'b', 'c', 'd', 'e', 'f'];
  const pictures = names.map((name) => fetchData(address + name));
  await arrival('a', 'b', 'c', 'd', 'e');
  for (let part = 0; part < 3; part++) await sendPart(clock, ...['a', 'b', 'c', 'd', 'e'].map(reply));
  reply('a').end();
  await arrival('a', 'b', 'c', 'd', 'e', 'f');
  for (const name of 'bcdef') reply(name).end();
  await Promise.all(pictures);
  clock.advance(1000);
  await arrival('a', 'b', 'c', 'd', 'e', 'f', 'music');
  reply('music').end('la');
  expect((await music).byteLength).toBe(2);
});

import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { headless } from '#tests/kit/headless';
import { fetchData } from '../../../src/engine/browser/fetchData';

test('a long download is read to its end, one that stops halfway is given up', async () => {
  const { clock } = headless();
  const arrived: ServerResponse[] = [];
  const server = createServer((_request, reply) => void arrived.push(reply.writeHead(200)));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => {
    server.closeAllConnections();
    server.close();
  });
  const pause = () => new Promise((resolve) => setTimeout(resolve, 20));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const [long, half] = [fetchData(url), fetchData(url)];
  const givenUp = expect(half).rejects.toThrow('fallen silent');
  while (arrived.length < 2) await pause();

  for (const part of ['a', 'b', 'c']) {
    arrived[0]!.write(part);
    if (part === 'a') arrived[1]!.write(part);
    await pause();
    clock.advance(6000);
  }
  arrived[0]!.end();
  expect(new TextDecoder().decode(await long)).toBe('abc');
  await givenUp;
});

import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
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
  // Each part that comes in begins a new wait.
  const waits = vi.spyOn(clock, 'setTimeout');
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const [long, half] = [fetchData(url), fetchData(url)];
  const givenUp = expect(half).rejects.toThrow('fallen silent');
  await vi.waitFor(() => expect(arrived).toHaveLength(2), 10_000);

  for (const part of ['a', 'b', 'c']) {
    const receivers = part === 'a' ? arrived : [arrived[0]!];
    waits.mockClear();
    for (const receiver of receivers) receiver.write(part);
    await vi.waitFor(() => expect(waits).toHaveBeenCalledTimes(receivers.length), 10_000);
    clock.advance(6000);
  }
  arrived[0]!.end();
  expect(new TextDecoder().decode(await long)).toBe('abc');
  await givenUp;
});

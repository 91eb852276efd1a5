import { once } from 'node:events';
import { get } from 'node:http';
import { expect, test } from 'vitest';
import type { ServerOptions } from '#localserver/main';
import { testersAt } from '#localserver/testers';
import { ActionPlant } from '#src/enums/ActionPlant';
import { localServer } from './client';

const [tester] = testersAt('localhost');

test('testers can give themselves whatever they need', async () => {
  const { player } = await localServer();
  const me = player(tester);
  await me.login();
  const add = (type: number, addNum: number, detailType?: number) =>
    me.ask('gm/addUserInfo', { type, addNum, detailType });
  for (const [type, num, detail] of [
    [1, 100],
    [12, 2, ActionPlant.taozi],
    [14, 3],
    [17, 4],
    [20, 50],
    [22, 1, ActionPlant.apple],
    [21, 30, ActionPlant.apple],
    [24, 400],
    [31, 10],
  ] as const)
    expect(await add(type, num, detail), `type ${type}`).toEqual({ error: 0 });
  // One of these activities runs at a time, or two.
  const running = [await add(27, 5), await add(28, 5), await add(32, 5)].filter(({ error }) => error === 0);
  expect([1, 2]).toContain(running.length);
  expect((await add(99, 1)).error).not.toBe(0);
  const { data } = await me.login();
  expect(data).toMatchObject({ diamonds: 200, userCupNum: 50, userExpInfo: { userRating: 5 } });
  expect(data.cardProficientMap![ActionPlant.apple]).toBe(30);
  expect(JSON.parse(data.userCardMap![ActionPlant.apple]).level).toBe(16);

  await me.ask('gm/addUserAllCard', {});
  await me.ask('gm/clearUserData', {});
  expect((await me.login()).data).toMatchObject({ diamonds: 100, userCupNum: 0 });
});

test('there are no testers on a server that others can reach', async () => {
  for (const host of ['127.0.0.1', '127.8.0.1', 'LocalHost', '::1']) expect(testersAt(host), host).toEqual([tester]);
  for (const host of ['0.0.0.0', '::', '192.168.0.7', '127.evil.net']) expect(testersAt(host), host).toEqual([]);
  // A proxy of this machine shows the second one to others.
  for (const reached of [{ host: '0.0.0.0' }, { names: ['garden.test'] }]) {
    const { address, player } = await localServer(reached);
    const me = player(tester);
    await me.login();
    expect((await me.scrambled('gm/addUserInfo', { type: 1, addNum: 100 })).error).not.toBe(0);
    expect((await me.login()).data).toMatchObject({ diamonds: 100 });
    expect(await (await fetch(`${address}operations`)).json()).toMatchObject({ testid: '' });
  }
});

test.each(['192.168.0.7', '[2001:db8::7]:8080'])(
  'a server with testers refuses requests that a proxy sends on for %s',
  async (host) => {
    const ask = async (options: Partial<ServerOptions>) => {
      const { address } = await localServer(options);
      const [reply] = await once(get(`${address}operations`, { headers: { host } }), 'response');
      return reply.statusCode;
    };
    expect(await ask({})).toBe(403);
    for (const reached of [{ host: '0.0.0.0' }, { names: ['garden.test'] }]) expect(await ask(reached)).toBe(200);
  },
);

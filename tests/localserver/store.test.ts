import Fastify from 'fastify';
import { expect, onTestFinished, test, vi } from 'vitest';
import { Disk } from '#localserver/Disk';
import { requests } from '#localserver/requests/index';
import { GameServer } from '#localserver/services/gameServer';
import { type PlayerKey, Store } from '#localserver/store';
import { folder } from './client';

function openStore(): Store {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  return store;
}

const key = (name: string): PlayerKey => ['1', name, '201'];

test('the nearest rows by trophies are found, each where its player stands now, and none from far away', async () => {
  const store = openStore();
  const { lineups } = store;
  const put = (name: string, cupNum: number, round = 3) =>
    store.change(() => lineups.put(round, key(name), { nick: name, avatar: '', cupNum, row: [], bonuses: {} }));
  for (let i = 0; i < 50; i++) await put(`p${i}`, i * 10);
  await put('earlier', 101, 2);
  const near = (cupNum: number, self: string) => lineups.near(3, cupNum, key(self), 3).map(([, name]) => name);
  expect([near(101, 'p10'), near(0, 'new'), near(9999, 'new')]).toEqual([['p11', 'p9', 'p12'], ['p0', 'p1', 'p2'], []]);
  await put('p9', 400);
  expect([near(101, 'p10'), near(400, 'p40')]).toEqual([
    ['p11', 'p12', 'p8'],
    ['p9', 'p41', 'p39'],
  ]);
});

test('yesterday’s answers are deleted while new ones are stored', async () => {
  const store = openStore();
  const start = 1_790_000_000_000;
  const keep = (from: number, to: number, at: number) =>
    store.change(() => {
      for (let i = from; i < to; i++) store.keepAnswer(key(`p${i % 7}`), `a${i}`, { at, text: '{}' });
    });
  await keep(0, 60, start);
  await keep(60, 80, start + 25 * 3_600_000);
  await keep(80, 100, start + 26 * 3_600_000);
  expect([...store.answers.getRange()].filter(({ value }) => value.at === start)).toEqual([]);
  expect(store.answers.getCount()).toBe(40);
});

test('a player’s newest answers stay, also after the clock was set back', async () => {
  const store = openStore();
  const start = 1_790_000_000_000;
  const keep = (from: number, to: number, at: number) =>
    store.change(() => {
      for (let i = from; i < to; i++) store.keepAnswer(key('me'), `a${i}`, { at, text: '{}' });
    });
  await keep(0, 490, start + 3_600_000);
  await keep(490, 510, start);
  const kept = Array.from({ length: 20 }, (_, i) => store.answers.doesExist([...key('me'), `a${490 + i}`]));
  expect([store.answers.getCount() < 300, kept.every(Boolean)]).toEqual([true, true]);
});

test('many changes at once are refused if the disk has no room for all of them', async () => {
  const store = openStore();
  vi.spyOn(Disk.prototype, 'free', 'get').mockReturnValue(70 * 1024 * 1024);
  const changes = Array.from({ length: 90 }, () => store.change(() => {}));
  const refused = (await Promise.allSettled(changes)).filter(({ status }) => status === 'rejected');
  expect(refused.length).toBeGreaterThan(80);
  await store.change(() => {});
});

test('a request that only reads doesn’t wait for the changes of others', async () => {
  const store = openStore();
  const app = Fastify();
  new GameServer(requests, store, () => 1_790_000_000_000).addTo(app);
  const ask = async (path: string) =>
    (await app.inject({ url: `/data/${path}?gameId=1&openId=me&serverId=201` })).json();
  await app.inject({
    method: 'POST',
    url: '/data/userInfo/login?gameId=1&openId=me&serverId=201',
    headers: { 'content-type': 'text/plain' },
    payload: '{"nickName":"豆豆","avatar":""}',
  });
  // The first look at the letters is a change: their days begin with it.
  await ask('mail/mailHomeV1');
  let end = () => {};
  const gate = new Promise<void>((resolve) => (end = resolve));
  const order: string[] = [];
  const others = store.change(() => gate);
  const change = ask('pve/startBattleV1').then(() => order.push('changed'));
  expect(await ask('mail/mailHomeV1')).toMatchObject({ error: 0 });
  order.push('looked');
  end();
  await Promise.all([others, change]);
  expect(order).toEqual(['looked', 'changed']);
});

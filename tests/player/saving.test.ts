import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { network } from '#src/network/http/send';
import { vq_common } from '#src/platform/vq_common';
import { answer } from '#tests/kit/answer';
import { playerWorld } from './fixture';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const noon = new Date(2026, 4, 10, 12).getTime();

const hide = () => vq_common.event.event('EVT_PLATFORM_ONHIDE');
const show = () => vq_common.event.event('EVT_PLATFORM_ONSHOW');

/** Time in which no timer runs. */
const sleep = (ms: number) => vq_common.servertime.setServertime(vq_common.servertime.now + ms);

test('small changes wait for the timer, large ones don’t', async () => {
  const { user, uploads, pass, server } = await playerWorld();
  user.data.enterN = 4;
  user.saveData();
  await pass(1000);
  expect(uploads()).toBe(0);
  user.saveData(2);
  await pass(100);
  expect(uploads()).toBe(1);
  user.data.enterN = 5;
  await pass(30_000);
  expect(server.save).toMatchObject({ enterN: 5 });
});

test('a page that is hidden uploads before anything is answered', async () => {
  const { user } = await playerWorld();
  const fetch = vi.spyOn(network, 'fetch');
  user.data.enterN = 7;
  hide();
  expect(fetch.mock.calls.map(([, { keepalive }]) => keepalive)).toEqual([true]);
});

test.each([
  ['saves', () => gg.userMgr.saveData(2)],
  ['comes back to the page', show],
])('another device has taken over when the player %s: nothing is uploaded, also on leaving', async (_when, act) => {
  const { uploads, server, pass } = await playerWorld();
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.answer('userInfo/getSessionKey', { error: 0, session_key: 'OTHER' });
  act();
  await pass(100);
  hide();
  await pass(40_000);
  expect(uploads()).toBe(0);
});

test('who comes back for a moment doesn’t overwrite what he has done elsewhere meanwhile', async () => {
  const { server, pass } = await playerWorld();
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.answer('userInfo/getSessionKey', { error: 0, session_key: 'MINE' });
  const fetch = vi.spyOn(network, 'fetch');
  const leaving = () => fetch.mock.calls.filter(([, { keepalive }]) => keepalive).length;
  show();
  hide();
  expect(leaving()).toBe(0);
  await pass(100);
  hide();
  expect(leaving()).toBe(1);
});

test('who turns to another window finds there what he has done here', async () => {
  const { user, server, pass } = await playerWorld();
  user.data.enterN = 6;
  user.saveData();
  services.screen.emit('left');
  await pass(100);
  expect(server.save).toMatchObject({ enterN: 6 });
});

test('after a reset only the mark of it is in the cloud', async () => {
  const { user, server, pass } = await playerWorld();
  user.saveDataClear();
  user.saveData(2);
  hide();
  await pass(40_000);
  expect(server.save).toEqual({ reset: 1 });
});

function dailyValues() {
  const { noVideoShareCount, dailyUseAdCard } = gg.userMgr.data;
  return [noVideoShareCount, dailyUseAdCard, gg.userMgr.serverData.userDailyVideoNum];
}

const today = { noVideoShareCount: 2, dailyUseAdCard: 3 };

test('a new day begins once, also when midnight passed in the background', async () => {
  const { user, events, pass } = await playerWorld({ server: { userDailyVideoNum: 4 } });
  vq_common.servertime.setServertime(noon);
  Object.assign(user.data, { ...today, dailyUpdateTime: noon - HOUR });
  user.loopCheckSState();
  await pass(2000);
  expect(dailyValues()).toEqual([2, 3, 4]);

  sleep(13 * HOUR);
  await pass(1000);
  expect(dailyValues()).toEqual([0, 0, 0]);
  user.data.dailyUseAdCard = 1;
  await pass(3000);
  expect(user.data.dailyUseAdCard).toBe(1);
  expect(events.filter((event) => event === 'SevenDaysVideoAwards_Update')).toHaveLength(1);

  sleep(24 * HOUR);
  show();
  expect(user.data.dailyUseAdCard).toBe(0);
});

test('before the login nobody knows what day it is', async () => {
  const { user, pass } = await playerWorld({ save: { ...today, dailyUpdateTime: 1 }, server: null });
  user.loopCheckSState();
  await pass(2000);
  show();
  expect(dailyValues()).toEqual([2, 3, 0]);
  user.checkDailyData(0);
  expect(dailyValues()).toEqual([0, 0, 0]);
});

test('a player of today keeps the first day’s values', async () => {
  const { user, pass, clock } = await playerWorld({ save: null, server: { lastLoginTime: Date.UTC(2026, 0, 5, 4) } });
  expect(clock.now()).toBeLessThan(Date.UTC(2026, 0, 5, 5));
  user.data.dailyUseAdCard = 1;
  user.loopCheckSState();
  await pass(2000);
  expect(user.data.dailyUseAdCard).toBe(1);
});

import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { network } from '#src/network/http/send';
import { unpackSave } from '#src/platform/server/saveFormat';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { answer } from '#tests/kit/answer';
import { playerWorld } from './fixture';

const noon = new Date(2026, 4, 10, 12).getTime();

const hide = () => vq_common.event.event('EVT_PLATFORM_ONHIDE');
const show = () => vq_common.event.event('EVT_PLATFORM_ONSHOW');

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

test('what the player has paid for and only this record holds is uploaded at once', async () => {
  const { user, pass, server } = await playerWorld({ server: { goldCoin: 5000 } });
  user.addBuffCardUnlock(7);
  user.changeCurrency(-3500, Ecurrency.JB);
  await pass(100);
  expect(server.save).toMatchObject({ buffCardUnlock: [7] });
  user.putBuyPlantRefreshOff(3);
  await pass(100);
  expect(server.save).toMatchObject({ buyTeamRefreshOff: { 3: { offRound: 3 } } });
});

test('what was bought while the server was silent is uploaded as soon as it is back', async () => {
  const { user, pass, server } = await playerWorld({ server: { goldCoin: 5000 } });
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.sessionKey = 'MINE';
  await pass(6000);
  server.spoil('userInfo/getSessionKey', 'refuse');
  user.addBuffCardUnlock(7);
  user.changeCurrency(-3500, Ecurrency.JB);
  await pass(4000);
  expect(server.to('itemSpend/spendGoldCoinV1')).toHaveLength(1);
  expect(server.save).toMatchObject({ buffCardUnlock: [7] });
});

test('a page that is hidden uploads its record at once', async () => {
  const { user } = await playerWorld();
  const fetch = vi.spyOn(network, 'fetch');
  user.data.enterN = 7;
  hide();
  expect(fetch.mock.calls.map(([, { keepalive }]) => keepalive)).toEqual([true]);
});

test.each([true, false])(
  'where requests end with their page, a beacon carries the upload if it is taken: %s',
  async (isTaken) => {
    const { user, uploads, pass } = await playerWorld();
    const sendBeacon = vi.fn((_url: string, _body: Blob) => isTaken);
    vi.stubGlobal('navigator', { sendBeacon });
    vi.stubGlobal('Request', class {});
    user.data.enterN = 7;
    hide();
    const upload = await sendBeacon.mock.lastCall?.[1].text();
    expect(unpackSave(JSON.parse(upload!).data)).toMatchObject({ enterN: 7 });
    await pass(100);
    expect(uploads()).toBe(isTaken ? 0 : 1);
  },
);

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

test('a player who comes back for a moment doesn’t overwrite what they have done elsewhere meanwhile', async () => {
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

test('a player who turns to another window finds there what they have done here', async () => {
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

test('a new day begins once, when the server says so, with the values that it has reset', async () => {
  const record = { userDailyVideoNum: 4, diamonds: 50, userCupNum: 900, seasonId: 3 };
  const { user, events, pass, server } = await playerWorld({ server: record });
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.sessionKey = 'MINE';
  vq_common.servertime.setServertime(noon);
  Object.assign(user.data, today);
  const facts = { userDailyVideoNum: 0, userCupNum: 600, cards: {}, staminaBought: {}, seasonEndTime: 7 };
  server.answer('userInfo/getDayFactsV1', { data: { ...facts, seasonId: 3 } });
  const begun = () => events.filter((event) => event === 'TransskyUpdate').length;

  server.day = noon - 12 * HOUR;
  await pass(6000);
  expect([dailyValues(), begun()]).toEqual([[2, 3, 4], 0]);

  server.day += 24 * HOUR;
  server.spoil('userInfo/getDayFactsV1', 'refuse');
  await pass(20_000);
  expect([dailyValues(), begun()]).toEqual([[0, 0, 0], 1]);
  // what a run has just brought isn't lost
  expect([user.getCup(), user.getServerData().diamonds]).toEqual([900, 50]);

  server.answer('userInfo/getDayFactsV1', { data: { ...facts, seasonId: 4 } });
  server.day += 24 * HOUR;
  await pass(6000);
  expect([user.getCup(), serverTables.allConfigData.pvpGamePassConfig.seasonEndTime, begun()]).toEqual([600, 7, 2]);
});

test('midnight on the device begins the day where the server doesn’t tell', async () => {
  const { user, events, pass, server, clock } = await playerWorld({ server: { userDailyVideoNum: 4 } });
  answer({ login: { getAtk: () => 'MINE', loginServerOver: true } });
  server.sessionKey = 'MINE';
  vq_common.servertime.setServertime(noon);
  Object.assign(user.data, today, { dailyUpdateTime: noon });
  await pass(6000);
  expect(dailyValues()).toEqual([2, 3, 4]);
  clock.sleep(12 * HOUR);
  await pass(20_000);
  expect(dailyValues()).toEqual([0, 0, 0]);
  expect(events.filter((event) => event === 'TransskyUpdate')).toHaveLength(1);
});

test('before the login no new day begins', async () => {
  const { user, pass } = await playerWorld({ save: { ...today, dailyUpdateTime: 1 }, server: null });
  user.loopCheckSState();
  await pass(2000);
  show();
  expect(dailyValues()).toEqual([2, 3, 0]);
  user.checkDailyData(0);
  expect(dailyValues()).toEqual([0, 0, 0]);
});

import { expect, onTestFinished, test, vi } from 'vitest';
import { assets, Label, RichText, services } from '#engine';
import { unitLook } from '#src/features/collection/looks/unitLook';
import { countdownText } from '#src/features/modes/tournament/bracket/countdown';
import { HOUR, setServerZone, TimeUtils } from '#src/framework/data/TimeUtils';
import { EventMgr } from '#src/framework/events/EventMgr';
import { gg } from '#src/framework/gg';
import type { LoginData } from '#src/network/messages/requests/userInfo';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { newPlant } from '#src/player/record/ServerRecord';
import { LoginProcessMgr } from '#src/start/login/LoginProcessMgr';
import { answer } from '#tests/kit/answer';
import { gameServer } from '#tests/kit/gameServer';
import { bootWorld } from './fixture';

const save = { dVer: '1.0.0', score: 77, totalGetGold: 5 };

test('a new player watches a fight first, and comes back to the lobby with the same record', async () => {
  const game = bootWorld();
  Object.assign(game.server, { save: null, saveVersion: 0 });
  game.start();
  expect(game.node('version').active).toBe(true);
  await game.reach('GuidNew');
  expect(game.shown()).toEqual(['GuidNew']);
  expect(game.node('version').active).toBe(false);
  expect(gg.userMgr.isNew).toBe(true);
  gg.userMgr.data.totalGetGold = 12;
  await game.pass(31);
  game.start();
  await game.reach('MainUI');
  expect(gg.userMgr).toMatchObject({ isNew: false, data: { totalGetGold: 12 } });
});

test('a light answers each touch, also in a new player’s first fight', async () => {
  const game = bootWorld();
  Object.assign(game.server, { save: null, saveVersion: 0 });
  game.start();
  await game.reach('GuidNew');
  game.tap('Canvas');
  expect(game.node('touchMark').child('mark')!.active).toBe(true);
});

const requests = [
  'operations',
  'getBigDataVersion',
  'getBigData',
  'userInfo/login',
  'config/getAllConfigV1',

  'rune/getV1',
  'rune/getConfigV1',
] as const;
test.each(['drop', 'refuse', 'garble', 'delay'] as const)(
  'the lobby opens although every request once meets: %s',
  async (trouble) => {
    const game = bootWorld();
    Object.assign(game.server, { save, saveVersion: 3 });
    for (const path of requests) game.server.spoil(path, trouble);
    game.start();
    await game.reach('MainUI');
    expect(gg.userMgr.data).toMatchObject({ score: 77, totalGetGold: 5 });
    expect(LoginProcessMgr.Inst.getAtk()).toBe(game.server.sessionKey);
    expect(game.server.troubles).toEqual([]);
  },
);

test('operators hear whether a failed login was refused, or its reply brought nothing', async () => {
  const game = bootWorld();
  const report = vi.spyOn(mpsdk.Report, 'reportEvent');
  game.server.spoil('userInfo/login', 'garble', 'error');
  game.start();
  await game.reach('MainUI');
  expect(report.mock.calls.filter(([id]) => id === 1036)).toEqual([
    [1036, 'noData'],
    [1036, '500'],
  ]);
});

test('the lobby opens although all bundles, the tables and the managers fail to load at first', async () => {
  const game = bootWorld();
  Object.assign(game.server, { save, saveVersion: 3 });
  services.store.setItem('GUIDETYPEFRISTENTER0', 'true');
  const bundles = ['mainbundleHalvex', 'resComm', 'resPreLoad', 'resFirstLoadHalvex', 'resMainUI', 'resGameView'];
  for (const name of ['tables', 'managers', ...bundles]) game.broken.add(name);
  game.start();
  await game.reach('MainUI');
  expect(game.broken.size).toBe(0);
});

test('once the lobby is open, the code of battles and the opponents are loaded', async () => {
  const game = bootWorld();
  services.whenQuiet = (load) => load();
  game.start();
  await game.reach('MainUI');
  expect(game.server.to('config/getRobotConfigV1')).toEqual([]);
  await game.pass(3);
  expect([gg.gameMgr.hasBattles(), game.server.to('config/getRobotConfigV1').length]).toEqual([true, 1]);
});

const arrivals = {
  operations: () => vq_common.event.event('EVT_MPSDK_UMSCONFIG_OK', {}),
  login: () => LoginProcessMgr.Inst.Login(),
  record: () => vq_common.event.event('EVT_SD_SERVERDATA_OK', save),
};
type Arrival = keyof typeof arrivals;
const orders: Arrival[][] = [
  ['operations', 'login', 'record'],
  ['operations', 'record', 'login'],
  ['login', 'operations', 'record'],
  ['login', 'record', 'operations'],
  ['record', 'operations', 'login'],
  ['record', 'login', 'operations'],
];

test.each(orders)('the player logs in once when first %s, then %s, then %s arrives', async (...order) => {
  const game = bootWorld({
    host: { runtime: 'native', os: 'android' },
    platform: { isWeb: false, isNative: true, isWhiteApk: true },
  });
  // it comes when the test says so
  vi.spyOn(mpsdk.Hack, 'getOpenLevel').mockReturnValue(new Promise(() => {}));
  game.start();
  vi.spyOn(vq_common.platform, 'login').mockImplementation(({ success }) => success?.({} as never));
  const done = vi.fn();
  EventMgr.Inst.once('NET_DATAOK', {}, done);
  for (const arrival of order) {
    expect(game.server.logins).toBe(0);
    arrivals[arrival]();
    await game.pass(3);
  }
  expect(game.server.logins).toBe(1);
  expect(done).toHaveBeenCalledTimes(1);
  expect(gg.userMgr.data.score).toBe(77);
});

test('the server’s tables are asked for only after the game’s own sheets have loaded', async () => {
  const game = bootWorld();
  let bring = (): void => {};
  const load = services.fetchData;
  services.fetchData = async (url) => {
    await new Promise<void>((resolve) => {
      bring = resolve;
    });
    return load(url);
  };
  game.start();
  await game.reach('BootPanelPrefab');
  await game.pass(5);
  expect(game.server.logins).toBe(1);
  expect(game.server.to('config/getAllConfigV1')).toEqual([]);
  bring();
  await game.reach('MainUI');
});

test.each([
  ['the team’s strongest', { team1Data: [1, 2, 3, 4, 5, 6] }],
  ['the player’s strongest, who has no team yet,', {}],
])('the pictures of %s load while the server’s tables are on their way', async (_, teamEditor) => {
  const game = bootWorld();
  game.server.save = { ...save, teamEditor };
  const userCardMap = Object.fromEntries([1, 2, 3, 4, 5, 6].map((id) => [id, JSON.stringify(newPlant(id, id))]));
  const data = { sk: 'ABCDEFGHIJ0123456789', nowTime: 5_000_000, userCardMap };
  game.server.answer('userInfo/login', { data });
  game.server.spoil('config/getAllConfigV1', 'drop');
  const load = vi.spyOn(await assets.loadBundle('resPlantSkin'), 'load');
  game.start();
  await game.pass(3);
  expect(load.mock.calls.map(([path]) => `resPlantSkin/${path}`)).toEqual([6, 5, 4, 3, 2].map(unitLook));
});

test('managers that come later than the login’s reply miss nothing of it', async () => {
  const game = bootWorld();
  const updateRewardData = vi.fn();
  let bring = (): void => {};
  game.start(async () => {
    await new Promise<void>((resolve) => {
      bring = resolve;
    });
    answer({ newPlayerTasks: { updateRewardData } });
  });
  await game.reach('BootPanelPrefab');
  await game.pass(5);
  expect(game.server.logins).toBe(1);
  bring();
  await game.reach('MainUI');
  expect(updateRewardData).toHaveBeenCalled();
});

test('players in another time zone have the days and hours of their server', async () => {
  const friday = Date.UTC(2026, 11, 18, 17, 30);
  vi.stubEnv('TZ', 'UTC');
  const data = gameServer(() => friday).data as LoginData;
  // Saturday has begun there.
  vi.stubEnv('TZ', 'Asia/Shanghai');
  onTestFinished(() => setServerZone(new Date(0).getTimezoneOffset(), 0));
  const game = bootWorld();
  game.server.answer('userInfo/login', { data });
  game.server.sessionKey = data.sk;
  game.start();
  await game.reach('MainUI');
  const isToday = () =>
    [friday - 17 * HOUR, friday + 6 * HOUR, friday + 7 * HOUR].map((time) => TimeUtils.IsSameDay(time, friday));
  expect(isToday()).toEqual([true, true, false]);
  expect(countdownText(friday, 1, 0)).toBe('32强赛将于周六晚上8:00开始（服务器时间）');
  // The server's clock changes to summer time.
  game.server.answer('userInfo/getSessionKey', { session_key: data.sk, timezoneOffset: -60 });
  await game.pass(20);
  expect(isToday()).toEqual([true, false, false]);
});

test('a player who loses the network in the lobby is told so', async () => {
  const game = bootWorld();
  game.start();
  await game.reach('MainUI');
  game.cutOff();
  // A short outage, as in a lift or a tunnel, isn't told to the player.
  await game.pass(45);
  expect(game.shown()).toEqual(['MainUI']);
  await game.reach('nomalTipWIndow');
});

test('a player who logs in elsewhere during the start is told so', async () => {
  const game = bootWorld();
  game.broken.add('tables');
  game.start();
  await game.pass(1);
  expect(game.server.logins).toBe(1);
  game.server.sessionKey = game.server.sessionKey.toLowerCase();
  await game.reach('nomalTipWIndow');
  expect(game.shown()).toEqual(['BootPanelPrefab', 'nomalTipWIndow']);
});

const stopped = { IOS_Pay: `-1|${platform.version}` };
test.each([
  ['the servers stand still', 'gongGao', '正在维护', stopped, 0],
  ['the servers stand still and say why', 'gongGao', '八点回来', { ...stopped, updateTip: '八点回来' }, 0],
  ['the player is banned', 'nomalTipWIndow', '账号已封禁', { Ban: 'oSorvaneBrowserPlayer0000001' }, 0],
  ['a minor may not play now', 'GameHealthAlerts', '未成年人', {}, 1],
])('the lobby doesn’t open while %s', async (_why, panel, message, operations, logins) => {
  const game = bootWorld();
  game.server.operations = operations as Record<string, string>;
  if (logins) game.server.answer('userInfo/login', { error: 0, canPlayGame: false });
  game.start();
  await game.reach(panel);
  await game.pass(20);
  expect(game.shown()).toEqual(['BootPanelPrefab', panel]);
  const layer = game.node('RootLayer');
  const texts = [...layer.getComponentsInChildren(RichText), ...layer.getComponentsInChildren(Label)].map(
    ({ text }) => text,
  );
  expect(texts.join()).toContain(message);
  expect(game.server.to('userInfo/login')).toHaveLength(logins);
  expect(game.server.to('config/getAllConfigV1')).toEqual([]);
});

test.each(['data/', ''])(
  'the lobby opens when the operations ask for the test servers, at "%s"',
  async (outTestServerUrl) => {
    const game = bootWorld({ platform: { outTestServerUrl } });
    game.server.operations = { IOS_Pay: `2|${platform.version}` };
    game.start();
    await game.reach('MainUI');
    expect(game.server.to('userInfo/login')).toMatchObject([{ path: 'data/userInfo/login' }]);
  },
);

test('a tester gets in while the servers are stopped, also if the boot panel hears of it before the login', async () => {
  const game = bootWorld();
  game.server.operations = { ...stopped, testid: 'oSorvaneBrowserPlayer0000001' };
  game.server.spoil('operations', 'drop');
  game.start();
  const seen = new Set<string>();
  for (let i = 0; i < 600 && !seen.has('MainUI'); i++) {
    await game.pass(0.1);
    for (const panel of game.shown()) seen.add(panel);
  }
  expect([...seen]).toEqual(['BootPanelPrefab', 'MainUI']);
});

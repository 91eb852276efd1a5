import { expect, test, vi } from 'vitest';
import { wait } from '#engine';
import { scramble } from '#src/network/http/scramble';
import { network } from '#src/network/http/send';
import { claim } from '#src/network/requests/claim';
import { platform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';
import { answer } from '#tests/kit/answer';
import { loginOf, platformWorld } from './fixture';

const KEY = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ';

function loggedIn(...[world]: Parameters<typeof platformWorld>) {
  const game = platformWorld(world);
  game.server.sessionKey = KEY;
  answer({ login: { getAtk: () => KEY } });
  vq_common.config._init('10001', '10001');
  vq_common.mpsdk.loginInfo = loginOf({ openid: 'player' });
  return game;
}

test.each(['lose', 'delay', 'drop'] as const)(
  'gold is booked once when a request without handler meets: %s',
  async (trouble) => {
    const { server, toasts, pass } = loggedIn();
    server.spoil('itemSpend/spendGoldCoinV1', trouble);
    const ok = vi.fn();
    vq_common.serverdata.spendGoldCoin(-30, ok);
    await pass(20_000);
    expect(server.gold).toBe(70);
    expect(ok).toHaveBeenCalledOnce();
    expect(toasts).toEqual(['网络异常!']);
  },
);

test('after a second failure a request isn’t repeated, and its caller is told', async () => {
  const { server, toasts, pass } = loggedIn();
  server.spoil('task/homePageV1', 'refuse', 'refuse');
  const [ok, onRetryFail] = [vi.fn(), vi.fn()];
  const data = { taskId: 3 };
  vq_common.serverdata.sendServerData('data/task/homePageV1', data, ok, null, 'POST', false, true, onRetryFail);
  await pass(30_000);
  expect([ok.mock.calls.length, onRetryFail.mock.calls.length, toasts.length]).toEqual([0, 1, 1]);
  expect(Object.keys(data)).toEqual(['taskId', 'timeStamp', 'serverId']);
});

test.each(['drop', 'refuse', 'garble'] as const)(
  'a caller with an error handler hears only once of a request that meets: %s',
  async (trouble) => {
    const { server, toasts, pass } = loggedIn();
    server.spoil('config/getAllConfigV1', trouble);
    const [ok, fail] = [vi.fn(), vi.fn()];
    vq_common.serverdata.getAllConfig(ok, fail);
    await pass(30_000);
    expect([ok.mock.calls.length, fail.mock.calls.length, toasts.length]).toEqual([0, 1, 0]);
    expect(server.to('config/getAllConfigV1').length).toBeLessThan(2);
  },
);

test.each([
  [502, true],
  [500, false],
])('after status %i, a request is repeated once the server is back: %s', async (status, isNoted) => {
  const noteLoss = vi.fn();
  const { pass } = loggedIn({ upper: { gameMgr: { noteLoss } } });
  network.fetch = async () => ({ status, text: async () => '<html>' });
  const fail = vi.fn();
  vq_common.serverdata.getAllConfig(() => {}, fail);
  await pass(100);
  expect([fail.mock.calls.length, noteLoss.mock.calls.length]).toEqual([1, Number(isNoted)]);
});

test('a request that is given up may still finish connecting: the next one needs that connection', async () => {
  const { pass } = loggedIn();
  let signal: AbortSignal | null | undefined;
  network.fetch = (_url, init) => {
    signal = init.signal;
    return new Promise(() => {});
  };
  const fail = vi.fn();
  vq_common.serverdata.getAllConfig(() => {}, fail);
  await pass(6000);
  expect([fail.mock.calls.length, signal?.aborted]).toEqual([1, false]);
  await pass(5000);
  expect(signal?.aborted).toBe(true);
});

test('requests that wait for replies to earlier ones aren’t given up, but one that is lost is', async () => {
  const { pass } = loggedIn();
  let sent = 0;
  let line = wait(0);
  network.fetch = async (_url, _init, heard) => {
    // The first one is lost.
    if (sent++ === 0) return new Promise(() => {});
    line = line.then(() => wait(4000));
    await line;
    heard();
    return { status: 200, text: async () => scramble('{"error":0}', KEY) };
  };
  const [ok, fail] = [vi.fn(), vi.fn()];
  for (let request = 0; request < 4; request++) vq_common.serverdata.getAllConfig(ok, fail);
  await pass(6000);
  expect([ok.mock.calls.length, fail.mock.calls.length]).toEqual([1, 1]);
  await pass(7000);
  expect([ok.mock.calls.length, fail.mock.calls.length]).toEqual([3, 1]);
});

test('a reply that is still arriving isn’t given up', async () => {
  const { toasts, pass } = loggedIn();
  network.fetch = async (_url, _init, heard) => {
    for (let part = 0; part < 4; part++) {
      await wait(4000);
      heard();
    }
    return { status: 200, text: async () => scramble('{"error":0}', KEY) };
  };
  const ok = vi.fn();
  vq_common.serverdata.getAllConfig(ok);
  await pass(20_000);
  expect(ok).toHaveBeenCalledExactlyOnceWith('{"error":0}');
  expect(toasts).toEqual([]);
});

test('a reply is read with the key of its own request', async () => {
  const { pass } = loggedIn();
  const ok = vi.fn();
  vq_common.serverdata.getTaskRecode(ok);
  answer({ login: { getAtk: () => KEY.toLowerCase() } });
  await pass(100);
  expect(JSON.parse(ok.mock.lastCall![0]).error).toBe(0);
});

test('before the login a call is sent without scrambling', async () => {
  const { pass } = loggedIn();
  answer({ login: {} });
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => ({ status: 200, text: async () => '{"error":0}' }));
  network.fetch = fetch;
  const ok = vi.fn();
  vq_common.serverdata.getTaskRecode(ok);
  await pass(100);
  const { parm } = JSON.parse(String(fetch.mock.lastCall![1].body));
  expect(JSON.parse(parm)).toMatchObject({ gameId: '10001', openId: 'player', serverId: 201 });
  expect(ok).toHaveBeenCalledExactlyOnceWith('{"error":0}');
});

test('the reward of ByteDance’s sidebar is claimed without scrambling', async () => {
  const { pass } = loggedIn();
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => ({ status: 200, text: async () => reply }));
  const reply = '{"error":0,"rewards":[]}';
  network.fetch = fetch;
  const rewarded = vi.fn();
  void claim('item/rewardDiamondsByActivityV1', {}).then(rewarded);
  await pass(100);
  expect(JSON.parse(String(fetch.mock.lastCall![1].body))).toMatchObject({ openId: 'player' });
  expect(rewarded).toHaveBeenCalledExactlyOnceWith({ error: 0, rewards: [] });
});

test('a GET names the player, then the fields, all of it escaped', async () => {
  const { server, pass } = loggedIn();
  const data = { gameId: 1, word: 'a&b=c 植物', openId: 2, page: 2, serverId: 3 };
  vq_common.serverdata.sendServerData('data/match/getMatchingUserV2', data, null, () => {}, 'GET');
  await pass(100);
  expect([...server.to('match/getMatchingUserV2')[0]!.query]).toEqual([
    ['gameId', '10001'],
    ['openId', 'player'],
    ['serverId', '201'],
    ['secretKey', deployment.accessKey],
    ['word', 'a&b=c 植物'],
    ['page', '2'],
  ]);
});

test('the tools of testers ask with a plain GET', async () => {
  const { server, pass } = loggedIn();
  vq_common.serverdata.post('gm/clearUserData', {});
  await pass(100);
  const { body, query } = server.to('gm/clearUserData')[0]!;
  expect([body, query.get('secretKey')]).toEqual([{}, deployment.accessKey]);
});

test('while server storage is off, only forced calls go out', async () => {
  const checkIsLoginOut = vi.fn((proceed?: () => void) => proceed?.());
  const { server, pass } = loggedIn({ upper: { gameMgr: { checkIsLoginOut } } });
  platform.isOpenServerSave = false;
  const ok = vi.fn();
  vq_common.serverdata.updateForeverRank(3, ok);
  expect(ok).toHaveBeenCalledExactlyOnceWith('{"error":-1,"msg":"未开启服务器存储"}');
  expect(checkIsLoginOut).not.toHaveBeenCalled();
  vq_common.serverdata.getSignHome();
  await pass(100);
  expect(server.requests.map((request) => request.path)).toEqual([`${platform.serverURL}signIn/homePageV1`]);
});

test('calls wait for the device check, except for the call of the check itself', async () => {
  let later: (() => void) | undefined;
  const { server, pass } = loggedIn({
    upper: {
      gameMgr: {
        checkIsLoginOut(proceed, wait) {
          if (later) proceed?.();
          else later = wait;
        },
      },
    },
  });
  vq_common.serverdata.getSignHome();
  vq_common.serverdata.sendServerData(
    `${platform.serverURL}userInfo/getSessionKey`,
    null,
    null,
    null,
    'POST',
    false,
    true,
  );
  await pass(1000);
  expect(server.requests.map((request) => request.path.split('/').pop())).toEqual(['getSessionKey']);
  later!();
  await pass(3000);
  expect(server.to('signIn/homePageV1')).toHaveLength(1);
});

test('the runtime’s account plays as its primary account', async () => {
  const { server, pass } = loggedIn({ platform: { isWeb: false } });
  const primaryAccount = { serverId: 305, primaryGameId: '20002', primaryOpenId: 'primary' };
  network.fetch = async () => ({ status: 200, text: async () => JSON.stringify({ error: 0, primaryAccount }) });
  await vq_common.serverdata.getOpenId('channel', 'union');
  network.fetch = server.fetch;
  vq_common.serverdata.getSignHome();
  await pass(100);
  const query = Object.fromEntries(server.requests[0]!.query);
  expect(query).toEqual({ gameId: '20002', openId: 'primary', serverId: '305' });
  expect(vq_common.config).toMatchObject({ gamePath: '20002', channelGameId: '10001' });
});

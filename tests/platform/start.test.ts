import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { network } from '#src/network/http/send';
import { readReply } from '#src/network/requests/replies';
import { platform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { vq_common } from '#src/platform/vq_common';
import { upper } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { platformWorld } from './fixture';
import type { Trouble } from './TestServer';

/** The road that the game's own login takes, without its panels. */
function logIn() {
  const result = { logins: 0, records: [] as unknown[] };
  const arrived = new Set<string>();
  const arrive = (what: string) => {
    arrived.add(what);
    if (arrived.size === 3) send();
  };
  const again = () => services.wall.setTimeout(send, 2000);
  const send = () => vq_common.serverdata.userLogin('', '', read, again);
  const read = (text: string) => {
    const reply = readReply('userInfo/login', text);
    if (!reply?.data) {
      again();
      return;
    }
    result.logins++;
    const key = reply.data.sk;
    answer({ login: { getAtk: () => key } });
    vq_common.servertime.setServertime(reply.data.nowTime);
  };
  vq_common.event.once('EVT_SD_SERVERDATA_OK', result, (record) => {
    result.records.push(record);
    arrive('record');
  });
  vq_common.event.once('EVT_MPSDK_UMSCONFIG_OK', result, () => {
    platform.serverURL = platform.localServerUrl;
    arrive('configuration');
    vq_common.platform.login({ platform: 'wx', success: () => arrive('platform') });
  });
  vq_common.init(platform.gameid, platform.gamepath);
  return result;
}

const troubles: Trouble[] = ['drop', 'lose', 'delay', 'repeat', 'garble', 'refuse', 'error'];
const paths = ['getBigDataVersion', 'getBigData', 'userInfo/login'] as const;
const cases = paths.flatMap((path) => troubles.map((trouble) => [path, trouble] as const));

test.each([...cases, ['operations', 'drop'], ['operations', 'garble'], ['operations', 'refuse']] as const)(
  'the player logs in once and gets the right record when %s meets: %s',
  async (path, trouble) => {
    const { server, pass } = platformWorld();
    server.save = { level: 7, name: '土豆🥔' };
    server.saveVersion = 4;
    server.spoil(path, trouble, trouble);
    const result = logIn();
    await pass(30_000);
    expect(result).toEqual({ logins: 1, records: [server.save] });
    expect(upper.login.getAtk()).toBe(server.sessionKey);
    expect(vq_common.serverdata.getLocalVer()).toBe(4);
  },
);

test('a new player starts without a record; the first upload is version 1', async () => {
  const { server, pass } = platformWorld();
  const result = logIn();
  await pass(1000);
  expect(result.records).toEqual([null]);
  expect(server.to('getBigData')).toEqual([]);
  await vq_common.serverdata.sendDataToServer({ level: 1 });
  expect(server.save).toEqual({ level: 1 });
  expect(server.to('saveBigData')[0]!.body).toMatchObject({ version: '1', dataKey: platform.gamepath, serverId: 201 });
});

test('uploads go on counting although the browser’s store is emptied', async () => {
  const { server, pass } = platformWorld();
  Object.assign(server, { save: { level: 7 }, saveVersion: 4 });
  logIn();
  await pass(1000);
  services.store.getItem = () => null;
  for (const level of [8, 9]) await vq_common.serverdata.sendDataToServer({ level });
  expect(server.saveVersion).toBe(6);
});

test('the upload of a small record may outlive the page, that of a large one can’t', async () => {
  const { pass } = platformWorld();
  logIn();
  await pass(1000);
  const fetch = vi.spyOn(network, 'fetch');
  const noise = Array.from({ length: 20_000 }, () => Math.floor(services.random() * 1e6));
  for (const record of [{ level: 1 }, { noise }]) await vq_common.serverdata.sendDataToServer(record, true);
  expect(fetch.mock.calls.map(([, init]) => init.keepalive)).toEqual([true, false]);
});

test('a record that can’t be read is refused with a message, and never taken for a new player', async () => {
  const showResViewWindow = vi.fn();
  const { server, pass } = platformWorld({ upper: { navigation: { showResViewWindow } } });
  server.saveVersion = 3;
  server.save = 'no record' as unknown as object;
  const result = logIn();
  await pass(5000);
  expect(result).toEqual({ logins: 0, records: [] });
  expect(showResViewWindow).toHaveBeenCalledOnce();
  expect(showResViewWindow.mock.calls[0]![2]).toMatchObject({ text: { content: '数据解析失败，请联系客服' } });
});

test('no key reaches the console', async () => {
  const { server, pass, console } = platformWorld();
  server.spoil('userInfo/login', 'refuse', 'drop');
  logIn();
  await pass(20_000);
  server.spoil('task/homePageV1', 'drop', 'drop');
  vq_common.serverdata.sendServerData('data/task/homePageV1', null, null, null, 'GET');
  vq_common.serverdata.spendGoldCoin(1);
  await pass(20_000);
  const text = console.join('\n');
  expect(text).toContain('timeout');
  expect(text).not.toContain(server.sessionKey);
  expect(text).not.toContain(deployment.accessKey);
});

test('two anonymous guests differ', () => {
  platformWorld({ platform: { isDaRen: true } });
  vq_common.init('1', '1');
  const ids = [1, 2].map(() => {
    vq_common.platform.login({});
    expect(vq_common.mpsdk.userinfo).toMatchObject({ nickName: '匿名玩家', openid: vq_common.mpsdk.openid });
    return vq_common.mpsdk.openid!;
  });
  expect(ids[0]!.slice(0, 28)).toBe(ids[1]!.slice(0, 28));
  expect(ids[0]).not.toBe(ids[1]);
});

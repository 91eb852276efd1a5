import { expect, test, vi } from 'vitest';
import { network } from '#src/network/http/send';
import type { ServerReply } from '#src/network/messages/http';
import type { RequestReply } from '#src/network/messages/requests/index';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { answer } from '#tests/kit/answer';
import { platformWorld } from '#tests/platform/fixture';
import { localServer } from './client';

/** Starts the game's platform layer in a browser that shows the server's own page. */
async function open(address: string, query = '') {
  platformWorld({ host: { pageAddress: address + query } });
  network.fetch = (url, init) => fetch(new URL(url, address), init);
  const record = new Promise((resolve) => vq_common.event.once('EVT_SD_SERVERDATA_OK', null, resolve));
  const configured = new Promise((resolve) => vq_common.event.once('EVT_MPSDK_UMSCONFIG_OK', null, resolve));
  vq_common.init(platform.gameid, platform.gamepath);
  await configured;
  platform.serverURL = platform.localServerUrl;
  vq_common.platform.login({ platform: 'wx' });
  const save = await record;
  const login = await ask<RequestReply<'userInfo/login'>>((ok, fail) =>
    vq_common.serverdata.userLogin('', '', ok, fail),
  );
  answer({ login: { getAtk: () => login.data!.sk, loginServerOver: true } });
  return { save, login };
}

async function ask<R extends ServerReply>(
  send: (ok: (text: string) => void, fail: (reason: unknown) => void) => void,
): Promise<R> {
  return JSON.parse(await new Promise(send));
}

test('the client logs in, spends, and finds its record again; another account has its own', async () => {
  const { address } = await localServer();
  const first = await open(address);
  expect(first).toMatchObject({ save: null, login: { error: 0, isFirstLogin: true } });
  await vq_common.serverdata.sendDataToServer({ name: '土豆🥔' });
  expect(await ask((ok) => vq_common.serverdata.spendGoldCoin(1, ok))).toEqual({ error: 0 });

  expect(await open(address, '?a=second')).toMatchObject({ save: null, login: { isFirstLogin: true } });
  expect(await open(address)).toMatchObject({ save: { name: '土豆🥔' }, login: { isFirstLogin: false } });
  // Links that are shared on the web bring long values along.
  const shared = `?fbclid=${'IwAR'.repeat(100)}`;
  expect(await open(address, shared)).toMatchObject({ login: { isFirstLogin: true } });
  expect(await open(address, `${shared}2`)).toMatchObject({ login: { isFirstLogin: true } });
  expect(await open(address, shared)).toMatchObject({ login: { isFirstLogin: false } });
  const tables = await ask((ok) => vq_common.serverdata.getAllConfig(ok));
  expect(tables.error).toBe(0);
  expect(vi.mocked(console.error)).not.toHaveBeenCalled();
});

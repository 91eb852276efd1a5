import { vi } from 'vitest';
import type { Host } from '#src/platform/host';
import type { Platform } from '#src/platform/records/Platform';
import { mpsdk } from '#src/platform/sdk/current';
import type { SdkAccount } from '#src/platform/sdk/Mpsdk';
import { vq_common } from '#src/platform/vq_common';
import type { Answers } from '#tests/kit/answer';
import { platformWorld } from '../fixture';
import { FakeRuntime } from './FakeRuntime';

export type Name = 'wx' | 'tt' | 'qq' | 'huawei';
export const names: Name[] = ['wx', 'tt', 'qq', 'huawei'];

export const hosts: Record<Name, (runtime: FakeRuntime['runtime']) => Partial<Host>> = {
  wx: (wx) => ({ runtime: 'wxgame', wx }),
  tt: (tt) => ({ runtime: 'ttgame', tt }),
  qq: (qq) => ({ runtime: 'wxgame', qq }),
  huawei: (qg) => ({ runtime: 'huaweigame', qg }),
};

interface World {
  os?: Host['os'];
  platform?: Partial<Platform>;
  operations?: Record<string, string>;
  upper?: Answers;
  /** Whether the runtime offers nothing but its name. */
  isOld?: boolean;
}

/** Shares count unless the test says otherwise. */
const lenient = { codeVer: '1', first_sharefail: '0', sharefail_chance: '0' };

/** The game in a mini-game runtime, started but not logged in. */
export async function miniWorld(name: Name, { os = 'android', operations, isOld, ...world }: World = {}) {
  const fake = new FakeRuntime();
  const runtime = isOld ? { getSystemInfo() {} } : fake.runtime;
  const game = platformWorld({
    ...world,
    host: { ...hosts[name](runtime), os },
    platform: { isWeb: false, videoId: 'unit', ...world.platform },
  });
  game.server.operations = { ...lenient, ...operations };
  game.server.answer('userInfo/getOpenIdV1', {});
  const account: SdkAccount = {
    openid: 'me',
    unionid: 'union',
    session_key: 'secret key',
    accessToken: 'secret token',
  };
  const reports = vi.spyOn(mpsdk.Report, 'reportEvent');
  Object.assign(mpsdk, {
    init: () => fake.answer(account),
    initForToken: () => fake.answer(account),
    initWithAccount: () => fake.answer(account),
    getCurrentSessionKey: () => fake.answer('secret key'),
  });
  Object.assign(mpsdk.Account, {
    getAccount: () => account,
    getAccountSafe: () => fake.answer(account),
    getLastShareTime: () => fake.answer(5),
  });
  Object.assign(mpsdk.Share, { checkValidShare: () => fake.answer(true) });
  vq_common.init('7', '7');
  await game.pass(100);
  return { ...game, fake, account, reports };
}

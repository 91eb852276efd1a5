import { vi } from 'vitest';
import type { UnlockAnswer } from '#src/battle/run/featureUnlocks';
import { settled } from '#src/engine/headless/Headless';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { buildRoot } from '#src/framework/root';
import type { TzUtils } from '#src/framework/TzUtils';
import { network } from '#src/network/http/send';
import type { vq_common_user_accountinfo, vq_common_user_logininfo } from '#src/platform/adapters/requests';
import { type Host, setHost } from '#src/platform/host';
import { makePlatform, setPlatform } from '#src/platform/records/current';
import type { Platform } from '#src/platform/records/Platform';
import { buildPlatform } from '#src/platform/root';
import { BrowserSdk } from '#src/platform/sdk/BrowserSdk';
import { setMpsdk } from '#src/platform/sdk/current';
import type { I_UserServerData } from '#src/player/record/ServerRecord';
import { type Answers, answer } from '#tests/kit/answer';
import { headless } from '#tests/kit/headless';
import { TestServer } from './TestServer';

/** What a platform's login brings; the game fills in the rest. */
export const loginOf = (account: object): vq_common_user_logininfo => ({
  account: account as vq_common_user_accountinfo,
  userinfo: null,
});

interface World {
  host?: Partial<Host>;
  platform?: Partial<Platform>;
  /** What the game above the layer answers. */
  upper?: Answers;
}

/** The platform layer of one start of the game, with servers behind it. What it writes to the console is kept. */
export function platformWorld(world: World = {}) {
  const game = headless();
  const server = new TestServer();
  const toasts: string[] = [];
  const console_: string[] = [];
  for (const method of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation((...values) => void console_.push(values.map(String).join(' ')));
  }
  setHost({
    runtime: 'browser',
    os: 'windows',
    pageAddress: 'http://game.test/',
    stageWidth: 1280,
    stageHeight: 720,
    reload: () => {},
    ...world.host,
  });
  network.fetch = server.fetch;
  setMpsdk(new BrowserSdk());
  setPlatform(Object.assign(makePlatform(), world.platform));
  buildRoot();
  gg.tzUtils = {
    showToast: (text) => void toasts.push(text),
    isHaveBlock: () => false,
    async showBlock() {},
    hideBlock() {},
    showWindowLoading() {},
    hideWindowLoading() {},
  } satisfies Partial<TzUtils> as TzUtils;
  buildPlatform();
  // As far as the platform asks them
  answer({
    gameMgr: {
      checkIsLoginOut: (proceed) => proceed?.(),
      noteLoss() {},
      getGameMode: () => GAMEMODE.main,
      getRound: () => 0,
      getJBNum: () => 0,
      checkProUnlock: () => ({ unLock: false }) as UnlockAnswer,
      checkCanUseProp: (propId) => ({ canUse: true, propId, useData: { useTime: 0, useAllTime: 1 } }),
    },
    userMgr: {
      isPayLifeCard: () => false,
      getPropNum: () => 0,
      getServerData: () => ({}) as I_UserServerData,
      addVideoCountPerDay() {},
      addVideoCount_ForGuanYingHaoLi() {},
      getNoVideoShareTime: () => 0,
      addNoViewShareTime() {},
      getReportRound2: () => '0',
      async hearDay() {},
    },
  });
  answer(world.upper ?? {});

  /** Lets time pass and replies arrive. */
  async function pass(ms: number): Promise<void> {
    await settled();
    for (let left = ms; left > 0; left -= 100) {
      game.clock.advance(Math.min(left, 100));
      await settled();
    }
  }
  return { game, server, toasts, console: console_, clock: game.clock, pass };
}

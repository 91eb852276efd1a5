import { queryText, send } from '#src/network/http/send';
import type { OperationsMap, OperationsQuery } from '#src/network/messages/http';
import { deployment } from '../records/deployment';
import type { Mpsdk, SdkAccount, SdkProperties } from './Mpsdk';

/**
 * Stands in for the platform's object in a browser: it knows the account that the game logs in with, and fetches the
 * operations configuration from the deployment's own address. Nothing is reported anywhere.
 */
export class BrowserSdk implements Mpsdk {
  private _account: SdkAccount | null = null;

  init(gameId: string): Promise<SdkAccount> {
    return this._start(gameId, deployment.debugOpenId);
  }

  initForToken(gameId: string): Promise<SdkAccount> {
    return this._start(gameId, deployment.debugOpenId);
  }

  initWithWXCode(gameId: string): Promise<SdkAccount> {
    return this._start(gameId, deployment.debugOpenId);
  }

  initWithAccount(gameId: string, _gamePath: string, { openid }: { openid: string }): Promise<SdkAccount> {
    return this._start(gameId, openid);
  }

  registAdListener(): void {}

  async getCurrentSessionKey(): Promise<string> {
    return '';
  }

  readonly Account = {
    getAccount: () => this._account,
    getAccountSafe: async () => {
      if (!this._account) throw new Error('no account yet');
      return this._account;
    },
    getLastShareTime: async () => 0,
    setAccountParameter1() {},
    setAccountParameter2() {},
    isFromAD: () => false,
  };

  readonly Hack = {
    getOpenLevel: async (version: string, gameId: string) => {
      const query: OperationsQuery = { version, gameId };
      const map: unknown = JSON.parse(await send({ url: `${deployment.operationsUrl}?${queryText(query)}` }));
      if (!map || typeof map !== 'object' || Array.isArray(map)) throw new Error('the reply is no map');
      return map as OperationsMap;
    },
    switchGFDomain() {},
    isStrongFission: () => false,
    checkShareCityLimit: () => false,
    checkCityLimit: () => false,
  };

  readonly Report = { reportEvent() {}, reportLogin() {}, reportVideoTimeEvent() {} };

  readonly TDReport = {
    track() {},
    userSetOnce() {},
    userSet() {},
    userAdd() {},
    useCustomInit() {},
    cpCoutomInitAfterMpsdkInited() {},
    setDynamicSuperProperties() {},
  };

  readonly TransformApi = { reportLevelChangeEvent() {} };
  readonly Env = { showLog: false, gameId: '' };
  readonly SNS = { inviteResult: async () => [], rankUpload: async () => null, rankList: async () => [] };

  readonly Platform = {
    instance: {
      httpRequest: async (): Promise<{ error: number }> => {
        throw new Error('the browser has no such service');
      },
    },
  };

  readonly Share = { commonShare: () => ({}), checkValidShare: async () => false };

  readonly Ad = {
    getSuggestList: async () => [],
    getExcitationList: async () => [],
    getRecommendInfo: async () => ({}),
    clickSync: (_game: SdkProperties, _kind: number, answered: (isAccepted: boolean) => void) => answered(false),
  };

  readonly utils = {
    compareVersion: compareVersions,
    compareVersionTx: compareVersions,
    base64encode: (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text))),
  };

  private async _start(gameId: string, openid: string): Promise<SdkAccount> {
    this.Env.gameId = gameId;
    this._account = { openid, unionid: deployment.debugUnionId };
    return this._account;
  }
}

/** -1, 0 or 1; missing parts count as 0. */
function compareVersions(a: string, b: string): number {
  const [left, right] = [a.split('.').map(Number), b.split('.').map(Number)];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const by = (left[i] || 0) - (right[i] || 0);
    if (by) return Math.sign(by);
  }
  return 0;
}

import { host } from '../../../host';
import { vq_common_def_platformtype } from '../../../names/vq_common_def_platformtype';
import { deployment } from '../../../records/deployment';
import { mpsdk } from '../../../sdk/current';
import { vq_adapter } from '../../../vq_adapter';
import { vq_common } from '../../../vq_common';
import type { LaunchOptions, vq_common_user_payinfo } from '../../requests';
import { agreed, ask } from '../ask';
import { askOperator } from '../askOperator';
import { Shares } from '../Shares';
import { SocialGame } from '../SocialGame';

/** QQ mini-games. */
export class vq_platform_qq extends SocialGame {
  readonly TAG = 'vq_platform_qq';
  private _sessionKey = '';
  protected readonly shares: Shares;
  protected readonly videoWays = { pausesSound: true, reloads: true, reportsTime: true };

  constructor(runtime = host.qq ?? {}) {
    super(runtime);
    this.shares = new Shares(runtime, vq_common_def_platformtype.PF_QQ);
  }

  protected override start(): void {
    this.shares.offerInMenu({ showShareItems: ['qq', 'qzone'] });
  }

  protected override startSdk(launch: LaunchOptions | null): Promise<unknown> {
    return mpsdk.init(vq_common.config.gameid, vq_common.config.gamePath, launch);
  }

  protected override async openAccount(): Promise<void> {
    const account = await mpsdk.Account.getAccountSafe();
    this._sessionKey = account.session_key ?? '';
    this.know(account);
    this.askLastShareTime();
  }

  override async getCurrentSessionKey(): Promise<string> {
    const isValid = !!this._sessionKey && (await agreed(ask(this.runtime, 'checkSession', {})));
    if (!isValid) this._sessionKey = await this._getNewSessionKey();
    return this._sessionKey;
  }

  private async _getNewSessionKey(): Promise<string> {
    const { code } = await ask(this.runtime, 'login', {});
    if (!code) throw new Error('no code for a session key');
    const fields = { gameId: Number(vq_common.config.gameid), openId: vq_common.mpsdk.openid, code };
    const url = `${deployment.miniGames.loginUrl}MiniLogin/data/reGetQQSessionKey.action`;
    const { error, session_key: key } = JSON.parse(await askOperator(url, fields, 'GET'));
    if (error !== 0 || typeof key !== 'string') throw new Error(`no session key: ${error}`);
    return key;
  }

  override requestGamePayment({ customId, price = 0, success, fail }: vq_common_user_payinfo): void {
    if (!vq_adapter.inst.onAndroid()) {
      fail?.();
      return;
    }
    const order = { prepayId: customId, setEnv: 0, starCurrency: 10 * price };
    ask(this.runtime, 'requestMidasPayment', order).then(
      () => success?.(),
      () => fail?.(),
    );
  }
}

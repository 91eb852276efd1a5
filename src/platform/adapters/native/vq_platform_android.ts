import { services, wait } from '#engine';
import { readReply } from '#src/network/requests/replies';
import { vq_common_def_platformtype as types } from '../../names/vq_common_def_platformtype';
import { mpsdk } from '../../sdk/current';
import { vq_common } from '../../vq_common';
import { askOperations } from '../operations';
import { reasonOf } from '../reasonOf';
import type {
  vq_common_user_accountinfo,
  vq_common_user_getlogininfo,
  vq_common_user_logininfo,
  vq_common_user_payinfo,
} from '../requests';
import type { ETrackType } from '../vq_platform_interface';
import { useServersOf } from './addresses';
import { listenOnce } from './entries';
import { NativePlatform } from './NativePlatform';

type Fields = Readonly<Record<string, unknown>>;

/** The platform's own object needs a moment with a new account. */
const ACCOUNT_MS = 100;
/** An account younger than this has just been made. */
const NEW_ACCOUNT_MS = 5000;
const ACCOUNT_CREATED = 2;

/** The Android app. */
export class vq_platform_android extends NativePlatform {
  readonly bridgeNativePath = 'core/JSBridge';

  override _initUMSConfig(): void {
    void askOperations(this, vq_common.config.channelGameId, { known: useServersOf });
  }

  override login(request: vq_common_user_getlogininfo): void {
    const isMar = request.platform === types.PF_MAR;
    this.askLogin(request, (answer) => (isMar ? this._enterMar(answer, request) : this._enter(answer, request)));
  }

  private async _enter(answer: Fields, request: vq_common_user_getlogininfo): Promise<void> {
    const account = Object(answer.account) as vq_common_user_accountinfo;
    if (!account.openId) throw new Error('no account');
    startSdk(String(account.openId)).catch((error) => console.warn('vq_platform_android::login->', reasonOf(error)));
    await wait(ACCOUNT_MS);
    vq_common.mpsdk.loginInfo = { account, userinfo: Object(answer.userinfo) };
    await this.bindAccount(request);
  }

  /** Logs in with an account of the type `PF_MAR`, which the game server checks itself. */
  private async _enterMar(answer: Fields, request: vq_common_user_getlogininfo): Promise<void> {
    if (!answer.userID) throw new Error('no account');
    const openid = String(answer.userID);
    const login = (userinfo: vq_common_user_logininfo['userinfo']) => ({
      account: { openid, accessToken: answer.token } as vq_common_user_accountinfo,
      userinfo,
    });
    vq_common.mpsdk.loginInfo = login(null);
    const text = await new Promise<string>((resolve, reject) => vq_common.serverdata.marVerifyUser(resolve, reject));
    const reply = readReply('userInfo/marVerifyUser', text);
    if (!reply) throw new Error('the game server refused the account');
    const { nickName = '' } = reply;
    vq_common.mpsdk.loginInfo = login({ nickName });
    startSdk(openid).then(
      () => this._tellNewAccount(openid, nickName),
      (error) => console.warn('vq_platform_android::login->', reasonOf(error)),
    );
    if (!this.isServerStopped()) this.enter(request);
  }

  private _tellNewAccount(roleID: string, roleName: string): void {
    const { createTime = 0 } = mpsdk.Account.getAccount() ?? {};
    if (Math.abs(services.wall.now() - createTime) >= NEW_ACCOUNT_MS) return;
    const param = JSON.stringify({ dataType: ACCOUNT_CREATED, roleID, roleName, roleLevel: 1 });
    this.callBridge({ cmd: 'submitExtra', param });
  }

  override trackDevice(openid: string, type: ETrackType, value: number): void {
    const createTime = vq_common.mpsdk.account?.createTime || vq_common.servertime.now;
    this.tell('vq_jsbridge_trackDevice', JSON.stringify({ openid, type, value, createTime }));
  }

  override requestGamePayment(request: vq_common_user_payinfo): void {
    const payment = this.openPayment(request);
    if (!payment) return;
    listenOnce({ vq_jsbridge_paysuccess: () => payment.succeed(), vq_jsbridge_payfail: () => payment.fail() });
    if (!this.tell('vq_jsbridge_pay', JSON.stringify(order(request)))) payment.fail();
  }
}

const startSdk = (openid: string) =>
  mpsdk.initWithAccount(vq_common.config.channelGameId, vq_common.config.gamePath, { openid });

function order({ productId, productName, productDesc, price, customId: orderId }: vq_common_user_payinfo) {
  const { config, mpsdk: player, platform } = vq_common;
  const extension = {
    gameId: `${config.gameid}_${config.channelGameId}`,
    openId: `${player.openid}|${player.channelOpenid}`,
    orderId,
    productId,
    serverId: platform.getServerId(),
    platform: 'tt',
  };
  return {
    productId,
    productName,
    productDesc,
    price,
    orderId,
    roleId: player.openid,
    roleName: player.userinfo?.nickName,
    extension: JSON.stringify(extension),
  };
}

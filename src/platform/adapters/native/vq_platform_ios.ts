import { inTime } from '#src/framework/loading/inTime';
import type { OperationsMap } from '#src/network/messages/http';
import { vq_common_def_config } from '../../names/vq_common_def_config';
import { platform } from '../../records/current';
import { mpsdk } from '../../sdk/current';
import { vq_common } from '../../vq_common';
import { makeGuestAnonymous } from '../guest';
import { askOperations } from '../operations';
import { reasonOf } from '../reasonOf';
import type { vq_common_user_accountinfo, vq_common_user_getlogininfo } from '../requests';
import type { ETrackType } from '../vq_platform_interface';
import { useServersOf } from './addresses';
import { readFields } from './entries';
import { StorePurchases } from './StorePurchases';

/** Methods that the iOS app has under selectors of its own. All others are called in the Android app's form. */
const selectors = new Map([
  ['vq_jsbridge_login', 'vq_jsbridge_login'],
  ['vq_jsbridge_exitgame', 'vq_jsbridge_exitgame'],
  ['vq_jsbridge_openPermissions', 'vq_jsbridge_openPermissions'],
  ['vq_jsbridge_getunfinishedorders', 'vq_jsbridge_getunfinishedorders'],
  ['vq_jsbridge_downloadapkbyurl', 'vq_jsbridge_downloadapkbyurl'],
  ...[
    'auth',
    'setclipboarddata',
    'showtoast',
    'realNameAuth',
    'pay',
    'finish_transaction',
    'getreceipt',
    'loadrewardvideoad',
    'showrewardvideo',
  ].map((name) => [`vq_jsbridge_${name}`, `vq_jsbridge_${name}:`] as const),
]);

/** The iOS app. */
export class vq_platform_ios extends StorePurchases {
  readonly bridgeNativePath = 'NativeBridge';

  protected override form(method: string, signature: string, values: string[]): [name: string, ...values: string[]] {
    const selector = selectors.get(method);
    return selector ? [selector, ...values] : super.form(method, signature, values);
  }

  override _initUMSConfig(): void {
    const arrived = (map: OperationsMap) => {
      platform.isAudit = this.isAudit(map);
    };
    void askOperations(this, vq_common.config.gameid, { arrived, known: useServersOf });
  }

  /** Is this the version that the store's reviewers are looking at? They play as guests. */
  isAudit(map: OperationsMap): boolean {
    const { open, version } = readFields(map.certification);
    const isAudit = String(open) === '1' && version === platform.version;
    console.log('vq_platform_ios::isAudit->', isAudit);
    return isAudit;
  }

  override login(request: vq_common_user_getlogininfo): void {
    if (platform.isAudit || platform.isWhiteApk) {
      this._enterAsGuest(request).catch((error) => {
        console.error('vq_platform_ios::login->', reasonOf(error));
        request.fail?.({ code: 0, desc: 'mpsdk init fail' });
      });
      return;
    }
    this.askLogin(
      request,
      (answer) => this._enter(answer.code, request),
      () => vq_common.event.event('EVT_LOGIN_FAIL'),
    );
  }

  private async _enter(code: unknown, request: vq_common_user_getlogininfo): Promise<void> {
    if (!code) throw new Error('no code');
    const { gameid, gamepath, cpId, cpKey, appId, adChannel } = platform;
    await inTime(mpsdk.initWithWXCode(gameid, gamepath, cpId, cpKey, appId, String(code), adChannel), 'platform');
    const account = (await inTime(mpsdk.Account.getAccountSafe(), 'account')) as vq_common_user_accountinfo;
    vq_common.mpsdk.loginInfo = { account, userinfo: account };
    await this.bindAccount(request);
  }

  private async _enterAsGuest(request: vq_common_user_getlogininfo): Promise<void> {
    makeGuestAnonymous();
    const { DEBUG_ACCOUNT: account, DEBUG_USERINFO: userinfo, SERVERID } = vq_common_def_config;
    vq_common.platform.setServerId(platform.chooseServer ?? SERVERID);
    const { gameid, gamePath } = vq_common.config;
    await inTime(mpsdk.initWithAccount(gameid, gamePath, { openid: account.openid }), 'platform');
    vq_common.mpsdk.loginInfo = { account: account as vq_common_user_accountinfo, userinfo };
    this.enter(request);
  }

  override trackDevice(openid: string, type: ETrackType, value: number): void {
    this.call('vq_jsbridge_trackDevice:type:value:', openid, type, value);
  }
}

import { guarded, services } from '#engine';
import { inTime } from '#src/framework/loading/inTime';
import { vq_common_platformutils } from '../../account/vq_common_platformutils';
import { vq_common_def_deviceLevel as levels } from '../../names/vq_common_def_deviceLevel';
import { vq_common_def_report as reports } from '../../names/vq_common_def_report';
import { mpsdk } from '../../sdk/current';
import type { SdkAccount } from '../../sdk/Mpsdk';
import { vq_adapter } from '../../vq_adapter';
import { vq_common } from '../../vq_common';
import { reasonOf } from '../reasonOf';
import type {
  LaunchOptions,
  vq_common_share_info,
  vq_common_user_getauthinfo,
  vq_common_user_getlogininfo,
  vq_common_user_userinfo,
} from '../requests';
import { RewardedVideoAdUnit } from './ads/RewardedVideoAdUnit';
import type { VideoWays } from './ads/VideoUnit';
import { ask } from './ask';
import { clearFiles } from './clearFiles';
import { MiniGame } from './MiniGame';
import type { Shares } from './Shares';
import { askByButton } from './userInfoButton';

/** Delay before a share is judged: the runtime reports the player's return before it has finished the share. */
const SHARE_CHECK_MS = 100;

const USER_INFO = 'scope.userInfo';

/** The runtimes of the social networks: their account is there at once, and the game can be shared. */
export abstract class SocialGame extends MiniGame {
  private _loginSceneId: string | number | null = null;
  private _deviceLevel = levels.NULL;
  protected abstract readonly shares: Shares;
  protected abstract readonly videoWays: VideoWays;

  override readonly settlesShares = true;

  protected override shown(options: LaunchOptions): void {
    this._loginSceneId ??= options?.scene ?? null;
    const returned = services.wall.now();
    services.wall.setTimeout(() => this.shares.decide(returned), SHARE_CHECK_MS);
    vq_common.mpsdk.reportEvent(reports.REPORT_ONSHOW, String(this._loginSceneId));
    super.shown(options);
  }

  override shareAppMessage(info: vq_common_share_info): void {
    this.shares.share(info);
  }

  /** Does nothing where the runtime has no windows. */
  override showWebView(url: string): void {
    guarded('showWebView', () => void (globalThis as { open?(url: string): unknown }).open?.(url));
  }

  protected override makeVideoUnit(): RewardedVideoAdUnit {
    return new RewardedVideoAdUnit(this.TAG, this.runtime, this.videoPlace, this.videoWays);
  }

  override async delHistoryRes(done?: () => void): Promise<void> {
    try {
      const files = this.runtime.getFileSystemManager?.();
      if (files) await inTime(clearFiles(files), 'old files');
    } catch (error) {
      console.warn(`${this.TAG}::delHistoryRes->`, reasonOf(error));
    }
    done?.();
  }

  override getDeviceLevel(): levels {
    if (this._deviceLevel === levels.NULL) {
      this._deviceLevel = vq_adapter.inst.onAndroid() ? levels.HIGHT : this.rateDevice();
    }
    return this._deviceLevel;
  }

  protected rateDevice(): levels {
    const [high, normal] = vq_adapter.inst.onIOS() ? ([35, 28] as const) : ([22, 16] as const);
    const level = this._sysInfo?.benchmarkLevel ?? 0;
    if (level >= high) return levels.HIGHT;
    return level > normal ? levels.NOMAL : levels.LOW;
  }

  // The player

  /** Starts the platform's own object; rejects when that fails. */
  protected abstract startSdk(launch: LaunchOptions | null): Promise<unknown>;
  /** Fetches the player's account; rejects when there is none. */
  protected abstract openAccount(): Promise<void>;

  override async login(request: vq_common_user_getlogininfo): Promise<void> {
    const started = services.wall.now();
    const report = (id: number, isOk: boolean) =>
      this.reportEvent(id, isOk ? '1' : '0', String(services.wall.now() - started));
    const attempt = async (id: number, desc: string, step: () => Promise<unknown>) => {
      try {
        await inTime(step(), desc);
      } catch (error) {
        console.warn(`${this.TAG}::login->`, desc, reasonOf(error));
        report(id, false);
        request.fail?.({ code: 0, desc });
        return false;
      }
      return true;
    };
    const start = () => this.startSdk(this.getLaunchOptionsSync());
    if (!(await attempt(reports.REPORT_MPSDKINIT, 'mpsdk init fail', start))) return;
    mpsdk.Report.reportLogin(0, 0, 0);
    report(reports.REPORT_MPSDKINIT, true);
    if (!(await attempt(reports.REPORT_ACCOUNT_OK, 'account init fail', () => this.openAccount()))) return;
    report(reports.REPORT_ACCOUNT_OK, true);
    guarded('login', () => request.success?.(vq_common.mpsdk.loginInfo!));
    vq_common.event.event('EVT_MPSDK_ACCOUNT_OK');
  }

  protected know(account: SdkAccount | null): void {
    if (!account) throw new Error('no account');
    vq_common.mpsdk.loginInfo = { account: vq_common_platformutils._convertAccount({ ...account }), userinfo: null };
    this.authPlatform({ success: () => vq_common.event.event('GET_USERINFO_OK') });
  }

  /** Goes on as the player's primary account, if the game server knows one. */
  protected async bindAccount(): Promise<void> {
    const { openid, unionid } = vq_common.mpsdk.account!;
    const reply = await vq_common.serverdata.getOpenId(openid, unionid);
    // going on without the primary account would begin a new game in place of the player's own
    if (reply.error) throw new Error(`the game server refused with ${reply.error}`);
  }

  override async authPlatform(request: vq_common_user_getauthinfo): Promise<void> {
    const { success, fail } = request;
    const found = (user: vq_common_user_userinfo) => {
      vq_common.mpsdk.userinfo = user;
      success?.(user);
    };
    try {
      const { authSetting } = await ask(this.runtime, 'getSetting', {});
      const isAllowed =
        !!authSetting?.[USER_INFO] || (!!request.creatWxButton && (await this.askForUser(request, found)));
      if (!isAllowed) return;
      const { userInfo } = await ask(this.runtime, 'getUserInfo', { withCredentials: true, lang: 'zh_CN' });
      if (userInfo) found(userInfo);
    } catch (error) {
      console.warn(`${this.TAG}::authPlatform->`, reasonOf(error));
      fail?.({ code: 0, desc: '' });
    }
  }

  /** Asks the player for access to the profile. True when the runtime may be asked for it now. */
  protected async askForUser(
    request: vq_common_user_getauthinfo,
    found: (user: vq_common_user_userinfo) => void,
  ): Promise<boolean> {
    askByButton(this.runtime, request, found);
    return false;
  }
}

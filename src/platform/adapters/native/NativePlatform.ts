import { guarded, once } from '#engine';
import { upper } from '#src/upper/index';
import { vq_common_def_config } from '../../names/vq_common_def_config';
import { vq_common_def_platformtype as types } from '../../names/vq_common_def_platformtype';
import { vq_common_def_report as reports } from '../../names/vq_common_def_report';
import { mpsdk } from '../../sdk/current';
import { vq_common } from '../../vq_common';
import { teller } from '../callbacks';
import { answerSafe } from '../operations';
import { reasonOf } from '../reasonOf';
import type {
  vq_common_failerror,
  vq_common_mpsdk_getsafeinfo,
  vq_common_toastinfo,
  vq_common_user_getauthinfo,
  vq_common_user_getlogininfo,
  vq_common_user_payinfo,
} from '../requests';
import { Turns } from '../Turns';
import { ETrackType } from '../vq_platform_interface';
import { listen, listenOnce, readFields } from './entries';
import { HostPromotions } from './HostPromotions';

type Done = (answer?: unknown) => void;

interface Payment {
  succeed(purchaseToken?: string): void;
  fail(): void;
}

/** Opens an address over the game. */
type ExternalLink = (url: string, x: number, y: number, width: number, height: number, closable: boolean) => void;

/** What both apps do alike: the device, permissions, and the steps around a login and a payment. */
export abstract class NativePlatform extends HostPromotions {
  private readonly _payments = new Turns();

  override safe(info?: vq_common_mpsdk_getsafeinfo): boolean {
    return answerSafe(info);
  }

  override reportEvent(id: number | string, p1?: string, p2?: string): void {
    mpsdk.Report.reportEvent(id, p1, p2);
  }

  // The device

  override showToast({ title = '' }: vq_common_toastinfo): void {
    this.tell('vq_jsbridge_showtoast', title);
  }

  override showModal(): void {
    console.log('NativePlatform::showModal->暂未实现');
  }

  override showWebView(url: string, x = 0, y = 0, width = 640, height = 1280, closable = true): void {
    (globalThis as { setExternalLinkEx?: ExternalLink }).setExternalLinkEx?.(url, x, y, width, height, closable);
  }

  override exit(): void {
    this.tell('vq_jsbridge_exitgame');
  }

  override switch(): void {
    this.tell('vq_jsbridge_switchgame');
  }

  override vibrateShort(): void {
    this.tell('vq_jsbridge_vibrate', '1');
  }

  override vibrateLong(): void {
    this.tell('vq_jsbridge_vibrate', '2');
  }

  override setClipboardData(text: string, success?: Done, fail?: Done, complete?: Done): void {
    const copied = () => {
      vq_common.platform.showToast('复制成功');
      success?.();
    };
    const tell = teller({ success: copied, fail, complete });
    listen('vq_jsbridge_clipback', (word) => {
      if (['success', 'fail', 'complete'].includes(word)) tell(word);
    });
    this.tell('vq_jsbridge_setclipboarddata', text);
  }

  /** Resolves when the player has answered, however long that takes. */
  override openPermissions(): Promise<boolean> {
    return new Promise((resolve) => {
      listen('vq_jsbridge_openPermissions', (answer) => resolve(answer === 'true'));
      this.tell('vq_jsbridge_openPermissions');
    });
  }

  override realNameAuth(name: string, idCard: string): Promise<boolean> {
    return new Promise((resolve) => {
      listen('vq_jsbridge_realNameAuth', () => resolve(true));
      this.tell('vq_jsbridge_realNameAuth', JSON.stringify({ name, idCard }));
    });
  }

  // The player

  override authPlatform({ platform: type, success, fail }: vq_common_user_getauthinfo): void {
    if (type === types.PF_MPSDK) {
      success?.(vq_common_def_config.DEBUG_USERINFO);
      return;
    }
    const report = (state: string) => vq_common.mpsdk.reportEvent(reports.REPORT_AUTHPLATFORM, type ?? '', state);
    listenOnce({
      vq_jsbridge_authcomplete: (text) => {
        success?.(readFields(text));
        report('1');
      },
      vq_jsbridge_autherror: (text) => {
        const error = readFields(text);
        fail?.(error as Partial<vq_common_failerror> as vq_common_failerror);
        report(`2_${error.code}`);
      },
    });
    if (!this.bridge) return;
    this.tell('vq_jsbridge_auth', type ?? '');
    report('0');
  }

  /** Has the app log the player in. Each app answers with fields of its own, which `loggedIn` reads. */
  protected askLogin(
    { platform: type = types.PF_WX, fail }: vq_common_user_getlogininfo,
    loggedIn: (answer: Readonly<Record<string, unknown>>) => Promise<void>,
    refused?: () => void,
  ): void {
    const report = (state: string) => vq_common.mpsdk.reportEvent(reports.REPORT_MPSDKLOGIN, type, state);
    listenOnce({
      vq_jsbridge_logincomplete: (text) => {
        report('1');
        // the boot panel hides its login button now, so `fail` has to be called for whatever goes wrong from here on
        const entered = loggedIn(readFields(text));
        vq_common.event.event('EVT_LOGIN_SUCCESS');
        entered.catch((error) => {
          console.error('NativePlatform::login->', reasonOf(error));
          fail?.({ code: 0, desc: 'account init fail' });
        });
      },
      vq_jsbridge_loginerror: (text) => {
        fail?.({ code: Number(text), desc: '' });
        report(`2_${text}`);
        refused?.();
      },
    });
    if (!this.bridge) return;
    mpsdk.TDReport.useCustomInit(true);
    this.tell('vq_jsbridge_login');
    report('0');
  }

  /**
   * Called when the platform knows the player: goes on as the player's primary account, if the game server knows one.
   * Rejects when the server doesn't answer.
   */
  protected async bindAccount(request: vq_common_user_getlogininfo): Promise<void> {
    if (this.isServerStopped()) return;
    const { platform, mpsdk: player, serverdata } = vq_common;
    const { openid, unionid } = player.account!;
    const reply = await serverdata.getOpenId(openid, unionid);
    // going on without the primary account would begin a new game in place of the player's own
    if (reply.error) throw new Error(`the game server refused with ${reply.error}`);
    const id = player.openid!;
    const user = platform.isNewServerCompatible() ? `${id}_${platform.getServerId()}` : id;
    mpsdk.TDReport.cpCoutomInitAfterMpsdkInited(user);
    this.enter(request);
  }

  /** Are the servers closed for maintenance? Then a panel tells the player why, and closing it ends the game. */
  protected isServerStopped(): boolean {
    const isStopped = upper.navigation.showStopServerTipWin();
    if (isStopped) console.log('NativePlatform::login->停服维护');
    return isStopped;
  }

  protected enter({ success }: vq_common_user_getlogininfo): void {
    guarded('native login', () => success?.(vq_common.mpsdk.loginInfo!));
    vq_common.event.event('EVT_MPSDK_ACCOUNT_OK');
    const openid = vq_common.mpsdk.openid ?? '';
    this.trackDevice(openid, ETrackType.REGISTER, 0);
    this.trackDevice(openid, ETrackType.SECOND_DAY_RETENTION, 0);
  }

  // Payment

  /**
   * Begins a payment. While another one is open, the new one fails and this returns null: the apps don't say which
   * payment they answer.
   */
  protected openPayment({ success, fail }: vq_common_user_payinfo): Payment | null {
    const turn = this._payments.begin();
    if (!turn) {
      fail?.(null);
      return null;
    }
    const end = once((tell: () => void) => {
      turn.end();
      tell();
    });
    return {
      succeed: (token) => end(() => (token === undefined ? success?.() : success?.(token))),
      fail: () => end(() => fail?.(null)),
    };
  }
}

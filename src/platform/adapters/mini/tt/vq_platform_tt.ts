import { host } from '../../../host';
import { vq_common_def_deviceLevel as levels } from '../../../names/vq_common_def_deviceLevel';
import { vq_common_def_platformtype } from '../../../names/vq_common_def_platformtype';
import { platform } from '../../../records/current';
import { deployment } from '../../../records/deployment';
import { mpsdk } from '../../../sdk/current';
import { vq_adapter } from '../../../vq_adapter';
import { vq_common } from '../../../vq_common';
import { reasonOf } from '../../reasonOf';
import type {
  LaunchOptions,
  vq_common_recordinfo,
  vq_common_share_info,
  vq_common_share_recordinfo,
  vq_common_user_getauthinfo,
  vq_common_user_payinfo,
} from '../../requests';
import { ask } from '../ask';
import { FullGame } from '../FullGame';
import { isAtLeast } from '../isAtLeast';
import type { RuntimeBanner, RuntimeButton } from '../Runtime';
import { Shares } from '../Shares';
import { ScreenRecorder } from './ScreenRecorder';

const MICRO_CLIENT = '021020';
/** Older runtimes can't sell anything on iOS. */
const IOS_PAYMENT = '2.64.0';

/** ByteDance mini-games. */
export class vq_platform_tt extends FullGame {
  readonly TAG = 'vq_platform_tt';
  private _contactButton: RuntimeButton | null = null;
  private _record: ScreenRecorder | null = null;
  protected readonly shares: Shares;
  protected readonly videoWays = { multiton: true, reportsTime: true };

  constructor(runtime = host.tt ?? {}) {
    super(runtime);
    this.shares = new Shares(runtime, vq_common_def_platformtype.PF_XYX_TT, true);
  }

  protected override start(): void {
    super.start();
    this.runtime.onMemoryWarning?.(() => this.tell('triggerGC'));
  }

  override getAccountInfoSync(): { version: string } | null {
    const version = this.runtime.getEnvInfoSync?.().microapp?.envType;
    return version === undefined ? null : { version };
  }

  /** The platform's own object knows no picture by its number here. */
  override shareAppMessage({ imageUrlId: _number, ...info }: vq_common_share_info): void {
    super.shareAppMessage(info);
  }

  protected override rateDevice(): levels {
    const score = this._sysInfo?.deviceScore?.overall ?? 0;
    if (score >= 7) return levels.HIGHT;
    return score >= 5 ? levels.NOMAL : levels.LOW;
  }

  protected override async startSdk(launch: LaunchOptions | null): Promise<void> {
    await mpsdk.init(vq_common.config.gameid, vq_common.config.gamePath, launch);
    const { microClientVideoId } = deployment.miniGames;
    if (microClientVideoId && String(launch?.scene) === MICRO_CLIENT) platform.videoId = microClientVideoId;
  }

  protected override async openAccount(): Promise<void> {
    await mpsdk.Account.getAccountSafe();
    this.know(mpsdk.Account.getAccount());
    await this.bindAccount();
    this.askLastShareTime();
  }

  protected override async askForUser(_request: vq_common_user_getauthinfo): Promise<boolean> {
    try {
      await ask(this.runtime, 'authorize', { scope: 'scope.userInfo' });
      return true;
    } catch {
      this.showToast({ title: '在右上角设置中打开用户权限才能看到自己排行信息', icon: 'none', duration: 1500 });
      return false;
    }
  }

  // Payment: the goods are claimed from the game server afterwards

  override async requestGamePayment({ price = 0, customId, success, fail }: vq_common_user_payinfo): Promise<void> {
    const isIos = vq_adapter.inst.onIOS();
    const order = { currencyType: 'CNY', buyQuantity: 10 * price, zoneId: '1', customId };
    const extraInfo = JSON.stringify({
      gameid: vq_common.config.gameid,
      openid: vq_common.mpsdk.openid,
      platform: isIos ? 'ios' : 'android',
      serverId: vq_common.platform.getServerId(),
    });
    try {
      await ask(this.runtime, 'checkSession', {}).catch(() => ask(this.runtime, 'login', {}));
      if (isIos) await this._payOnIos({ ...order, extraInfo });
      else
        await ask(this.runtime, 'requestGamePayment', {
          mode: 'game',
          env: 0,
          platform: 'android',
          ...order,
          extraInfo,
        });
    } catch (error) {
      console.log(`${this.TAG}::requestGamePayment->`, reasonOf(error));
      fail?.();
      return;
    }
    success?.();
  }

  private async _payOnIos(order: object): Promise<void> {
    if (!isAtLeast(this.runtime, IOS_PAYMENT)) throw new Error('版本过低');
    await ask(this.runtime, 'openAwemeCustomerService', order);
  }

  override showContactButton(style: object = {}): void {
    this.hideContactButton();
    this._contactButton = this.runtime.createContactButton?.(style) ?? null;
  }

  override hideContactButton(): void {
    this._contactButton?.destroy();
    this._contactButton = null;
  }

  override async checkScene(scene: string): Promise<boolean> {
    return (await ask(this.runtime, 'checkScene', { scene })).isExist;
  }

  override navigateToScene(scene: string): void {
    this.tell('navigateToScene', { scene });
  }

  protected override bannerWidth(): number {
    return this._sysInfo?.screenWidth ?? 0;
  }

  protected override widthOf({ width = 0 }: RuntimeBanner['style']): number {
    return width;
  }

  override startRecordVideo(info: vq_common_recordinfo): void {
    this._record ??= new ScreenRecorder(this.runtime);
    this._record.startRecord(info);
  }

  override stopRecordVideo(done?: () => void): void {
    this._record?.stopRecord(done);
  }

  override pauseRecordVideo(done?: () => void): void {
    this._record?.pauseRecord(done);
  }

  override resumeRecordVideo(done?: () => void): void {
    this._record?.resumeRecord(done);
  }

  override shareRecordVideo(info: vq_common_share_recordinfo): void {
    this._record?.shareRecord(info);
  }
}

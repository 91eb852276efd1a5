import { host } from '../host';
import { vq_common_def_deviceLevel } from '../names/vq_common_def_deviceLevel';
import type { SuggestListRequest, vq_common_mpsdk_getsafeinfo } from './requests';
import type { vq_platform_interface } from './vq_platform_interface';

/** From this ratio of height to width on, a phone's top edge may hide what lies there. */
const LONG_PHONE = 1.9;

export const notImplemented = () => console.error('Method not implemented.');

/** A runtime that offers nothing: callers get an empty answer, and what would need a platform stays silent. */
class Neutral implements vq_platform_interface {
  _init(): void {}
  _initUMSConfig(): void {}
  _initOnShow(): void {}

  safe(info?: vq_common_mpsdk_getsafeinfo): boolean {
    info?.complete?.(true);
    return true;
  }

  isStrongFission(): boolean {
    return false;
  }

  getSuggestList(request: SuggestListRequest): void {
    request.complete?.([]);
  }

  delHistoryRes(done?: () => void): void {
    done?.();
  }

  getDeviceLevel(): vq_common_def_deviceLevel {
    return vq_common_def_deviceLevel.HIGHT;
  }

  isNetConnecting(): boolean {
    return true;
  }

  phoneMarginTop(): number {
    return host.stageHeight / host.stageWidth >= LONG_PHONE ? 60 : 0;
  }

  getAccountInfoSync(): null {
    return null;
  }

  getAdTaskId(): string {
    return '';
  }

  getPkgInfo(): null {
    return null;
  }

  async getCurrentSessionKey(): Promise<string> {
    return '';
  }

  async openPermissions(): Promise<boolean> {
    return true;
  }

  async realNameAuth(): Promise<boolean> {
    return true;
  }

  getLaunchOptionsSync(): null {
    return null;
  }

  getSystemInfoSync(): null {
    return null;
  }

  getShareDomainCanvas(): null {
    return null;
  }

  isBannerAdShowing(): boolean {
    return false;
  }

  getAPKDownloadInfo(): unknown[] {
    return [];
  }

  getRewardLoadedInfo(): unknown[] {
    return [];
  }

  chooseMedia(): void {
    notImplemented();
  }

  uploadFile(): void {
    notImplemented();
  }

  previewMedia(): void {
    notImplemented();
  }

  reportEvent(): void {}
  downloadXBOLink(): void {}
  downloadAPKByUrl(): void {}
  login(): void {}
  queryAdTaskInfo(): void {}
  trackDevice(): void {}
  authPlatform(): void {}
  callBridge(): void {}
  showModal(): void {}
  showToast(): void {}
  exit(): void {}
  vibrateShort(): void {}
  vibrateLong(): void {}
  setClipboardData(): void {}
  jumpOtherApp(): void {}
  checkAppInstall(): void {}
  saveImageToPhotosAlbum(): void {}
  showWebView(): void {}
  requestGamePayment(): void {}
  showLoading(): void {}
  hideLoading(): void {}
  openCustomerServiceConversation(): void {}
  requestSubscribeMessage(): void {}
  showGameClubButton(): void {}
  hideGameClubButton(): void {}
  showContactButton(): void {}
  hideContactButton(): void {}
  postShareDomainMessage(): void {}
  setShareDomainUserStorage(): void {}
  shareAppMessage(): void {}
  shareAppMessageWithQRCode(): void {}
  oneKeyShare(): void {}
  showGameFeedbackButton(): void {}
  hideGameFeedbackButton(): void {}
  loadBannerAd(): void {}
  showBannerAd(): void {}
  hideBannerAd(): void {}
  refreshBannerAd(): void {}
  retopBannerAd(): void {}
  reOffXBannerAd(): void {}
  loadInterstitialAd(): void {}
  showInterstitialAd(): void {}
  getRewardVideoAdTag(): void {}
  loadRewardVideoAd(): void {}
  showRewardedVideoAd(): void {}
  showOpenOrInstallAppDialog(): void {}
  installAPKByPath(): void {}
  reportAPKDownloadInfo(): void {}
  loadFullScreenVideoAd(): void {}
  showFullScreenVideo(): void {}
  loadExpressAd(): void {}
  showExpressAd(): void {}
  hideExpressAd(): void {}
  startRecordVideo(): void {}
  stopRecordVideo(): void {}
  pauseRecordVideo(): void {}
  resumeRecordVideo(): void {}
  shareRecordVideo(): void {}
}

/** Typed by the whole contract, so that a runtime may override each operation with its arguments. */
export const NeutralPlatform: new () => vq_platform_interface = Neutral;

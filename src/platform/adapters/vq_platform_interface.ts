import type { SystemInfo } from '../host';
import type { vq_common_def_deviceLevel } from '../names/vq_common_def_deviceLevel';
import type * as requests from './requests';

/** The kinds of device-tracking event. */
export enum ETrackType {
  ACTIVATE = 1,
  REGISTER = 2,
  /** Its value is the price times 100. */
  PAY = 3,
  SECOND_DAY_RETENTION = 4,
}

type Done = (answer?: unknown) => void;

/**
 * What every runtime offers the game. Outcomes come through the request's callbacks or a promise, never as an
 * exception. A runtime that has nothing to do answers as `NeutralPlatform` does.
 */
export interface vq_platform_interface extends RuntimeExtras {
  _init(): void;
  /** Fetches the operations configuration. */
  _initUMSConfig(): void;
  /** May the game offer what store reviewers don't like? */
  safe(info?: requests.vq_common_mpsdk_getsafeinfo): boolean;
  isStrongFission(): boolean;
  reportEvent(id: number | string, p1?: string, p2?: string): void;
  getSuggestList(request: requests.SuggestListRequest): void;
  getAccountInfoSync(): { version: string } | null;
  downloadXBOLink(info: requests.vq_common_apk_downloadxbolinkinfo): void;
  downloadAPKByUrl(info: requests.vq_common_apk_downloadapkbyurlinfo): void;
  /** On success the login info is set before `success` runs, and the account event comes after it. */
  login(info: requests.vq_common_user_getlogininfo): void;
  getAdTaskId(): string;
  queryAdTaskInfo(info: requests.vq_common_mpsdk_getadtaskinfo): void;
  /** Deletes downloaded files; `done` runs also when that fails. */
  delHistoryRes(done?: () => void): void;
  trackDevice(openid: string, type: ETrackType, value: number): void;
  getDeviceLevel(): vq_common_def_deviceLevel;
  /** Asks for the player's name and picture. */
  authPlatform(info: requests.vq_common_user_getauthinfo): void;
  isNetConnecting(): boolean;
  /** Room that long phones need at the top. */
  phoneMarginTop(): number;
  getPkgInfo(pkgname: string): unknown;
  callBridge(info: requests.vq_common_callbridgeinfo): unknown;
  showModal(info: requests.vq_common_modalinfo): void;
  showToast(info: requests.vq_common_toastinfo): void;
  /** Leaves the game; in the browser it starts afresh. */
  exit(): void;
  vibrateShort(): void;
  vibrateLong(): void;
  setClipboardData(data: string, success?: Done, fail?: Done, complete?: Done): void;
  jumpOtherApp(info: requests.vq_common_apk_jumpappinfo): void;
  checkAppInstall(info: requests.vq_common_appinstallinfo): void;
  saveImageToPhotosAlbum(filePath: string, success?: Done, fail?: Done, complete?: Done): void;
  showWebView(url: string): void;
  getCurrentSessionKey(): Promise<string>;
  requestGamePayment(info: requests.vq_common_user_payinfo): void;
  openPermissions(): Promise<boolean>;
  realNameAuth(name: string, idCard: string): Promise<boolean>;
  showLoading(title: string, mask: boolean): void;
  hideLoading(): void;
  getLaunchOptionsSync(): requests.LaunchOptions | null;
  getSystemInfoSync(): SystemInfo | null;
  openCustomerServiceConversation(options?: object): void;
  requestSubscribeMessage(templateIds: string[], success?: Done, fail?: Done, complete?: Done): void;
  showGameClubButton(style?: object): void;
  hideGameClubButton(): void;
  showContactButton(style?: object): void;
  hideContactButton(): void;
  getShareDomainCanvas(kind: number): unknown;
  postShareDomainMessage(message: object): void;
  setShareDomainUserStorage(list: { key: string; value: string }[]): void;
  shareAppMessage(info: requests.vq_common_share_info): void;
  shareAppMessageWithQRCode(info: object): void;
  oneKeyShare(info: object): void;
  showGameFeedbackButton(style?: object): void;
  hideGameFeedbackButton(): void;
  loadBannerAd(info: requests.vq_common_ad_bannerinfo): void;
  /** Does the request's banner show? Without a request: does any banner show? */
  isBannerAdShowing(info?: requests.vq_common_ad_bannerinfo): boolean;
  showBannerAd(info: requests.vq_common_ad_bannerinfo): void;
  /** Hides the request's banner; without a request, all banners. */
  hideBannerAd(info?: requests.vq_common_ad_bannerinfo): void;
  refreshBannerAd(code?: string): void;
  retopBannerAd(code: string, mode: number): void;
  /** Moves a banner sideways: `offsetX` is its distance from the screen's centre, in design units. */
  reOffXBannerAd(code: string, offsetX: number): void;
  loadInterstitialAd(info: requests.vq_common_ad_interstitialinfo): void;
  showInterstitialAd(info: requests.vq_common_ad_interstitialinfo): void;
  getRewardVideoAdTag(info: object): void;
  loadRewardVideoAd(info: requests.vq_common_ad_rewardinfo): void;
  /** Calls `error` alone, or `start`, then `reward` or `skip`, and at last `close`. */
  showRewardedVideoAd(info: requests.vq_common_ad_rewardinfo): void;
  showOpenOrInstallAppDialog(): void;
  installAPKByPath(path: string): void;
  getAPKDownloadInfo(kind: number): unknown[];
  reportAPKDownloadInfo(): void;
  getRewardLoadedInfo(): unknown[];
  loadFullScreenVideoAd(info: requests.vq_common_ad_fullvideoinfo): void;
  showFullScreenVideo(info: requests.vq_common_ad_fullvideoinfo): void;
  loadExpressAd(info: requests.vq_common_ad_expressinfo): void;
  showExpressAd(info: requests.vq_common_ad_expressinfo): void;
  hideExpressAd(info?: requests.vq_common_ad_expressinfo): void;
  startRecordVideo(info: requests.vq_common_recordinfo): void;
  stopRecordVideo(done?: () => void): void;
  pauseRecordVideo(done?: () => void): void;
  resumeRecordVideo(done?: () => void): void;
  shareRecordVideo(info: requests.vq_common_share_recordinfo): void;
  /** Raises the platform's events when the game is shown and hidden. */
  _initOnShow(): void;
  chooseMedia(request: requests.ChooseMediaRequest): void;
  uploadFile(request: requests.UploadFileRequest): void;
  previewMedia(request: requests.PreviewMediaRequest): void;
}

/** What not every runtime has. */
export interface RuntimeExtras {
  /** A share ends in success or failure. */
  readonly settlesShares?: boolean;
  readonly showsModals?: boolean;

  // native Android
  switch?(): void;

  // WeChat
  abortRecord?(done?: () => void): void;
  requestSubscribeSystemMessage?(types: string[], success?: Done, fail?: Done): void;
  /** Milliseconds; below 0 when the recording can't be used. */
  readonly recordVideoDuration?: number;
  readonly isRecording?: boolean;
  /** What the player has done in the game club, for the game server to read. */
  getGameClubData?(types: readonly number[]): Promise<requests.ClubData>;
  openPage?(link: string): void;

  // ByteDance
  /** Does the app have this place, such as its sidebar? */
  checkScene?(scene: string): Promise<boolean>;
  navigateToScene?(scene: string): void;

  // Huawei quick games
  obtainOwnedPurchases?(): Promise<{ inAppPurchaseDataList: unknown[] }>;
  consumeOwnedPurchase?(purchaseToken: string): void;

  // native iOS
  getUnfinishedOrders?(): Promise<unknown[]>;
  finishOrder?(order: unknown): Promise<void>;
}

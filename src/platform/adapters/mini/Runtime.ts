import type { SocketTask } from '#src/network/socket/transports/SocketTask';
import type { ShareData } from '../../sdk/Mpsdk';
import type { InnerAudioContext } from '../../sound/InnerAudio';
import type { LaunchOptions } from '../requests';

/** The callbacks of a question: one outcome, and `complete` after it. */
export interface Answers<A = unknown> {
  success?(answer: A): void;
  fail?(error?: unknown, code?: unknown): void;
  complete?(): void;
}

/** An operation that gets a record of values and answers later through its callbacks. */
type Asks<Q extends object, A = unknown> = (question: Q & Answers<A>) => unknown;

type Hears<V> = (listener: (value: V) => void) => unknown;

export interface SystemInfo {
  platform?: string;
  model?: string;
  SDKVersion?: string;
  screenWidth: number;
  screenHeight: number;
  windowHeight?: number;
  pixelRatio?: number;
  /** How strong the device is, on WeChat and QQ. */
  benchmarkLevel?: number;
  /** How strong the device is, on ByteDance. */
  deviceScore?: { overall?: number };
}

export interface Setting {
  authSetting?: Readonly<Record<string, boolean | undefined>>;
  subscriptionsSetting?: { mainSwitch?: boolean; itemSettings?: Readonly<Record<string, string>> };
}

/** A button of the runtime's own, drawn above the game. */
export interface RuntimeButton {
  show(): void;
  hide(): void;
  destroy(): void;
  onTap(listener: (tap: { userInfo?: UserInfo }) => void): void;
}

export type UserInfo = Readonly<Record<string, unknown>>;

export interface FileSystem {
  getSavedFileList: Asks<object, { fileList?: { filePath: string }[] }>;
  readdir: Asks<{ dirPath: string }, { files?: string[] }>;
  statSync(path: string): { isDirectory(): boolean };
  rmdir: Asks<{ dirPath: string; recursive?: boolean }>;
}

export interface VideoClose {
  isEnded?: boolean;
}

export interface RuntimeVideo {
  load(): unknown;
  show(): unknown;
  onLoad?: Hears<unknown>;
  onClose: Hears<VideoClose | undefined>;
  onError?: Hears<unknown>;
}

export interface RuntimeInterstitial {
  show(): unknown;
  destroy(): void;
  onLoad?: Hears<unknown>;
  onClose?: Hears<unknown>;
  onError?: Hears<unknown>;
}

export interface RuntimeBanner {
  style: { left: number; top: number; width?: number; realWidth?: number; realHeight?: number };
  show(): unknown;
  hide(): void;
  destroy(): void;
  onResize?: Hears<{ width: number; height: number } | undefined>;
  onLoad?: Hears<unknown>;
  onError?: Hears<unknown>;
}

export interface RuntimeCustomAd {
  style?: { left?: number; top?: number };
  show(): Promise<unknown>;
  hide(): unknown;
  isShow(): boolean;
  isDestroy?(): boolean;
  destroy(): void;
  onLoad(listener: () => void): void;
  onError(listener: (error?: unknown) => void): void;
  onClose(listener: () => void): void;
  onHide(listener: () => void): void;
  offLoad(listener: () => void): void;
  offError(listener: (error?: unknown) => void): void;
  offClose(listener: () => void): void;
  offHide(listener: () => void): void;
}

export interface GameRecorder {
  isFrameSupported?(): boolean;
  on(event: string, listener: (result: RecorderNews) => void): void;
  start(options: { bitrate: number }): unknown;
  stop(): unknown;
  pause(): unknown;
  resume(): unknown;
  abort(): unknown;
}

export interface RecorderNews {
  /** Milliseconds. */
  duration?: number;
  error?: { code?: number; message?: string };
}

export interface RecorderManager {
  onStart: Hears<unknown>;
  onPause: Hears<unknown>;
  onResume: Hears<unknown>;
  onStop: Hears<{ videoPath?: string }>;
  start(options: object): void;
  stop(): void;
  pause(): void;
  resume(): void;
}

export interface UpdateManager {
  onCheckForUpdate: Hears<unknown>;
  onUpdateReady: Hears<unknown>;
  onUpdateFailed: Hears<unknown>;
  applyUpdate(): void;
}

export interface OpenDataContext {
  postMessage(message: object): void;
}

export interface RuntimeCanvas {
  width: number;
  height: number;
  getContext(kind: '2d'): {
    clearRect(x: number, y: number, width: number, height: number): void;
    drawImage(image: RuntimeImage, x: number, y: number, width?: number, height?: number): void;
  };
  toTempFilePathSync(area: object): string;
}

export interface RuntimeImage {
  src: string;
  onload: (() => void) | null;
  onerror: (() => void) | null;
}

/** A request to the store of the Huawei quick games. */
interface StoreRequest {
  applicationID: string;
  publicKey?: string;
  productId?: string;
  /** 0: can be bought again. */
  priceType?: number;
  /** A text that the store hands back with the purchase. */
  developerPayload?: string;
  continuationToken?: string;
  purchaseToken?: string;
}

/** The global object of a mini-game runtime, as far as the game uses it. No runtime has everything, old ones lack more. */
export interface MiniGameRuntime {
  env?: { USER_DATA_PATH?: string };
  getSystemInfo?: unknown;
  getSystemInfoSync?(): SystemInfo;
  getLaunchOptionsSync?(): LaunchOptions;
  getAccountInfoSync?(): { miniProgram?: { envVersion?: string } };
  getEnvInfoSync?(): { microapp?: { envType?: string } };

  onShow?: Hears<LaunchOptions>;
  onHide?: Hears<unknown>;
  onMemoryWarning?: Hears<{ level?: number }>;
  triggerGC?(): void;
  getNetworkType?: Asks<object, { networkType?: string }>;
  onNetworkStatusChange?: Hears<{ isConnected?: boolean; networkType?: string }>;
  getUpdateManager?(): UpdateManager;
  exitMiniProgram?(options?: object): void;
  exitApplication?: Asks<object>;

  createInnerAudioContext?(): InnerAudioContext;
  setInnerAudioOption?(option: { mixWithOther: boolean; obeyMuteSwitch: boolean }): void;
  connectSocket?(options: { url: string }): SocketTask;

  showModal?: Asks<object, { confirm?: boolean; cancel?: boolean }>;
  showToast?(toast: object): void;
  showLoading?(loading: { title: string; mask: boolean }): void;
  hideLoading?(): void;
  vibrateShort?(options: object): void;
  vibrateLong?(options: object): void;
  setClipboardData?: Asks<{ data: string }>;

  login?: Asks<object, { code?: string }>;
  checkSession?: Asks<object>;
  getSetting?: Asks<{ withSubscriptions?: boolean }, Setting>;
  authorize?: Asks<{ scope: string }>;
  getUserInfo?: Asks<{ withCredentials: boolean; lang: string }, { userInfo?: UserInfo }>;
  createUserInfoButton?(style: object): RuntimeButton;
  gameLoginWithReal?: Asks<{ forceLogin: number; appid: string }, PlayerRecord>;

  getFileSystemManager?(): FileSystem;
  saveImageToPhotosAlbum?: Asks<{ filePath: string }>;
  chooseMedia?: Asks<object, { tempFiles?: { tempFilePath: string; size: number }[] }>;
  getImageInfo?: Asks<{ src: string }, { path: string; width: number; height: number }>;
  compressImage?: Asks<{ src: string; quality: number }, { tempFilePath: string }>;
  uploadFile?: Asks<object, { data?: unknown }>;
  previewMedia?(options: object): void;
  createCanvas?(): RuntimeCanvas;
  createImage?(): RuntimeImage;

  openCustomerServiceConversation?: Asks<object>;
  requestSubscribeMessage?: Asks<{ tmplIds: string[] }>;
  requestSubscribeSystemMessage?: Asks<{ msgTypeList: string[] }>;
  getGameClubData?: Asks<{ dataTypeList: { type: number }[] }, { encryptedData: string; iv: string }>;
  openPage?: Asks<{ openlink: string }>;
  checkScene?: Asks<{ scene: string }, { isExist: boolean }>;
  navigateToScene?: Asks<{ scene: string }>;
  createGameClubButton?(style: object): RuntimeButton;
  createFeedbackButton?(style: object): RuntimeButton;
  createContactButton?(style: object): RuntimeButton;
  getOpenDataContext?(): OpenDataContext;
  setUserCloudStorage?: Asks<{ KVDataList: object[] }>;

  updateShareMenu?(options: object): void;
  showShareMenu?(options: object): void;
  onShareAppMessage?(share: () => ShareData): void;
  shareAppMessage?(data: object): void;
  serviceShare?: Asks<object>;

  createRewardedVideoAd?(options: { adUnitId: string; multiton: boolean }): RuntimeVideo;
  createInterstitialAd?(options: { adUnitId: string }): RuntimeInterstitial;
  createBannerAd?(options: object): RuntimeBanner;
  createCustomAd?(options: object): RuntimeCustomAd;

  getGameRecorder?(): GameRecorder;
  operateGameRecorderVideo?: Asks<object>;
  getGameRecorderManager?(): RecorderManager;

  requestMidasPayment?: Asks<object>;
  requestGamePayment?: Asks<object>;
  openAwemeCustomerService?: Asks<object>;
  createPurchaseIntent?: Asks<{ purchaseIntentReq: StoreRequest }, { inAppPurchaseData?: unknown }>;
  obtainOwnedPurchases?: Asks<{ ownedPurchasesReq: StoreRequest }, { inAppPurchaseDataList: unknown[] }>;
  consumeOwnedPurchase?: Asks<{ consumeOwnedPurchaseReq: StoreRequest }>;
  isEnvReady?: Asks<{ isEnvReadyReq: StoreRequest }>;
  isSandboxActivated?: Asks<{ isSandboxActivatedReq: StoreRequest }>;
}

/** The player's account in the Huawei quick games. */
export interface PlayerRecord {
  playerId: string;
  displayName?: string;
  hiResImageUri?: string;
  imageUri?: string;
}

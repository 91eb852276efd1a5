import type { PlatformType } from '../names/vq_common_def_platformtype';
import type { RuntimeButton } from './mini/Runtime';

/*
 * The plain records that callers hand to the platform. Every field is optional unless it says otherwise;
 * each callback is called at most once per request, unless it repeats.
 */

type Done = () => void;

export interface vq_common_failerror {
  /** 0: the platform didn't start or gave no account. */
  code: number;
  desc: string;
}

export interface vq_common_user_accountinfo {
  openid: string;
  unionid: string;
  /** Milliseconds; 0 for a first login. */
  lastLoginTime: number;
  createTime: number;
  shareTime: number;
  sid: string;
  sourceType: string;
  sourceId: string;
  sourceOpenId: string;
  adTag: string;
  ip: string;
  userAttr: number;
  /** Native logins only. */
  accessToken?: string;
  [more: string]: unknown;
}

export interface vq_common_user_userinfo {
  avatarUrl?: string;
  nickName?: string;
  gender?: number;
  openid?: string;
  [more: string]: unknown;
}

export interface vq_common_user_logininfo {
  account: vq_common_user_accountinfo;
  /** Null where the runtime gives the profile later. */
  userinfo: vq_common_user_userinfo | null;
}

export interface vq_common_user_getlogininfo {
  platform?: PlatformType;
  success?(info: vq_common_user_logininfo): void;
  fail?(error: vq_common_failerror): void;
}

export interface vq_common_user_getauthinfo {
  /** Offers the runtime's consent button when the player hasn't allowed access yet. */
  creatWxButton?: boolean;
  /** The button's place in screen pixels. */
  pos?: { x: number; y: number };
  size?: { w: number; h: number };
  platform?: PlatformType;
  success?(user: vq_common_user_userinfo): void;
  fail?(error: vq_common_failerror): void;
  callBackWxBtn?(button: RuntimeButton): void;
}

export interface vq_common_user_payinfo {
  /** In yuan. */
  price?: number;
  productId?: string;
  productName?: string;
  productDesc?: string;
  /** The order that the game server issued. */
  customId?: string;
  success?(purchaseToken?: string): void;
  fail?(reason?: unknown): void;
}

export interface vq_common_toastinfo {
  title?: string;
  icon?: string;
  /** Milliseconds. */
  duration?: number;
  [more: string]: unknown;
}

export interface vq_common_modalinfo {
  content?: string;
  confirmText?: string;
  cancelText?: string;
  showCancel?: boolean;
  confirmCallback?: Done;
  cancelCallback?: Done;
}

export interface vq_common_share_info {
  /** A value of `eSharePoint` or `eVideoPoint`. */
  serial?: number;
  params?: object;
  imageUrl?: string;
  imageUrlId?: string;
  title?: string;
  success?: Done;
  fail?: Done;
}

/** A reward for a share or a video. */
export interface vq_common_share_shareorvideoinfo {
  serial?: number;
  /** Key under which shares and videos take turns. */
  sharekey?: string;
  shareparam?: object;
  /** The video's ad unit. */
  code?: string;
  success?(...values: unknown[]): void;
  successargs?: unknown[];
  fail?(...values: unknown[]): void;
  failargs?: unknown[];
  /** The `this` of `success` and `fail`. */
  caller?: object;
}

export interface vq_common_share_recordinfo {
  title?: string;
  desc?: string;
  query?: string;
  path?: string;
  bgm?: string;
  volume?: number;
  atempo?: number;
  audioMix?: boolean;
  success?: Done;
  fail?: Done;
  complete?: Done;
}

export interface vq_common_recordinfo {
  startCb?: Done;
  /** -1: the device can't record; -2: the runtime is too old. */
  errorCb?(code: number): void;
  stopCb?: Done;
  pauseCb?: Done;
  resumeCb?: Done;
  frameRate?: number;
  /** Longest duration of the recording, in seconds. */
  recordTime?: number;
  locTop?: number;
  locLeft?: number;
}

export interface vq_common_ad_layoutinfo {
  /** Fractions of the screen's width and height. */
  leftRate?: number;
  topRate?: number;
  rightRate?: number;
  bottomRate?: number;
}

interface AdRequest {
  /** The ad unit. */
  code?: string;
  /** A value of `vq_common_def_adchannel`, or what the operators call it. */
  channel?: string;
  /** The ad point, a value of `eVideoPoint`. */
  serial?: number;
  start?: Done;
  click?: Done;
  close?: Done;
  error?: Done;
  loadsuccess?: Done;
  loadfail?: Done;
}

export interface vq_common_ad_rewardinfo extends AdRequest {
  /** Tags the reports of the mini-game runtimes; the native ones take `customgroup`. */
  idgroup?: string;
  customgroup?: string;
  /** The caller handles a failed video: don't offer a share in its place. */
  isMadeUp?: boolean;
  reward?: Done;
  end?: Done;
  skip?: Done;
  /** Only called on native runtimes; may be called several times. */
  repeatload?(info: unknown): void;
}

export interface vq_common_ad_bannerinfo extends AdRequest {
  /** Seconds between refreshes. */
  adIntervals?: number;
  layout?: vq_common_ad_layoutinfo;
  extra?: unknown;
  /** May be called several times. */
  onresize?(size: { width: number; height: number }, banner: unknown): void;
}

export interface vq_common_ad_interstitialinfo extends AdRequest {
  extra?: unknown;
  more?: unknown;
  end?: Done;
}

export interface vq_common_ad_fullvideoinfo extends AdRequest {
  end?: Done;
  skip?: Done;
}

export interface vq_common_ad_expressinfo extends AdRequest {
  adIntervals?: number;
  layout?: vq_common_ad_layoutinfo;
  extra?: unknown;
}

export interface vq_common_apk_downloadxbolinkinfo {
  serial?: number;
  /** Id of the promoted app's ad. */
  adid?: string;
  success?: Done;
  fail?(error: unknown): void;
  /** Called several times. */
  progress?(percent: number): void;
}

export interface vq_common_apk_downloadapkbyurlinfo {
  serial?: number;
  apkurl?: string;
  apkname?: string;
  pkgname?: string;
  success?: Done;
  fail?(error: unknown): void;
  /** Called several times. */
  progress?(percent: number): void;
}

export interface vq_common_apk_jumpappinfo {
  serial?: number;
  pkgname: string;
  success?: Done;
  fail?: Done;
}

export interface vq_common_appinstallinfo {
  pkgnamelist: string[];
  complete?(result: unknown): void;
}

export interface vq_common_callbridgeinfo {
  cmd: string;
  param?: string;
  complete?(answer: string): void;
}

export interface vq_common_mpsdk_getsafeinfo {
  complete?(result: boolean): void;
}

export interface vq_common_mpsdk_getadtaskinfo {
  taskid?: string;
  complete?(info: unknown): void;
}

/** A promoted game, as the platform gives it. */
export type vq_common_mpsdk_appinfo = Readonly<Record<string, unknown>>;

export interface SuggestListRequest {
  original?: boolean;
  count?: number;
  score?: number;
  complete?(list: vq_common_mpsdk_appinfo[]): void;
}

export interface ChooseMediaRequest {
  /** Called with the local path of the chosen picture. */
  sucess?(path: string): void;
  /** Called at the end, also when no picture was chosen. */
  complete?(): void;
}

export interface UploadFileRequest {
  serverUrl: string;
  imagePath: string;
  /** The form field of the file. */
  name: string;
  data?: Readonly<Record<string, unknown>>;
  sucess?(photo: string): void;
  /** Called at the end, also when the upload has failed. */
  complete?(): void;
}

export interface PreviewMediaRequest {
  sources: { url: string }[];
}

/** What the player has done in the game club, encrypted: only the game server can read it. */
export interface ClubData {
  encryptedData: string;
  iv: string;
}

export interface LaunchOptions {
  scene?: number | string;
  query?: Readonly<Record<string, string>>;
  [more: string]: unknown;
}

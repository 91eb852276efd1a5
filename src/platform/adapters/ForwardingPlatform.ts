import { NeutralPlatform } from './NeutralPlatform';
import type { vq_platform_interface } from './vq_platform_interface';

/** Operations that are passed on to the adapter unchanged. */
const forwarded = [
  'safe',
  'isStrongFission',
  'reportEvent',
  'getSuggestList',
  'getAccountInfoSync',
  'downloadXBOLink',
  'downloadAPKByUrl',
  'getAdTaskId',
  'queryAdTaskInfo',
  'delHistoryRes',
  'trackDevice',
  'getDeviceLevel',
  'authPlatform',
  'isNetConnecting',
  'phoneMarginTop',
  'getPkgInfo',
  'callBridge',
  'exit',
  'vibrateShort',
  'vibrateLong',
  'setClipboardData',
  'jumpOtherApp',
  'checkAppInstall',
  'saveImageToPhotosAlbum',
  'showWebView',
  'getCurrentSessionKey',
  'requestGamePayment',
  'openPermissions',
  'realNameAuth',
  'hideLoading',
  'getLaunchOptionsSync',
  'getSystemInfoSync',
  'openCustomerServiceConversation',
  'requestSubscribeMessage',
  'showGameClubButton',
  'hideGameClubButton',
  'showContactButton',
  'hideContactButton',
  'postShareDomainMessage',
  'setShareDomainUserStorage',
  'shareAppMessage',
  'shareAppMessageWithQRCode',
  'oneKeyShare',
  'showGameFeedbackButton',
  'hideGameFeedbackButton',
  'loadBannerAd',
  'isBannerAdShowing',
  'showBannerAd',
  'hideBannerAd',
  'refreshBannerAd',
  'loadInterstitialAd',
  'getRewardVideoAdTag',
  'loadRewardVideoAd',
  'showOpenOrInstallAppDialog',
  'installAPKByPath',
  'reportAPKDownloadInfo',
  'getRewardLoadedInfo',
  'loadFullScreenVideoAd',
  'showFullScreenVideo',
  'loadExpressAd',
  'showExpressAd',
  'hideExpressAd',
  'startRecordVideo',
  'pauseRecordVideo',
  'resumeRecordVideo',
  'shareRecordVideo',
  'chooseMedia',
  'uploadFile',
  'previewMedia',
] as const satisfies (keyof vq_platform_interface)[];

type Forwarded = Pick<vq_platform_interface, (typeof forwarded)[number]>;

class Forwarder {
  /** The neutral one answers until the runtime is chosen. */
  protected _platform: vq_platform_interface = new NeutralPlatform();
}

for (const name of forwarded) {
  Object.defineProperty(Forwarder.prototype, name, {
    writable: true,
    value(this: { _platform: vq_platform_interface }, ...values: unknown[]) {
      return Reflect.apply(this._platform[name], this._platform, values);
    },
  });
}

export const ForwardingPlatform = Forwarder as new () => Forwarder & Forwarded;

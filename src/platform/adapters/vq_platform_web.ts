import { services } from '#engine';
import { vq_common_platformutils } from '../account/vq_common_platformutils';
import { host } from '../host';
import { vq_common_def_config } from '../names/vq_common_def_config';
import { platform } from '../records/current';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import { makeGuestAnonymous } from './guest';
import { askOperations } from './operations';
import { PretendAds } from './PretendAds';
import { reasonOf } from './reasonOf';
import type {
  vq_common_ad_rewardinfo,
  vq_common_user_getlogininfo,
  vq_common_user_logininfo,
  vq_common_user_payinfo,
} from './requests';

/** The browser: no platform behind it, yet the whole game can be played. Payments and videos succeed by themselves. */
export class vq_platform_web extends PretendAds {
  override _init(): void {
    this._initUMSConfig();
    this._initOnShow();
  }

  override _initUMSConfig(): void {
    void askOperations(this, vq_common.config.gameid);
  }

  override _initOnShow(): void {
    services.screen.on('shown', () => vq_common.event.event('EVT_PLATFORM_ONSHOW'));
    services.screen.on('hidden', () => vq_common.event.event('EVT_PLATFORM_ONHIDE'));
  }

  override reportEvent(id: number | string, p1?: string, p2?: string): void {
    console.log(`===========reportID:${id}--param1--${p1}--param2--${p2}`);
  }

  override login(request: vq_common_user_getlogininfo): void {
    const info = guest();
    vq_common.platform.setServerId(vq_common_def_config.SERVERID);
    const { gameid, gamePath } = vq_common.config;
    mpsdk.initWithAccount(gameid, gamePath, { openid: info.account.openid }).catch((error) => {
      console.warn('vq_platform_web::login->', reasonOf(error));
    });
    vq_common.mpsdk.loginInfo = info;
    request.success?.(info);
    vq_common.event.event('EVT_MPSDK_ACCOUNT_OK');
  }

  /** Loads the page again: what is in memory could later overwrite a newer save. */
  override exit(): void {
    host.reload();
  }

  override setClipboardData(text: string, success?: () => void, fail?: () => void, complete?: () => void): void {
    // Only pages with a secure address have a clipboard.
    const clipboard: Clipboard | undefined = globalThis.navigator?.clipboard;
    const copied = clipboard ? clipboard.writeText(text) : Promise.reject(new Error('no clipboard'));
    void copied
      .then(
        () => success?.(),
        () => fail?.(),
      )
      .then(complete);
  }

  override requestGamePayment(info: vq_common_user_payinfo): void {
    info.success?.();
  }

  override showRewardedVideoAd(info: vq_common_ad_rewardinfo): void {
    services.wall.setTimeout(() => {
      info.start?.();
      info.reward?.();
      info.close?.();
    }, 100);
  }
}

function guest(): vq_common_user_logininfo {
  if (platform.isDaRen) makeGuestAnonymous();
  const { DEBUG_ACCOUNT, DEBUG_USERINFO } = vq_common_def_config;
  return { account: vq_common_platformutils._convertAccount(DEBUG_ACCOUNT), userinfo: DEBUG_USERINFO };
}

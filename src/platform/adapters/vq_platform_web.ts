import { guarded, services } from '#engine';
import { vq_common_platformutils } from '../account/vq_common_platformutils';
import { host } from '../host';
import { vq_common_def_config } from '../names/vq_common_def_config';
import { vq_common_def_report } from '../names/vq_common_def_report';
import { platform } from '../records/current';
import { deployment } from '../records/deployment';
import { mpsdk } from '../sdk/current';
import { vq_common } from '../vq_common';
import { NeutralPlatform } from './NeutralPlatform';
import type {
  vq_common_ad_fullvideoinfo,
  vq_common_ad_interstitialinfo,
  vq_common_ad_rewardinfo,
  vq_common_user_getlogininfo,
  vq_common_user_logininfo,
  vq_common_user_payinfo,
} from './requests';

const CONFIG_RETRY_MS = 1000;
const HEAD_PICTURES = 34;

/** The browser: no platform behind it, yet the whole game can be played. Payments and videos succeed by themselves. */
export class vq_platform_web extends NeutralPlatform {
  override _init(): void {
    this._initUMSConfig();
    this._initOnShow();
  }

  /** The login waits for the configuration, so a failed request is sent again. */
  override async _initUMSConfig(): Promise<void> {
    const started = services.wall.now();
    const report = (ok: string) =>
      this.reportEvent(vq_common_def_report.REPORT_PLATFORMCONFIG_OK, ok, String(services.wall.now() - started));
    try {
      const map = await mpsdk.Hack.getOpenLevel(platform.version, vq_common.config.gameid);
      console.log('vq_common_mpsdk::_getUMSConfig->获取到运营配置信息:', JSON.stringify(map));
      guarded('operations configuration', () => vq_common.config._setUMSConfig(map));
      report('1');
    } catch (error) {
      console.error('vq_common_mpsdk::_getUMSConfig->无法拿到运营配置信息', String(error));
      report('0');
      services.wall.setTimeout(() => this._initUMSConfig(), CONFIG_RETRY_MS);
    }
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
      console.warn('vq_platform_web::login->', String(error));
    });
    vq_common.mpsdk.loginInfo = info;
    request.success?.(info);
    vq_common.event.event('EVT_MPSDK_ACCOUNT_OK');
  }

  /** A fresh page: what is in memory could later overwrite a newer save. */
  override exit(): void {
    host.reload();
  }

  override requestGamePayment(info: vq_common_user_payinfo): void {
    info.success?.();
  }

  override showInterstitialAd(info: vq_common_ad_interstitialinfo): void {
    info.end?.();
  }

  override showRewardedVideoAd(info: vq_common_ad_rewardinfo): void {
    services.wall.setTimeout(() => {
      info.start?.();
      info.reward?.();
      info.close?.();
    }, 100);
  }

  override loadFullScreenVideoAd(info: vq_common_ad_fullvideoinfo): void {
    services.wall.setTimeout(() => {
      info.start?.();
      info.close?.();
    }, 2000);
  }
}

function guest(): vq_common_user_logininfo {
  const account = vq_common_platformutils._convertAccount(vq_common_def_config.DEBUG_ACCOUNT);
  const userinfo = vq_common_def_config.DEBUG_USERINFO;
  if (platform.isDaRen) {
    const { random, wall } = services;
    const openid = deployment.guestPrefix + Math.floor(random() * 10000 + wall.now());
    const avatarUrl = `${platform.cdnHeadIconUrl}${Math.floor(random() * HEAD_PICTURES)}.png`;
    account.openid = openid;
    Object.assign(userinfo, { openid, nickName: '匿名玩家', avatarUrl });
  }
  return { account, userinfo };
}

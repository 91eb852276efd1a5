import type { vq_common_mpsdk } from './account/vq_common_mpsdk';
import type {
  vq_common_ad_bannerinfo,
  vq_common_ad_expressinfo,
  vq_common_ad_fullvideoinfo,
  vq_common_ad_interstitialinfo,
  vq_common_ad_rewardinfo,
} from './adapters/requests';
import type { vq_common_platform } from './adapters/vq_common_platform';
import type { vq_common_config } from './config/vq_common_config';
import type { vq_common_event } from './events/vq_common_event';
import type { AdRule, LastingAdRule } from './rules/AdRule';
import type { vq_rule_shareorvideo_wx } from './rules/vq_rule_shareorvideo_wx';
import type { vq_common_serverdata } from './server/vq_common_serverdata';
import type { vq_common_sound } from './sound/vq_common_sound';
import type { vq_common_servertime } from './vq_common_servertime';

/** The one way from the game to the runtime it runs in. Each member is made at its first use and then kept. */
export interface VqCommon {
  /** Login, payment, ads, share, device; the server id. */
  readonly platform: vq_common_platform;
  /** Game ids and the operations configuration. */
  readonly config: vq_common_config;
  readonly servertime: vq_common_servertime;
  /** The platform account and the analytics reports. */
  readonly mpsdk: vq_common_mpsdk;
  /** Game-server calls and the cloud save. */
  readonly serverdata: vq_common_serverdata;
  readonly sound: vq_common_sound;
  readonly event: vq_common_event;
  readonly rule_rewardad: AdRule<vq_common_ad_rewardinfo>;
  /** Full-screen videos. */
  readonly rule_fullad: AdRule<vq_common_ad_fullvideoinfo>;
  readonly rule_interstitial: AdRule<vq_common_ad_interstitialinfo>;
  /** Template ads. */
  readonly rule_express: LastingAdRule<vq_common_ad_expressinfo>;
  readonly rule_banner: LastingAdRule<vq_common_ad_bannerinfo>;
  readonly rule_shareorvideo: vq_rule_shareorvideo_wx;
  /** Where the WeChat runtime lets the game keep files; "" elsewhere. */
  readonly wxUserDir: string;
  /** The same on the ByteDance runtime. */
  readonly ttUserDir: string;
  /** Starts the layer, once, at the beginning of the login. */
  init(gameid: string, gamePath: string, shareImage?: string, shareTitle?: string): void;
}

/** Filled by `buildPlatform` at start, so that importing this module needs nothing else. */
export const vq_common = {} as VqCommon;

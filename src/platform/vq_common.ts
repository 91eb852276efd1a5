import type { vq_common_mpsdk } from './account/vq_common_mpsdk';
import type { vq_common_platform } from './adapters/vq_common_platform';
import type { vq_common_config } from './config/vq_common_config';
import type { vq_common_event } from './events/vq_common_event';
import type { vq_common_serverdata } from './server/vq_common_serverdata';
import type { vq_common_sound } from './sound/vq_common_sound';
import type { vq_common_servertime } from './vq_common_servertime';

/** The share-or-video rule; the operations configuration and the start ask it. */
export interface ShareOrVideoRule {
  _init(): void;
  /** Milliseconds; 0 until the platform reports the player's last real share. */
  readonly lastTrueShareTime: number;
  shareFailType: number;
}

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
  readonly rule_shareorvideo: ShareOrVideoRule;
  /** Where the WeChat runtime lets the game keep files; "" elsewhere. */
  readonly wxUserDir: string;
  /** The same on the ByteDance runtime. */
  readonly ttUserDir: string;
  /** Starts the layer, once, at the beginning of the login. */
  init(gameid: string, gamePath: string, shareImage?: string, shareTitle?: string): void;
}

/** Filled by `buildPlatform` at start, so that importing this module needs nothing else. */
export const vq_common = {} as VqCommon;

import { gg } from '#src/framework/gg';
import { plug } from '#src/upper/index';
import { vq_common_mpsdk } from './account/vq_common_mpsdk';
import { vq_common_platform } from './adapters/vq_common_platform';
import { vq_common_config } from './config/vq_common_config';
import { vq_common_event } from './events/vq_common_event';
import { host } from './host';
import { forgetGuest } from './names/vq_common_def_config';
import { vq_common_def_deviceLevel } from './names/vq_common_def_deviceLevel';
import { CustomAdMgr } from './promotions/CustomAdMgr';
import { adRules } from './rules/adRules';
import { vq_rule_shareorvideo_wx } from './rules/vq_rule_shareorvideo_wx';
import { vq_common_serverdata } from './server/vq_common_serverdata';
import { vq_common_sound } from './sound/vq_common_sound';
import { vq_adapter } from './vq_adapter';
import { type VqCommon, vq_common } from './vq_common';
import { vq_common_servertime } from './vq_common_servertime';

/** Gives `vq_common` its members, each made at its first use. Called once at start, right after the root object. */
export function buildPlatform(): void {
  forgetGuest();
  const make: { [K in keyof VqCommon]?: () => VqCommon[K] } = {
    platform: () => new vq_common_platform(),
    config: () => new vq_common_config(),
    servertime: () => new vq_common_servertime(),
    mpsdk: () => new vq_common_mpsdk(),
    serverdata: () => new vq_common_serverdata(),
    sound: () => new vq_common_sound(),
    event: () => new vq_common_event(),
    ...adRules,
    rule_shareorvideo: () => new vq_rule_shareorvideo_wx(),
  };
  for (const [name, build] of Object.entries(make)) {
    let member: object | undefined;
    Object.defineProperty(vq_common, name, { configurable: true, get: () => (member ??= build() as object) });
  }
  Object.defineProperties(vq_common, {
    wxUserDir: { configurable: true, get: () => host.wx?.env?.USER_DATA_PATH ?? '' },
    ttUserDir: { configurable: true, get: () => host.tt?.env?.USER_DATA_PATH ?? '' },
    init: { configurable: true, value: init },
  });
  serveFramework();
  gg.customAdMgr = new CustomAdMgr();
}

function serveFramework(): void {
  const device = vq_adapter.inst;
  plug({
    platform: {
      getServerId: () => vq_common.platform.getServerId(),
      isWeakDevice: () => vq_common.platform.getDeviceLevel() === vq_common_def_deviceLevel.LOW,
      keepsBundles: () => device.onWx() && device.onPC(),
      isNative: () => device.onNative(),
      onLowMemory: (callback, target) => vq_common.event.on('MEMORY_WAINING', target, callback),
      offPlatformEvents: (target) => vq_common.event.offWithCaller(target),
      reportEvent: (id, first, second) => vq_common.mpsdk.reportEvent(id, first, second),
    },
  });
}

function init(gameid: string, gamePath: string, shareImage = '', shareTitle = ''): void {
  console.log('vq_common::init->', gameid, gamePath, shareImage, shareTitle);
  vq_common.config._init(gameid, gamePath, shareImage, shareTitle);
  vq_common.serverdata._init();
  vq_common.rule_shareorvideo._init();
  vq_common.servertime._init();
  vq_common.platform._init();
  vq_common.sound._init();
}

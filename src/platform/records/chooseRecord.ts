import { type Host, host } from '../host';
import type { Platform } from './Platform';
import { PlatformConfig_huawei } from './PlatformConfig_huawei';
import { PlatformConfig_ios } from './PlatformConfig_ios';
import { PlatformConfig_jsb } from './PlatformConfig_jsb';
import { PlatformConfig_qq } from './PlatformConfig_qq';
import { PlatformConfig_tt } from './PlatformConfig_tt';
import { PlatformConfig_web } from './PlatformConfig_web';
import { PlatformConfig_wx } from './PlatformConfig_wx';

const tests: readonly [record: new () => Platform, runs: (host: Host) => boolean][] = [
  [PlatformConfig_huawei, ({ qg }) => !!qg?.getSystemInfo],
  // QQ's runtime could also be taken for WeChat's, so it is tested first.
  [PlatformConfig_qq, ({ qq }) => !!qq?.getSystemInfo],
  [PlatformConfig_wx, ({ runtime, qq }) => runtime === 'wxgame' && !qq],
  [PlatformConfig_tt, ({ runtime }) => runtime === 'ttgame'],
  [PlatformConfig_ios, ({ runtime, os }) => runtime === 'native' && os === 'ios'],
  [PlatformConfig_jsb, ({ runtime }) => runtime === 'native'],
];

/** Returns the platform record of the runtime that the game runs in; the first one that fits decides. */
export function chooseRecord(): Platform {
  const Record = tests.find(([, runs]) => runs(host))?.[0] ?? PlatformConfig_web;
  if (host.runtime === 'native') {
    console.log(host.os);
    console.log(`${host.os} platform init......`);
  }
  return new Record();
}

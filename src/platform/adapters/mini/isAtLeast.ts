import { mpsdk } from '../../sdk/current';
import type { MiniGameRuntime } from './Runtime';

/** Says whether the runtime has at least this version: older ones lack some of what the game asks for. */
export function isAtLeast(runtime: MiniGameRuntime, version: string): boolean {
  const { SDKVersion = '0' } = runtime.getSystemInfoSync?.() ?? {};
  return mpsdk.utils.compareVersion(SDKVersion, version) >= 0;
}

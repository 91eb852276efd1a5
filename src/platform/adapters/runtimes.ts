import { host, type MiniGameRuntime } from '../host';
import { vq_adapter } from '../vq_adapter';
import type { vq_platform_interface } from './vq_platform_interface';
import { vq_platform_web } from './vq_platform_web';

export type RuntimeName = 'tt' | 'qq' | 'huawei' | 'wx' | 'android' | 'ios' | 'web';

type Adapter = new () => vq_platform_interface;

/** The adapters' modules, loaded when they are needed: a browser never fetches the other adapters. */
const files: Record<RuntimeName, () => Promise<Adapter>> = {
  tt: async () => (await import('./mini/tt/vq_platform_tt')).vq_platform_tt,
  qq: async () => (await import('./mini/qq/vq_platform_qq')).vq_platform_qq,
  huawei: async () => (await import('./mini/huawei/vq_platform_huawei')).vq_platform_huawei,
  wx: async () => (await import('./mini/wx/vq_platform_wx')).vq_platform_wx,
  android: async () => (await import('./native/vq_platform_android')).vq_platform_android,
  ios: async () => (await import('./native/vq_platform_ios')).vq_platform_ios,
  web: async () => vq_platform_web,
};

/** The adapters that have been loaded. */
export const adapters: Partial<Record<RuntimeName, Adapter>> = { web: vq_platform_web };

export const runs = (runtime: MiniGameRuntime | undefined) => !!runtime?.getSystemInfo;

/** Returns the runtime that the game runs in. Several checks can be true at once, so their order counts. */
export function findRuntime(): RuntimeName {
  if (runs(host.tt)) return 'tt';
  if (runs(host.qq)) return 'qq';
  if (runs(host.qg)) return 'huawei';
  if (runs(host.wx)) return 'wx';
  if (vq_adapter.inst.onNativeAndroid()) return 'android';
  if (vq_adapter.inst.onNativeIOS()) return 'ios';
  return 'web';
}

/** Loads a runtime's adapter. Call this before the platform layer starts, which needs the adapter. */
export async function loadAdapter(name: RuntimeName = findRuntime()): Promise<void> {
  adapters[name] = await files[name]();
}

import { type AssetKind, type AssetKinds, assets, type Bundle } from '#engine';
import { platform } from '#src/platform/records/current';
import { upper } from '#src/upper/index';
import { AssetLoader } from './AssetLoader';
import { getPanelBundleNameByPath, type SplitPath, splitAtBundle } from './resourcePath';

/** Returns a bundle, which is loaded first if it isn't yet; rejects when that fails. */
export function needBundle(name: string): Promise<Bundle> {
  const loaded = assets.bundle(name);
  if (loaded) return Promise.resolve(loaded);
  const type = upper.packages.getBundleType(name);
  return type === null
    ? Promise.reject(new Error(`no bundle is registered as ${name}`))
    : AssetLoader.loadBundle(name, type);
}

async function loadOrNull<K extends AssetKind>(
  { bundle, panel }: SplitPath,
  kind: K,
  lost?: (error: unknown) => void,
): Promise<AssetKinds[K] | null> {
  if (platform.debug && !assets.bundle(bundle)) console.warn('bundle loaded on demand:', bundle);
  try {
    return await (await needBundle(bundle)).load(panel, kind);
  } catch (error) {
    lost?.(error);
    return null;
  }
}

/**
 * Loads an asset by its resource path, which may have a cache prefix; null when that fails, and `lost` gets the reason.
 */
export function loadBundleConfig<K extends AssetKind>(
  path: string,
  kind: K,
  lost?: (error: unknown) => void,
): Promise<AssetKinds[K] | null> {
  return loadOrNull(getPanelBundleNameByPath(path), kind, lost);
}

/** Like `loadBundleConfig`, for paths without a cache prefix. */
export function preLoadBundleConfig<K extends AssetKind>(path: string, kind: K): Promise<AssetKinds[K] | null> {
  return loadOrNull(splitAtBundle(path), kind);
}

import { assets, director } from '#engine';
import { upper } from '#src/upper/index';
import { Preload } from '../loading/Preload';
import { getPanelBundleNameByPath } from '../loading/resourcePath';
import { BundleConfigs, GAMEBUNDLE } from './BundleConfigs';

const KEPT: readonly string[] = [
  BundleConfigs.ResComm,
  BundleConfigs.ResPreLoad,
  BundleConfigs.ResLaterLoad,
  BundleConfigs.resFirstLoad,
  BundleConfigs.mainbundleHalvex,
];

const bundleOf = (path: string): string => getPanelBundleNameByPath(path).bundle;

/**
 * Frees the bundle of a closed panel when no other panel needs it. `panelPaths` answers the panels that the router
 * knows, asked again right before the bundle goes, since one of them may have opened meanwhile.
 */
export function releaseBundleOf(path: string, panelPaths: () => Iterable<string>): void {
  const bundle = bundleOf(path);
  const isInUse = (name: string): boolean =>
    [...panelPaths(), ...upper.navigation.panelViewsCache].some((other) => bundleOf(other) === name);
  if (upper.platform.keepsBundles() || KEPT.includes(bundle) || isInUse(bundle)) return;
  if (!assets.bundle(bundle)) return;
  upper.packages.unAddSub(bundle);
  if (GAMEBUNDLE.includes(bundle)) {
    Preload.instance.clearCach();
    for (const shared of [BundleConfigs.resGameView, BundleConfigs.ResLaterLoad]) {
      if (shared === bundle || isInUse(shared) || !assets.bundle(shared)) continue;
      upper.packages.unAddSub(shared);
      console.debug('releseBundle', shared);
      assets.bundle(shared)?.releaseAll();
    }
  }
  director.nextFrame(() => {
    if (isInUse(bundle)) return;
    console.debug('releseBundle', bundle);
    assets.releaseBundle(bundle);
  });
}

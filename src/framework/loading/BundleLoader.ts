import type { AssetKind, AssetKinds, Bundle, Prefab } from '#engine';

/** What lies in a bundle that is loaded already; rejects when it can't be had. */
export const BundleLoader = {
  load: <K extends AssetKind>(bundle: Bundle, path: string, kind: K): Promise<AssetKinds[K]> => bundle.load(path, kind),

  async loadDir<K extends AssetKind>(bundle: Bundle, path: string, kind: K): Promise<AssetKinds[K][]> {
    return [...(await bundle.loadFolder(path, kind)).values()];
  },

  /** A scene is the tree that it begins with. */
  loadScene: (bundle: Bundle, name: string): Promise<Prefab> => bundle.load(name, 'prefab'),
};

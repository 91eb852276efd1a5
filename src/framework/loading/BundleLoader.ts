import type { AssetKind, AssetKinds, Bundle, Prefab } from '#engine';

/** Loads assets of a bundle that is already loaded; rejects when that fails. */
export const BundleLoader = {
  load: <K extends AssetKind>(bundle: Bundle, path: string, kind: K): Promise<AssetKinds[K]> => bundle.load(path, kind),

  async loadDir<K extends AssetKind>(bundle: Bundle, path: string, kind: K): Promise<AssetKinds[K][]> {
    return [...(await bundle.loadFolder(path, kind)).values()];
  },

  /** A scene is loaded as the prefab of its tree. */
  loadScene: (bundle: Bundle, name: string): Promise<Prefab> => bundle.load(name, 'prefab'),
};

import { type AssetKind, assets, type BundleSource, type NodeSpec, Prefab } from '#engine';
import { BundleType } from '#src/framework/panels/BundleConfigs';
import { answer } from './answer';

/** Assets of a test by "<bundle>/<path>"; a node's declaration stands for its prefab. */
export function serveBundles(prefabs: Record<string, NodeSpec>): { loads: string[] } {
  const loads: string[] = [];
  assets.setSource(async (name) => {
    loads.push(name);
    const inner = (path: string): string => `${name}/${path}`;
    if (!Object.keys(prefabs).some((path) => path.startsWith(inner('')))) throw new Error(`no bundle ${name}`);
    return {
      list: (folder: string) =>
        Object.keys(prefabs)
          .filter((path) => path.startsWith(inner(folder)))
          .map((path) => path.slice(name.length + 1)),
      load: async (path: string, kind: AssetKind) => {
        const spec = prefabs[inner(path)];
        if (!spec || kind !== 'prefab') throw new Error(`no ${kind} ${path} in ${name}`);
        return new Prefab(spec);
      },
    } satisfies BundleSource;
  });
  answer({ packages: { getBundleType: () => BundleType.none } });
  return { loads };
}

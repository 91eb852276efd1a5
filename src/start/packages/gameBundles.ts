import {
  type AssetKind,
  type BundleOpener,
  type BundleSource,
  type NodeSpec,
  type Picture,
  type PictureIndex,
  type PictureManifest,
  Prefab,
  services,
} from '#engine';

// The prefab modules of the build by their files, as `import.meta.glob` gives them.
export type PrefabModules = Readonly<Record<string, () => Promise<unknown>>>;

/** Size of the stand-in for a picture that nobody has drawn yet. */
const UNDRAWN = { width: 100, height: 100 };

/** Where the game's bundles come from. One that has no assets yet opens as an empty one. */
export function gameBundles(modules: PrefabModules, pictures: PictureIndex): BundleOpener {
  const prefabs = new Map<string, () => Promise<unknown>>();
  for (const [file, load] of Object.entries(modules)) prefabs.set(file.replace(/^.*?assets\/|\.ts$/g, ''), load);

  return async (bundle) => {
    const drawn = await fetchManifest(bundle, pictures);
    const inside = (path: string): string => `${bundle}/${path.replace(/^\/+/, '')}`;
    const load = async (path: string, kind: AssetKind): Promise<unknown> => {
      if (kind === 'picture') return toPicture(inside(path), drawn[path.replace(/^\/+/, '')]);
      const module = kind === 'prefab' && prefabs.get(inside(path));
      if (!module) throw new Error(`no ${kind} ${inside(path)}`);
      return new Prefab(((await module()) as { default: NodeSpec }).default);
    };
    const list = (folder: string, kind: AssetKind): string[] => {
      const all =
        kind === 'picture'
          ? Object.keys(drawn)
          : [...prefabs.keys()]
              .filter((path) => path.startsWith(inside('')))
              .map((path) => path.slice(bundle.length + 1));
      return all.filter((path) => path.startsWith(folder.replace(/^\/+/, '')));
    };
    return { list, load, free() {} } satisfies BundleSource;
  };
}

async function fetchManifest(bundle: string, { base, bundles }: PictureIndex): Promise<PictureManifest['pictures']> {
  const address = Object.hasOwn(bundles, bundle) && bundles[bundle];
  if (!address) return {};
  const data = await services.fetchData(base + address);
  return (JSON.parse(new TextDecoder().decode(data)) as PictureManifest).pictures;
}

function toPicture(path: string, region: PictureManifest['pictures'][string] | undefined): Picture {
  const { width, height } = region ?? UNDRAWN;
  if (!region?.slices) return { path, width, height };
  const [left, top, right, bottom] = region.slices;
  return { path, width, height, border: { left, top, right, bottom } };
}

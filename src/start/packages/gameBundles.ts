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
import { inTime } from '#src/framework/loading/inTime';
import { makeSkeleton } from './skeletons';

// The prefab modules of the build by their files, as `import.meta.glob` gives them.
export type PrefabModules = Readonly<Record<string, () => Promise<unknown>>>;

/** Makes the prefab at a path that has no file of its own; null when there is none. */
export type MakePrefab = (path: string) => Promise<NodeSpec | null>;

type Drawn = PictureManifest['pictures'];

/** Size of the stand-in for a picture that nobody has drawn yet. */
const UNDRAWN = { width: 100, height: 100 };

/** Opens the game's bundles. One that has no assets yet opens as an empty one. */
export function gameBundles(
  modules: PrefabModules,
  pictures: PictureIndex,
  make: MakePrefab = () => Promise.resolve(null),
): BundleOpener & { add(modules: PrefabModules): void } {
  const prefabs = new Map<string, () => Promise<unknown>>();
  const add = (more: PrefabModules): void => {
    for (const [file, load] of Object.entries(more)) prefabs.set(file.replace(/^.*?assets\/|\.ts$/g, ''), load);
  };
  add(modules);

  const open: BundleOpener = async (bundle) => {
    const drawn = await fetchManifest(bundle, pictures);
    const inside = (path: string): string => `${bundle}/${path}`;
    const find = (path: string): Picture | null =>
      Object.hasOwn(drawn, path) ? toPicture(inside(path), drawn[path]!) : null;
    const paths: Record<AssetKind, () => string[]> = {
      picture: () => Object.keys(drawn),
      prefab: () =>
        [...prefabs.keys()].filter((path) => path.startsWith(inside(''))).map((path) => path.slice(bundle.length + 1)),
      skeleton: () =>
        [...new Set(Object.keys(drawn).map((path) => path.split('#')[0]!))].filter((p) => p.endsWith('_ske')),
      data: () => [],
    };

    const load = async (path: string, kind: AssetKind): Promise<unknown> => {
      if (kind === 'picture') return find(path) ?? { path: inside(path), ...UNDRAWN };
      if (kind === 'skeleton' && path.endsWith('_ske')) {
        return makeSkeleton(bundle, path, find, (a, b) => isSameRegion(drawn[a]!, drawn[b]!));
      }
      if (kind !== 'prefab') throw new Error(`no ${kind} ${inside(path)}`);
      const module = prefabs.get(inside(path));
      const spec = module
        ? ((await inTime(module(), path)) as { default: NodeSpec }).default
        : await make(inside(path));
      if (!spec) throw new Error(`no prefab ${inside(path)}`);
      return new Prefab(spec);
    };
    return {
      list: (folder, kind) => paths[kind]().filter((path) => path.startsWith(plain(folder))),
      load: (path, kind) => load(plain(path), kind),
    } satisfies BundleSource;
  };
  return Object.assign(open, { hasPrefab: (path: string) => prefabs.has(path), add });
}

/** Removes the slashes at the beginning: the game writes some paths with two slashes behind the bundle. */
const plain = (path: string): string => path.replace(/^\/+/, '');

async function fetchManifest(bundle: string, { base, bundles }: PictureIndex): Promise<Drawn> {
  const address = Object.hasOwn(bundles, bundle) && bundles[bundle];
  if (!address) return {};
  const data = await services.fetchData(base + address);
  const manifest = JSON.parse(new TextDecoder().decode(data)) as PictureManifest;
  services.pictures.know(bundle, manifest);
  return manifest.pictures;
}

function toPicture(path: string, { width, height, slices }: Drawn[string]): Picture {
  if (!slices) return { path, width, height };
  const [left, top, right, bottom] = slices;
  return { path, width, height, border: { left, top, right, bottom } };
}

const isSameRegion = (a: Drawn[string], b: Drawn[string]): boolean => a.page === b.page && a.x === b.x && a.y === b.y;

import type { Picture } from '../widgets/Picture';
import type { Prefab } from './Prefab';

/** What can be loaded, by kind. Other kinds join by declaration merging. */
export interface AssetKinds {
  prefab: Prefab;
  picture: Picture;
  /** A table or any other plain data; the caller checks it. */
  data: unknown;
}

export type AssetKind = keyof AssetKinds;

/** Where the assets of one bundle come from: the project's modules, the picture pages, or a test's own record. */
export interface BundleSource {
  /** Inner paths of one kind that start with `folder`. */
  list(folder: string, kind: AssetKind): string[];
  /** Rejects when there is no such asset. */
  load(path: string, kind: AssetKind): Promise<unknown>;
}

/** Opens a bundle by its name; `address` is what `loadBundle` was called with. */
export interface BundleOpener {
  (name: string, address: string): Promise<BundleSource>;
  /** Whether there is such a prefab, by its path with the bundle; known before any bundle is loaded. */
  hasPrefab?(path: string): boolean;
}

interface Entry {
  asset: Promise<unknown>;
  value: unknown;
  holders: number;
}

/** The assets of one bundle. Loading is always asynchronous, and each asset is loaded only once. */
export class Bundle {
  private _entries = new Map<string, Entry>();

  constructor(
    readonly name: string,
    private readonly _source: BundleSource,
  ) {}

  load<K extends AssetKind>(path: string, kind: K): Promise<AssetKinds[K]> {
    const key = `${kind}:${path}`;
    let entry = this._entries.get(key);
    if (!entry) {
      const asset = (async () => this._source.load(path, kind))();
      const fresh: Entry = { asset, value: undefined, holders: 0 };
      fresh.asset.then(
        (value) => {
          fresh.value = value;
        },
        // A failed asset may be asked for again.
        () => this._entries.get(key) === fresh && this._entries.delete(key),
      );
      this._entries.set(key, fresh);
      entry = fresh;
    }
    return entry.asset as Promise<AssetKinds[K]>;
  }

  /** Returns the asset if it has loaded already, else null. */
  get<K extends AssetKind>(path: string, kind: K): AssetKinds[K] | null {
    return (this._entries.get(`${kind}:${path}`)?.value as AssetKinds[K] | undefined) ?? null;
  }

  /** Loads all assets of a kind below a folder; returns them by their paths. */
  async loadFolder<K extends AssetKind>(folder: string, kind: K): Promise<Map<string, AssetKinds[K]>> {
    const paths = this._source.list(folder, kind);
    const assets = await Promise.all(paths.map((path) => this.load(path, kind)));
    return new Map(paths.map((path, i) => [path, assets[i]!]));
  }

  /** Keeps an asset through `releaseAll` until `letGo` has been called as often as `hold`. */
  hold(path: string, kind: AssetKind): void {
    const entry = this._entries.get(`${kind}:${path}`);
    if (entry) entry.holders++;
  }

  letGo(path: string, kind: AssetKind): void {
    const entry = this._entries.get(`${kind}:${path}`);
    if (entry && entry.holders > 0) entry.holders--;
  }

  /**
   * Forgets all assets that nobody holds; they can be loaded again. Code that already has an asset can go on using it,
   * and a picture's pixels stay as long as it is on the screen.
   */
  releaseAll(): void {
    for (const [key, entry] of this._entries) if (entry.holders === 0) this._entries.delete(key);
  }
}

/** The game's bundles, by name. */
export class Assets {
  private _opening = new Map<string, Promise<Bundle>>();
  private _bundles = new Map<string, Bundle>();
  private _open: BundleOpener = (name) => Promise.reject(new Error(`no bundle ${name}`));

  /** Sets where bundles come from, and forgets all that were loaded. */
  setSource(open: BundleOpener): void {
    this._open = open;
    this._opening.clear();
    this._bundles.clear();
  }

  /** Whether this prefab exists, also in a bundle that isn't loaded. */
  hasPrefab(path: string): boolean {
    return this._open.hasPrefab?.(path) ?? false;
  }

  /** The bundle when it is loaded, else null. */
  bundle(name: string): Bundle | null {
    return this._bundles.get(name) ?? null;
  }

  /**
   * Loads a bundle's index, once for parallel requests. Rejects when that fails; a later call tries again. The last
   * part of an address is the bundle's name.
   */
  loadBundle(address: string): Promise<Bundle> {
    const name = address.slice(address.lastIndexOf('/') + 1);
    const known = this._opening.get(name);
    if (known) return known;
    const open = async (): Promise<Bundle> => {
      const bundle = new Bundle(name, await this._open(name, address));
      if (this._opening.get(name) === opening) this._bundles.set(name, bundle);
      return bundle;
    };
    const opening = open();
    this._opening.set(name, opening);
    opening.catch(() => this._opening.get(name) === opening && this._opening.delete(name));
    return opening;
  }

  /** Forgets the bundle; loading it again works. */
  releaseBundle(name: string): void {
    this._bundles.delete(name);
    this._opening.delete(name);
  }
}

export const assets = new Assets();

import { type ImageSource, Rectangle, Texture } from 'pixi.js';
import {
  PictureCatalogue,
  type PictureIndex,
  type PictureManifest,
  type PictureRegion,
  splitPicturePath,
} from '../assets/pictureManifest';
import { reportError, warnOnce } from '../core/errors';
import type { Size } from '../core/math';
import { type PictureStore, services, wait } from '../core/services';
import type { Border } from '../widgets/Picture';
import { PageSource } from './PageSource';
import { Shelf, type Shelved } from './Shelf';

const isAddress = (path: string): boolean => /^(https?:|data:|blob:|\/)|\.png$/.test(path);

/** Milliseconds after which a failed download of the game's own pictures is tried again. */
const RETRY_MS = 1000;

/**
 * Tries until the file has loaded or is no longer wanted: a short loss of the network mustn't leave holes in the
 * screen.
 */
async function fetchPatiently(url: string, isWanted = () => true): Promise<ArrayBuffer> {
  for (;;) {
    try {
      return await services.fetchData(url);
    } catch (error) {
      if (!isWanted()) throw error;
      warnOnce(`${url} is still missing: ${error}`);
    }
    await wait(RETRY_MS);
  }
}

/** One image file on the graphics card: a page with many pictures, or a remote picture. */
class Page implements Shelved {
  source: ImageSource | null = null;
  readonly ready: Promise<void>;
  private _gone = false;

  /** Files of the game (`_isOurs`) are requested until they load, files on other people's servers only once. */
  constructor(
    readonly url: string,
    scale: number,
    private readonly _isOurs: boolean,
    private readonly _upload: (source: ImageSource) => void,
  ) {
    this.ready = this._load(scale);
    this.ready.catch(() => {});
  }

  get pixels(): number {
    return this.source ? this.source.pixelWidth * this.source.pixelHeight : 0;
  }

  destroy(): void {
    this._gone = true;
    this.source?.destroy();
    this.source = null;
  }

  private async _load(scale: number): Promise<void> {
    const data = await (this._isOurs ? fetchPatiently(this.url, () => !this._gone) : services.fetchData(this.url));
    const resource = await createImageBitmap(new Blob([data]), { premultiplyAlpha: 'premultiply' });
    if (this._gone) {
      resource.close();
      return;
    }
    this.source = new PageSource(resource, scale);
    this._upload(this.source);
  }
}

/** Where the pixels of a picture are; without a region it is the whole page. */
interface Spot {
  url: string;
  scale: number;
  region: PictureRegion | null;
}

/** A picture as a painter holds it. `texture` is null until its page is there, and `missing` tells that none will come. */
export class HeldPicture {
  texture: Texture | null = null;
  border: Border | null = null;
  missing = false;
  /** @internal */ open = true;
  /** @internal */ page: Page | null = null;

  constructor(private readonly _letGo: (held: HeldPicture) => void) {}

  /** @internal Called once the page has loaded or failed to. */
  show({ region, scale }: Spot): void {
    const source = this.page?.source;
    if (source) this.texture = region ? regionTexture(source, region, scale) : new Texture({ source });
    else this.missing = true;
    this.border = region?.slices ? toBorder(region.slices) : null;
  }

  letGo(): void {
    if (!this.open) return;
    this.open = false;
    this.texture?.destroy();
    this.texture = null;
    this._letGo(this);
  }
}

/** The pictures of all bundles. Pages load when the first of their pictures is shown, and are freed with the last. */
export class Pictures implements PictureStore {
  readonly catalogue = new PictureCatalogue();

  // Keeps up to four unused pages of 2048 × 2048 pixels: going back to the last screen finds its pictures still there.
  private _pages = new Shelf<Page>(16_800_000);
  private _manifests = new Map<string, Promise<PictureManifest | null>>();

  /** `upload` sends a page to the graphics card before it is first shown. */
  constructor(
    private readonly _index: PictureIndex,
    private readonly _upload: (source: ImageSource) => void = () => {},
  ) {
    for (const [bundle, manifest] of Object.entries(_index.first ?? {})) {
      this.catalogue.add(bundle, manifest);
      // Loaded at once and never freed, as these pictures are seen everywhere.
      for (const page of manifest.pages) this._page(_index.base + page, manifest.scale);
    }
  }

  know(bundle: string, list: PictureManifest): void {
    this.catalogue.add(bundle, list);
    this._manifests.set(bundle, Promise.resolve(list));
  }

  /** The list of a bundle's pictures; null when it has none. */
  manifest(bundle: string): Promise<PictureManifest | null> {
    const known = this._manifests.get(bundle);
    if (known) return known;
    const loading = this._loadManifest(bundle);
    this._manifests.set(bundle, loading);
    loading.catch(() => this._manifests.delete(bundle));
    return loading;
  }

  /**
   * Holds a picture until `letGo`. If it isn't loaded yet, `changed` runs when it is there or known to be missing, but
   * never after `letGo`.
   */
  hold(path: string, changed: () => void): HeldPicture {
    const held = new HeldPicture(({ page }) => page && this._pages.letGo(page.url));
    const spot = this._find(path);
    if (spot && this._take(held, spot).source) held.show(spot);
    else this._bring(held, path).then(() => held.open && changed());
    return held;
  }

  async bring(paths: Iterable<string>): Promise<void> {
    const waitFor = (path: string): Promise<void> =>
      new Promise((ready) => {
        const end = (): void => {
          held.letGo();
          ready();
        };
        const held = this.hold(path, end);
        if (held.texture) end();
      });
    await Promise.all([...paths].map(waitFor));
  }

  async load(url: string): Promise<Size> {
    const page = this._page(url, 1, false);
    try {
      await page.ready;
      if (!page.source) throw new Error(`${url} was freed on its way`);
      return { width: page.source.pixelWidth, height: page.source.pixelHeight };
    } finally {
      this._pages.letGo(url);
    }
  }

  freeUnused(): void {
    this._pages.clear();
  }

  /** Returns where a picture lies; null if it isn't in the lists that have been loaded. */
  private _find(path: string): Spot | null {
    if (isAddress(path)) return { url: path, scale: 1, region: null };
    const found = this.catalogue.find(path);
    return found ? { url: this._index.base + found.page, scale: found.scale, region: found.region } : null;
  }

  private _take(held: HeldPicture, { url, scale, region }: Spot): Page {
    held.page ??= this._page(url, scale, region !== null);
    return held.page;
  }

  /** Waits for the list of the picture's bundle, if need be, and for its page. */
  private async _bring(held: HeldPicture, path: string): Promise<void> {
    const [bundle] = splitPicturePath(path);
    if (!this._find(path)) await this.manifest(bundle).catch((error) => reportError(error, `pictures of ${bundle}`));
    const spot = this._find(path);
    if (!spot) held.missing = true;
    if (!spot || !held.open) return;
    await this._take(held, spot).ready.catch((error) =>
      warnOnce(`The picture page ${spot.url} can't be loaded: ${error}`),
    );
    if (held.open) held.show(spot);
  }

  private _page(url: string, scale: number, isOurs = true): Page {
    return this._pages.hold(url, () => new Page(url, scale, isOurs, this._upload));
  }

  private async _loadManifest(bundle: string): Promise<PictureManifest | null> {
    const address = Object.hasOwn(this._index.bundles, bundle) ? this._index.bundles[bundle] : null;
    if (!address) return null;
    const data = await fetchPatiently(this._index.base + address);
    const manifest = JSON.parse(new TextDecoder().decode(data)) as PictureManifest;
    this.catalogue.add(bundle, manifest);
    return manifest;
  }
}

const toBorder = ([left, top, right, bottom]: [number, number, number, number]): Border => ({
  left,
  top,
  right,
  bottom,
});

function regionTexture(source: ImageSource, region: PictureRegion, scale: number): Texture {
  const { x, y, w, h, width, height, left, top } = region;
  return new Texture({
    source,
    frame: new Rectangle(x / scale, y / scale, w / scale, h / scale),
    orig: new Rectangle(0, 0, width, height),
    trim: new Rectangle(left, top, w / scale, h / scale),
  });
}

/**
 * What the picture tool writes for each bundle: a few large pages, and where on them each picture lies. A picture's
 * path is `<bundle>/<path>`. A spirit also exists in layers that share one box, so sprites of the same size at the same
 * place fit together: `<path>#body`, `#face`, `#blink` (the face with its eyes closed), `#feet` and `#shadow`.
 */
export interface PictureManifest {
  /** Pixels on a page for each design unit. */
  scale: number;
  /** Addresses of the pages, relative to the folder of the pictures. Load a page when the first of its pictures is wanted. */
  pages: string[];
  /** The bundle's pictures, by their paths inside it, without a leading slash. */
  pictures: Record<string, PictureRegion>;
}

export interface PictureRegion {
  /** Index in `pages`. */
  page: number;
  /** The region on its page, in pixels; transparent edges are cut off. */
  x: number;
  y: number;
  w: number;
  h: number;
  /** The picture's size in design units, transparent edges included. */
  width: number;
  height: number;
  /** Where the region lies in the picture, in design units from its upper left corner. */
  left: number;
  top: number;
  /** Widths of the four borders in design units, for pictures that are stretched in nine parts. */
  slices?: [left: number, top: number, right: number, bottom: number];
}

/** The list of all bundles with pictures: `import { pictures } from 'virtual:pictures'`, or `index.json` beside the pages. */
export interface PictureIndex {
  /** The folder of the pictures, ending in "/"; pages, manifests and single PNG files (`<path>.png`) lie below it. */
  base: string;
  /** Bundle name to the address of its manifest, relative to `base`. */
  bundles: Record<string, string>;
  /** The parts of the manifests that the first screens need, so that their pictures load without delay. */
  first?: Record<string, PictureManifest>;
}

/** Knows every picture of the manifests that have been added. */
export class PictureCatalogue {
  private readonly manifests = new Map<string, PictureManifest>();

  add(bundle: string, manifest: PictureManifest): void {
    this.manifests.set(bundle, manifest);
  }

  find(path: string): { region: PictureRegion; page: string; scale: number } | undefined {
    const [bundle, inner] = splitPicturePath(path);
    const manifest = this.manifests.get(bundle);
    if (!manifest || !Object.hasOwn(manifest.pictures, inner)) return undefined;
    const region = manifest.pictures[inner]!;
    return { region, page: manifest.pages[region.page]!, scale: manifest.scale };
  }
}

/** Splits a path into the bundle and the path inside it; some paths of the game have two slashes between them. */
export function splitPicturePath(path: string): [bundle: string, inner: string] {
  const slash = path.indexOf('/');
  return slash < 0 ? [path, ''] : [path.slice(0, slash), path.slice(slash).replace(/^\/+/, '')];
}

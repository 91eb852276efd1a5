import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { places as allPlaces, type Place } from '#assets/pictures/places';
import { type PictureIndex, type PictureManifest, splitPicturePath } from '#src/engine/assets/pictureManifest';
import { withLock } from '#tools/lock';
import { collectSheets, type DrawnSheet, drawSheet, SCALE, type Sheet } from '#tools/pictures/sheets';
import { boxOf } from '#tools/pictures/svg';

/** The index itself lists this sheet's pictures, so the game can show them before any manifest has come. */
const FIRST_SHEET = 'start';
/** Lists what was drawn last, so that the next build draws only what has changed. */
export const SHEETS_FILE = 'sheets.json';
/** Sheets that are drawn at the same time. */
const AT_ONCE = 8;
/** Milliseconds between two lines that tell how far the drawing is. */
const PATIENCE = 5000;

type Manifests = Record<string, PictureManifest>;

export interface BuildOptions {
  /** The folder that the pictures go to. What hasn't changed there is kept, what nobody wants any more is deleted. */
  out: string;
  places?: Iterable<Place>;
  log?: (line: string) => void;
}

/** Draws every sheet whose recipes have changed. */
export function buildPictures(options: BuildOptions): Promise<PictureIndex> {
  return withLock(`${options.out}.lock`, () => buildChanged(options));
}

async function buildChanged({ out, places = allPlaces(), log = () => {} }: BuildOptions): Promise<PictureIndex> {
  mkdirSync(out, { recursive: true });
  const write = (name: string, value: object): void => writeFileSync(join(out, name), JSON.stringify(value));
  const sheets = await drawSheets(out, places, log);
  write(SHEETS_FILE, sheets);

  const index: PictureIndex = {
    base: 'pictures/',
    bundles: {},
    first: manifestsOf(FIRST_SHEET in sheets ? [sheets[FIRST_SHEET]] : []),
  };
  for (const [bundle, manifest] of Object.entries(manifestsOf(Object.values(sheets)))) {
    const hash = createHash('sha256').update(JSON.stringify(manifest)).digest('hex').slice(0, 10);
    index.bundles[bundle] = `${bundle}-${hash}.json`;
    write(index.bundles[bundle], manifest);
  }
  write('index.json', index);

  const wanted = new Set([SHEETS_FILE, 'index.json', ...Object.values(index.bundles)]);
  for (const { pages } of Object.values(sheets)) for (const page of pages) wanted.add(page);
  removeOthers(out, wanted);
  return index;
}

async function drawSheets(
  out: string,
  places: Iterable<Place>,
  log: (line: string) => void,
): Promise<Record<string, DrawnSheet>> {
  const old = readSheets(join(out, SHEETS_FILE));
  const sheets = collectSheets(places);
  const changed = sheets.filter(({ name, hash }) => old[name]?.hash !== hash);
  const drawn = { ...old };
  const count = (list: readonly Sheet[]): number => list.reduce((sum, { drawings }) => sum + drawings.length, 0);
  const start = Date.now();
  let told = start;
  for (let i = 0; i < changed.length; i += AT_ONCE) {
    const batch = changed.slice(i, i + AT_ONCE);
    const done = await Promise.all(batch.map((sheet) => drawSheet(sheet, out)));
    batch.forEach(({ name }, k) => {
      drawn[name] = done[k]!;
    });
    if (Date.now() - told < PATIENCE) continue;
    told = Date.now();
    log(`${count(changed.slice(0, i + AT_ONCE))} of ${count(changed)} drawn`);
  }
  if (changed.length > 0) log(`${count(changed)} drawn in ${Math.round((Date.now() - start) / 1000)} s`);
  return Object.fromEntries(sheets.map(({ name }) => [name, drawn[name]!]));
}

/** None if the list is missing or damaged, as when the disk was full: then everything is drawn anew. */
function readSheets(file: string): Record<string, DrawnSheet> {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return {};
  }
}

/** Every bundle with its pictures of these sheets, and the pages on which they lie. */
function manifestsOf(sheets: DrawnSheet[]): Manifests {
  const manifests: Manifests = {};
  for (const { pages, regions } of sheets)
    for (const [path, region] of Object.entries(regions)) {
      const [bundle, inner] = splitPicturePath(path);
      const manifest = (manifests[bundle] ??= { scale: SCALE, pages: [], pictures: {} });
      let page = manifest.pages.indexOf(pages[region.page]!);
      if (page < 0) page = manifest.pages.push(pages[region.page]!) - 1;
      manifest.pictures[inner] = { ...region, page };
    }
  return manifests;
}

function removeOthers(out: string, wanted: ReadonlySet<string>): void {
  for (const entry of readdirSync(out, { recursive: true, withFileTypes: true })) {
    const file = join(entry.parentPath, entry.name);
    if (entry.isFile() && !wanted.has(relative(out, file).replaceAll(sep, '/'))) rmSync(file);
  }
}

/** Width and height of every picture in design units. Nothing is drawn for it. */
export function pictureSizes(): Map<string, { width: number; height: number }> {
  const sizes = new Map<string, { width: number; height: number }>();
  for (const { path, recipe, part, width } of allPlaces()) {
    const box = boxOf(recipe, part);
    if (!sizes.has(path)) sizes.set(path, { width, height: (width * box.height) / box.width });
  }
  return sizes;
}

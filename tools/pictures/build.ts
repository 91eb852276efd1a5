import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { places as allPlaces, type Place, REMOTE_BUNDLE } from '#assets/pictures/places';
import { type PictureIndex, type PictureManifest, splitPicturePath } from '#src/engine/assets/pictureManifest';
import { withLock } from '#tools/lock';
import { type Box, copyBox, type Image, visibleBox } from '#tools/pictures/image';
import { pack } from '#tools/pictures/pack';
import { toPng } from '#tools/pictures/png';
import { boxOf, toSvg } from '#tools/pictures/svg';

/** Pixels per design unit: sharp on dense screens. */
const SCALE = 2;
/** Count up when the drawing or packing changes, so that nothing old is kept. */
const TOOL_VERSION = 4;

/** Several paths may show the same drawing; it is drawn and packed once. */
interface Drawing {
  svg: string;
  /** Pixels. */
  width: number;
  places: Place[];
}

interface Bundle {
  name: string;
  drawings: Drawing[];
  hash: string;
}

export interface BuildOptions {
  /** The folder that the pictures go to. What hasn't changed there is kept. */
  out: string;
  places?: Iterable<Place>;
  log?: (line: string) => void;
}

/** Draws every bundle whose recipes have changed. */
export function buildPictures(options: BuildOptions): Promise<PictureIndex> {
  return withLock(`${options.out}.lock`, () => buildChanged(options));
}

async function buildChanged({ out, places = allPlaces(), log = () => {} }: BuildOptions): Promise<PictureIndex> {
  mkdirSync(out, { recursive: true });
  const indexFile = join(out, 'index.json');
  const old: PictureIndex = existsSync(indexFile)
    ? JSON.parse(readFileSync(indexFile, 'utf8'))
    : { base: 'pictures/', bundles: {} };
  const index: PictureIndex = { base: 'pictures/', bundles: {} };
  for (const bundle of collectBundles(places)) {
    const address = `${bundle.name}-${bundle.hash}.json`;
    index.bundles[bundle.name] = address;
    if (existsSync(join(out, address))) continue;
    removeBundle(out, old.bundles[bundle.name]);
    const start = Date.now();
    const manifest = await (bundle.name === REMOTE_BUNDLE ? drawSingles(bundle, out) : drawPages(bundle, out));
    // the manifest comes last: it says that everything it names is there
    await writeFile(join(out, address), JSON.stringify(manifest));
    log(`${bundle.name}: ${Object.keys(manifest.pictures).length} pictures drawn in ${Date.now() - start} ms`);
  }
  for (const name of Object.keys(old.bundles)) if (!index.bundles[name]) removeBundle(out, old.bundles[name]);
  await writeFile(indexFile, JSON.stringify(index));
  return index;
}

function removeBundle(out: string, address: string | undefined): void {
  const file = address && join(out, address);
  if (!file || !existsSync(file)) return;
  const { pages } = JSON.parse(readFileSync(file, 'utf8')) as PictureManifest;
  for (const page of [address, ...pages]) rmSync(join(out, page), { force: true });
}

function collectBundles(places: Iterable<Place>): Bundle[] {
  const bundles = new Map<string, Map<string, Drawing>>();
  const taken = new Set<string>();
  for (const place of places) {
    // some items are listed in two groups
    if (taken.has(place.path)) continue;
    taken.add(place.path);
    const [name] = splitPicturePath(place.path);
    const svg = toSvg(place.recipe, place.part);
    const width = place.width * SCALE;
    const drawings = bundles.get(name) ?? new Map<string, Drawing>();
    bundles.set(name, drawings);
    const key = `${width} ${svg}`;
    const drawing = drawings.get(key);
    if (drawing) drawing.places.push(place);
    else drawings.set(key, { svg, width, places: [place] });
  }
  return [...bundles].map(([name, drawings]) => ({ name, drawings: [...drawings.values()], hash: hashOf(drawings) }));
}

function hashOf(drawings: Map<string, Drawing>): string {
  const hash = createHash('sha256').update(`${TOOL_VERSION} ${SCALE}`);
  for (const [key, { places }] of drawings) hash.update(key).update(places.map((p) => `${p.path} ${p.sheet}`).join());
  return hash.digest('hex').slice(0, 10);
}

async function draw({ svg, width }: Drawing): Promise<Image> {
  const image = await renderAsync(svg, {
    fitTo: { mode: 'width', value: width },
    font: { loadSystemFonts: false },
    logLevel: 'off',
  });
  return { width: image.width, height: image.height, pixels: image.pixels };
}

async function drawPages(bundle: Bundle, out: string): Promise<PictureManifest> {
  const manifest: PictureManifest = { scale: SCALE, pages: [], pictures: {} };
  for (const sheet of new Set(bundle.drawings.map(sheetOf))) {
    const drawings = bundle.drawings.filter((drawing) => sheetOf(drawing) === sheet);
    const images = await Promise.all(drawings.map(draw));
    const boxes = images.map(visibleBox);
    const { spots, pages } = pack(boxes);
    const firstPage = manifest.pages.length;
    const sheets = pages.map(({ w, h }): Image => ({ width: w, height: h, pixels: Buffer.alloc(w * h * 4) }));
    drawings.forEach((drawing, i) => {
      const { page, x, y } = spots[i];
      copyBox(images[i], boxes[i], sheets[page], x, y);
      addRegions(manifest, drawing, firstPage + page, boxes[i], x, y);
    });
    for (const _ of sheets) manifest.pages.push(`${bundle.name}-${bundle.hash}-${manifest.pages.length}.png`);
    await Promise.all(
      sheets.map(async (image, i) => writeFile(join(out, manifest.pages[firstPage + i]), await toPng(image))),
    );
  }
  return manifest;
}

const sheetOf = (drawing: Drawing) => drawing.places[0].sheet;

/** Every picture is a page of its own, at the address that follows from its path. */
async function drawSingles(bundle: Bundle, out: string): Promise<PictureManifest> {
  const manifest: PictureManifest = { scale: SCALE, pages: [], pictures: {} };
  await Promise.all(
    bundle.drawings.map(async (drawing) => {
      const image = await draw(drawing);
      const file = await toPng(image);
      for (const place of drawing.places) {
        const address = `${place.path}.png`;
        const whole = { x: 0, y: 0, w: image.width, h: image.height };
        addRegions(manifest, { ...drawing, places: [place] }, manifest.pages.push(address) - 1, whole, 0, 0);
        await mkdir(dirname(join(out, address)), { recursive: true });
        await writeFile(join(out, address), file);
      }
    }),
  );
  return manifest;
}

function addRegions(manifest: PictureManifest, drawing: Drawing, page: number, box: Box, x: number, y: number): void {
  for (const { path, recipe, part, width } of drawing.places) {
    const size = boxOf(recipe, part);
    manifest.pictures[splitPicturePath(path)[1]] = {
      ...{ page, x, y, w: box.w, h: box.h },
      ...{ width, height: (width * size.height) / size.width },
      ...{ left: box.x / SCALE, top: box.y / SCALE },
    };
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

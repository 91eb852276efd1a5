import { createHash } from 'node:crypto';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { type Place, REMOTE_BUNDLE } from '#assets/pictures/places';
import { type PictureRegion, splitPicturePath } from '#src/engine/assets/pictureManifest';
import { fewerColours } from '#tools/pictures/fewerColours';
import { type Box, copyBox, type Image, visibleBox } from '#tools/pictures/image';
import { pack } from '#tools/pictures/pack';
import { toPng } from '#tools/pictures/png';
import { boxOf, toSvg } from '#tools/pictures/svg';
import { toWebp } from '#tools/pictures/webp';

/** Pixels per design unit: sharp on dense screens. */
export const SCALE = 2;
/** Count up when the drawing or packing changes, so that nothing old is kept. */
const TOOL_VERSION = 7;
/** Pictures with a page of their own that are drawn at the same time. All thousand together would take a gigabyte. */
const SINGLES_AT_ONCE = 8;

/** Several paths may show the same drawing; it is drawn and packed once. */
interface Drawing {
  svg: string;
  /** Pixels. */
  width: number;
  places: Place[];
}

/** Pictures that share pages. */
export interface Sheet {
  name: string;
  /** Differs whenever something else is drawn. */
  hash: string;
  drawings: Drawing[];
}

export interface DrawnSheet {
  hash: string;
  /** Addresses relative to the folder of the pictures. */
  pages: string[];
  /** Where each picture lies on the pages, by its whole path. */
  regions: Record<string, PictureRegion>;
}

export function collectSheets(places: Iterable<Place>): Sheet[] {
  const sheets = new Map<string, Map<string, Drawing>>();
  const taken = new Set<string>();
  for (const place of places) {
    // some items are listed in two groups
    if (taken.has(place.path)) continue;
    taken.add(place.path);
    const name = place.sheet ?? splitPicturePath(place.path)[0];
    const svg = toSvg(place.recipe, place.part);
    const width = place.width * SCALE;
    const drawings = sheets.get(name) ?? new Map<string, Drawing>();
    sheets.set(name, drawings);
    const key = `${width} ${svg}`;
    const drawing = drawings.get(key);
    if (drawing) drawing.places.push(place);
    else drawings.set(key, { svg, width, places: [place] });
  }
  return [...sheets].map(([name, drawings]) => ({ name, drawings: [...drawings.values()], hash: hashOf(drawings) }));
}

function hashOf(drawings: Map<string, Drawing>): string {
  const hash = createHash('sha256').update(`${TOOL_VERSION} ${SCALE}`);
  for (const [key, { places }] of drawings) hash.update(key).update(places.map(({ path }) => path).join());
  return hash.digest('hex').slice(0, 10);
}

export const drawSheet = (sheet: Sheet, out: string): Promise<DrawnSheet> =>
  sheet.name === REMOTE_BUNDLE ? drawSingles(sheet, out) : drawPages(sheet, out);

async function drawPages({ name, hash, drawings }: Sheet, out: string): Promise<DrawnSheet> {
  const images = await Promise.all(drawings.map(draw));
  const boxes = images.map(visibleBox);
  const { spots, pages: sizes } = pack(boxes);
  const pages = sizes.map((_, i) => `${name.replaceAll('/', '-')}-${hash}-${i}.webp`);
  const pixels = sizes.map(({ w, h }): Image => ({ width: w, height: h, pixels: Buffer.alloc(w * h * 4) }));
  const regions: DrawnSheet['regions'] = {};
  drawings.forEach((drawing, i) => {
    const { page, x, y } = spots[i]!;
    copyBox(images[i]!, boxes[i]!, pixels[page]!, x, y);
    for (const place of drawing.places) regions[place.path] = regionOf(place, page, boxes[i]!, x, y);
  });
  await Promise.all(pixels.map(async (image, i) => writeFile(join(out, pages[i]!), await toWebp(fewerColours(image)))));
  return { hash, pages, regions };
}

/** Draws each picture on a page of its own, at the address that follows from its path. */
async function drawSingles({ hash, drawings }: Sheet, out: string): Promise<DrawnSheet> {
  const pages: string[] = [];
  const regions: DrawnSheet['regions'] = {};
  const left = drawings.values();
  const drawOn = async (): Promise<void> => {
    for (const drawing of left) {
      const image = await draw(drawing);
      const file = await toPng(image);
      for (const place of drawing.places) {
        const address = `${place.path}.png`;
        const whole = { x: 0, y: 0, w: image.width, h: image.height };
        regions[place.path] = regionOf(place, pages.push(address) - 1, whole, 0, 0);
        await mkdir(dirname(join(out, address)), { recursive: true });
        await writeFile(join(out, address), file);
      }
    }
  };
  await Promise.all(Array.from({ length: SINGLES_AT_ONCE }, drawOn));
  return { hash, pages, regions };
}

async function draw({ svg, width }: Drawing): Promise<Image> {
  const image = await renderAsync(svg, {
    fitTo: { mode: 'width', value: width },
    font: { loadSystemFonts: false },
    logLevel: 'off',
  });
  return { width: image.width, height: image.height, pixels: image.pixels };
}

/** `box` is what is seen of the picture; it lies on its page at x and y. */
function regionOf({ recipe, part, width }: Place, page: number, box: Box, x: number, y: number): PictureRegion {
  const size = boxOf(recipe, part);
  return {
    page,
    x,
    y,
    w: box.w,
    h: box.h,
    width,
    height: (width * size.height) / size.width,
    left: box.x / SCALE,
    top: box.y / SCALE,
  };
}

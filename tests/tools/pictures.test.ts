import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import decodeWebp, { init } from '@jsquash/webp/decode.js';
import { Resvg } from '@resvg/resvg-js';
import { afterAll, describe, expect, test, vi } from 'vitest';
import type { Place } from '#assets/pictures/places';
import { headSheet } from '#content/collection/heads';
import { PictureCatalogue, type PictureManifest } from '#src/engine/assets/pictureManifest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { deployment } from '#src/platform/records/deployment';
import { buildPictures, pictureSizes, SHEETS_FILE } from '#tools/pictures/build';
import { fewerColours } from '#tools/pictures/fewerColours';
import type { Image } from '#tools/pictures/image';
import { missingPictures } from '#tools/pictures/missing';
import { pack } from '#tools/pictures/pack';
import { toPng } from '#tools/pictures/png';
import type { Recipe } from '#tools/pictures/recipe';

const folder = mkdtempSync(join(tmpdir(), 'sorvane-pictures-'));
afterAll(() => rmSync(folder, { recursive: true }));

function square(colour: string, face = false): Recipe {
  return { layers: [{ path: 'M8 8H24V24H8Z', fill: colour }], face: face ? { x: 16, y: 16 } : undefined };
}

function decode(png: Buffer): Image {
  const width = png.readUInt32BE(16);
  const height = png.readUInt32BE(20);
  const data = png.toString('base64');
  const image = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><image width="${width}" height="${height}" href="data:image/png;base64,${data}"/></svg>`,
  ).render();
  return { width, height, pixels: image.pixels };
}

async function readPage(file: Buffer): Promise<Image> {
  // The decoder is made for browsers.
  vi.stubGlobal(
    'ImageData',
    class {
      constructor(
        readonly data: Uint8ClampedArray,
        readonly width: number,
        readonly height: number,
      ) {}
    },
  );
  const code = createRequire(import.meta.url).resolve('@jsquash/webp/codec/dec/webp_dec.wasm');
  await init({ wasmBinary: readFileSync(code) });
  const { width, height, data } = await decodeWebp(new Uint8Array(file).buffer);
  return { width, height, pixels: Buffer.from(data) };
}

function pixel({ width, pixels }: Image, x: number, y: number): number[] {
  return [...pixels.subarray((y * width + x) * 4, (y * width + x) * 4 + 4)];
}

test('whatever picture the source code names is drawn', () => {
  expect([...missingPictures()]).toEqual([]);
});

test('players, guests and robots have their heads where the game asks for them', () => {
  const { cdnHeadIconUrl, cdnResUrl } = deployment.platform;
  const drawn = pictureSizes();
  const missing = headSheet.filter(({ id }) => !drawn.has(`${cdnHeadIconUrl}${id}`.replace(cdnResUrl!, '')));
  expect([headSheet.length, missing]).toEqual([34, []]);
});

test('every unit has a card picture, a head and a skeleton with layers', () => {
  // Without those of other looks
  const paths = [...pictureSizes().keys()].filter((path) => !/look_\d+_ske|tj_\d+_\d+$/.test(path));
  const count = (pattern: RegExp) => paths.filter((path) => pattern.test(path)).length;
  const units = Object.values(ActionPlant).filter((id) => typeof id === 'number');
  const missing = units.filter((id) => !paths.includes(`resPreLoad/icon_tj_new/tj_${id}`));
  expect(missing).toEqual([]);
  expect(count(/^resIconPic\/zwtx\//)).toBe(units.length);
  for (const layer of ['body', 'face', 'blink', 'feet', 'shadow'])
    expect(count(new RegExp(`^(resPlantSkin|resChanllenge|resTowerGame|resWorldBoss)/.*_ske#${layer}$`))).toBe(
      units.length,
    );
});

test('packed pictures stay on their page so far apart that small icons show nothing of their neighbours', () => {
  const gap = 12;
  const sizes = Array.from({ length: 200 }, (_, i) => ({ w: 5 + ((i * 37) % 90), h: 5 + ((i * 53) % 110) }));
  const { spots, pages } = pack(sizes, 256);
  const placed = spots.map((spot, i) => ({ ...spot, ...sizes[i]! }));
  placed.forEach((a, i) => {
    expect(a.x + a.w).toBeLessThanOrEqual(pages[a.page]!.w);
    expect(a.y + a.h).toBeLessThanOrEqual(pages[a.page]!.h);
    for (const [j, b] of placed.slice(0, i).entries()) {
      const isApart =
        a.page !== b.page ||
        a.x >= b.x + b.w + gap ||
        b.x >= a.x + a.w + gap ||
        a.y >= b.y + b.h + gap ||
        b.y >= a.y + a.h + gap;
      if (!isApart) throw new Error(`${i} and ${j} touch`);
    }
  });
  for (const { w, h } of pages) expect(Math.max(w, h)).toBeLessThanOrEqual(256);
  expect(() => pack([{ w: 300, h: 1 }], 256)).toThrow('fit');
});

test.each([
  ['few colours', 2],
  ['more colours than a palette holds', 32],
])('a PNG file with %s holds the pixels it was given', async (_, size) => {
  const pixels = Buffer.alloc(size * size * 4);
  for (let i = 0; i < size * size; i++) pixels.set([i % 256, (i >> 2) % 256, 7, 255], i * 4);
  pixels.set([0, 0, 0, 0], 0);
  pixels.set([64, 32, 0, 128], 4);
  expect(decode(await toPng({ width: size, height: size, pixels })).pixels.equals(pixels)).toBe(true);
});

test('smooth edges of flat drawings share the colours of a palette; what would change visibly stays', () => {
  const size = 128;
  const paint = (colourAt: (x: number, y: number) => number[]): Image => {
    const pixels = Buffer.from(Array.from({ length: size ** 2 }, (_, i) => colourAt(i % size, (i / size) | 0)).flat());
    return { width: size, height: size, pixels };
  };
  const coloursOf = ({ pixels }: Image): number => new Set(new Uint32Array(new Uint8Array(pixels).buffer)).size;
  // Two fields whose border passes through each mixture of their colours.
  const flat = paint((x, y) =>
    x < 60 ? [200, 40, 0, 255] : x > 63 ? [0, 0, 0, 0] : [200 - y, 40 - (y >> 2), 0, 255 - y - x],
  );
  const few = fewerColours(flat);
  expect([coloursOf(flat) > 256, coloursOf(few) <= 256]).toEqual([true, true]);
  expect([pixel(few, 5, 5), pixel(few, 99, 5)]).toEqual([pixel(flat, 5, 5), [0, 0, 0, 0]]);
  const worst = Math.max(...few.pixels.map((value, i) => Math.abs(value - flat.pixels[i]!)));
  expect(worst).toBeLessThan(8);
  const colourful = paint((x, y) => [x * 2, y * 2, (x * y) % 256, 255]);
  expect(fewerColours(colourful)).toBe(colourful);
});

describe('building', () => {
  const hero: Place[] = [
    { path: 'comm/a', recipe: square('#ff0000'), part: 'whole', width: 32 },
    { path: 'comm/hero#body', recipe: square('#00ff00', true), part: 'body', width: 64 },
    { path: 'comm/hero#blink', recipe: square('#00ff00', true), part: 'blink', width: 64 },
    { path: 'resIconPic/b', recipe: square('#0000ff'), part: 'whole', width: 16 },
  ];
  const read = (file: string) => readFileSync(join(folder, file));

  test('finds each picture on its page, in its box', async () => {
    const { bundles } = await buildPictures({ out: folder, places: hero });
    const catalogue = new PictureCatalogue();
    for (const [name, file] of Object.entries(bundles))
      catalogue.add(name, JSON.parse(read(file).toString()) as PictureManifest);

    const body = catalogue.find('comm//hero#body')!;
    expect(body.region).toMatchObject({ w: 64, h: 64, left: 16, top: 16, width: 64, height: 72 });
    expect(pixel(await readPage(read(body.page)), body.region.x + 10, body.region.y + 10)).toEqual([0, 255, 0, 255]);
    expect(catalogue.find('comm/hero#blink')!.region).toMatchObject({ width: 64, height: 72 });
    expect(catalogue.find('resIconPic/b')).toMatchObject({ page: 'resIconPic/b.png', region: { w: 32, width: 16 } });
    expect(catalogue.find('comm/toString')).toBeUndefined();
  });

  test('keeps what has not changed, redraws what has, and leaves nothing behind', async () => {
    const before = await buildPictures({ out: folder, places: hero });
    const single = statSync(join(folder, 'resIconPic/b.png')).mtimeMs;
    const changed = [{ ...hero[0]!, recipe: square('#ffff00') }, ...hero.slice(1)];
    const after = await buildPictures({ out: folder, places: changed });
    expect(after.bundles.comm).not.toBe(before.bundles.comm);
    expect(after.bundles.resIconPic).toBe(before.bundles.resIconPic);
    expect(statSync(join(folder, 'resIconPic/b.png')).mtimeMs).toBe(single);
    expect(readdirSync(folder).filter((name) => name.startsWith('comm-'))).toHaveLength(2);
    await buildPictures({ out: folder, places: changed.slice(0, 3) });
    expect(existsSync(join(folder, 'resIconPic/b.png'))).toBe(false);
  });

  test('draws everything anew when only half of its list was written', async () => {
    const whole = await buildPictures({ out: folder, places: hero });
    writeFileSync(join(folder, SHEETS_FILE), read(SHEETS_FILE).subarray(0, 99));
    expect(await buildPictures({ out: folder, places: hero })).toEqual(whole);
  });

  test('pictures of several bundles share a sheet, and those of the first screens are known at once', async () => {
    const places = hero.map((place, i) => ({ ...place, sheet: i < 2 ? 'start' : undefined }));
    places[1]!.path = 'other/hero';
    const { first, bundles } = await buildPictures({ out: folder, places });
    const [a, b, c] = [first!.comm!, first!.other!, JSON.parse(read(bundles.comm!).toString()) as PictureManifest];
    expect(a.pages).toEqual(b.pages);
    expect(c.pictures.a).toEqual(a.pictures.a);
    expect(Object.keys(c.pictures)).toEqual(['a', 'hero#blink']);
    expect(Object.keys(a.pictures)).toEqual(['a']);
    expect(c.pages[c.pictures['hero#blink']!.page]).not.toBe(a.pages[0]);
  });
});

import { promisify } from 'node:util';
import { crc32, deflate } from 'node:zlib';
import type { Image } from '#tools/pictures/image';

const compress = promisify(deflate);
const SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
const MAX_COLOURS = 256;

/** Smaller than what the drawing library writes: fully compressed, and with a palette where the colours allow it. */
export async function toPng(image: Image): Promise<Buffer> {
  const pixels = straightAlpha(image);
  const palette = findPalette(pixels);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(image.width, 0);
  header.writeUInt32BE(image.height, 4);
  header[8] = 8;
  header[9] = palette ? 3 : 6;
  const rows = palette ? indexedRows(image, pixels, palette) : filteredRows(image, pixels);
  const chunks = [chunk('IHDR', header)];
  if (palette) {
    const colours = [...palette.keys()];
    chunks.push(chunk('PLTE', Buffer.from(colours.flatMap((c) => [c & 255, (c >>> 8) & 255, (c >>> 16) & 255]))));
    chunks.push(chunk('tRNS', Buffer.from(colours.map((c) => c >>> 24))));
  }
  chunks.push(chunk('IDAT', await compress(rows, { level: 9 })), chunk('IEND', Buffer.alloc(0)));
  return Buffer.concat([SIGNATURE, ...chunks]);
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(data.length);
  const sum = Buffer.alloc(4);
  sum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, sum]);
}

/** The drawing library multiplies colours by their opacity, PNG files don't. */
function straightAlpha({ pixels }: Image): Buffer {
  const out = Buffer.from(pixels);
  for (let i = 0; i < out.length; i += 4) {
    const alpha = out[i + 3];
    if (alpha === 255 || alpha === 0) continue;
    for (let c = i; c < i + 3; c++) out[c] = Math.min(255, Math.round((out[c] * 255) / alpha));
  }
  return out;
}

function colourAt(pixels: Buffer, offset: number): number {
  return pixels.readUInt32LE(offset);
}

/** Colour to its place in the palette, or nothing when there are too many colours. */
function findPalette(pixels: Buffer): Map<number, number> | undefined {
  const palette = new Map<number, number>();
  for (let i = 0; i < pixels.length; i += 4) {
    const colour = colourAt(pixels, i);
    if (palette.has(colour)) continue;
    if (palette.size === MAX_COLOURS) return undefined;
    palette.set(colour, palette.size);
  }
  return palette;
}

function indexedRows({ width, height }: Image, pixels: Buffer, palette: Map<number, number>): Buffer {
  const out = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) out[y * (width + 1) + 1 + x] = palette.get(colourAt(pixels, (y * width + x) * 4))!;
  return out;
}

/** Each row is written as differences to its neighbours, by the rule that leaves the least. */
function filteredRows({ width, height }: Image, pixels: Buffer): Buffer {
  const stride = width * 4;
  const out = Buffer.alloc((stride + 1) * height);
  const trials = [0, 1, 2, 4].map((rule) => ({ rule, row: Buffer.alloc(stride) }));
  for (let y = 0; y < height; y++) {
    let best = trials[0];
    let least = Number.POSITIVE_INFINITY;
    for (const trial of trials) {
      const cost = filterRow(trial.rule, pixels, y * stride, stride, y > 0, trial.row);
      if (cost < least) [best, least] = [trial, cost];
    }
    out[y * (stride + 1)] = best.rule;
    best.row.copy(out, y * (stride + 1) + 1);
  }
  return out;
}

function filterRow(rule: number, pixels: Buffer, start: number, stride: number, hasUp: boolean, out: Buffer): number {
  let cost = 0;
  for (let i = 0; i < stride; i++) {
    const left = i >= 4 ? pixels[start + i - 4] : 0;
    const up = hasUp ? pixels[start + i - stride] : 0;
    const corner = hasUp && i >= 4 ? pixels[start + i - stride - 4] : 0;
    const guess = rule === 0 ? 0 : rule === 1 ? left : rule === 2 ? up : paeth(left, up, corner);
    const value = (pixels[start + i] - guess) & 255;
    out[i] = value;
    cost += value < 128 ? value : 256 - value;
  }
  return cost;
}

function paeth(left: number, up: number, corner: number): number {
  const guess = left + up - corner;
  const toLeft = Math.abs(guess - left);
  const toUp = Math.abs(guess - up);
  const toCorner = Math.abs(guess - corner);
  return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
}

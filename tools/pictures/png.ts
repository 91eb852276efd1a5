import { promisify } from 'node:util';
import { crc32, deflate } from 'node:zlib';
import type { Image } from '#tools/pictures/image';

const compress = promisify(deflate);
const SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
const MAX_COLOURS = 256;

/**
 * Encodes a PNG file that is smaller than the drawing library's: fully compressed, with a palette where the colours
 * allow it, and without PNG's filters, which only help photos.
 */
export async function toPng(image: Image): Promise<Buffer> {
  const pixels = straightAlpha(image);
  const palette = findPalette(pixels);
  const header = Buffer.alloc(13);
  header.writeUInt32BE(image.width, 0);
  header.writeUInt32BE(image.height, 4);
  header[8] = 8;
  header[9] = palette ? 3 : 6;
  const rows = palette ? indexedRows(image, pixels, palette) : plainRows(image, pixels);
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

/** Returns the pixels as files store them: not multiplied by their opacity, as the drawing library has them. */
export function straightAlpha({ pixels }: Image): Buffer {
  const out = Buffer.from(pixels);
  for (let i = 0; i < out.length; i += 4) {
    const alpha = out[i + 3]!;
    if (alpha === 255 || alpha === 0) continue;
    for (let c = i; c < i + 3; c++) out[c] = Math.min(255, Math.round((out[c]! * 255) / alpha));
  }
  return out;
}

function colourAt(pixels: Buffer, offset: number): number {
  return pixels.readUInt32LE(offset);
}

/** Maps each colour to its place in the palette; undefined when there are too many colours. */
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

function plainRows({ width, height }: Image, pixels: Buffer): Buffer {
  const stride = width * 4;
  const out = Buffer.alloc((stride + 1) * height);
  for (let y = 0; y < height; y++) pixels.copy(out, y * (stride + 1) + 1, y * stride, (y + 1) * stride);
  return out;
}

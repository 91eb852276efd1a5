import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import encode, { init } from '@jsquash/webp/encode.js';
import type { Image } from '#tools/pictures/image';
import { straightAlpha } from '#tools/pictures/png';

const CODE = createRequire(import.meta.url).resolve('@jsquash/webp/codec/enc/webp_enc_simd.wasm');

let ready: Promise<unknown> | undefined;

/**
 * Encodes a WebP file that keeps every visible pixel exactly, a quarter smaller than that of `toPng` where there are
 * few colours.
 */
export async function toWebp(image: Image): Promise<Buffer> {
  ready ??= init({ wasmBinary: readFileSync(CODE) });
  await ready;
  const { width, height } = image;
  const data = new Uint8ClampedArray(straightAlpha(image));
  return Buffer.from(await encode({ width, height, data, colorSpace: 'srgb' }, { lossless: 1 }));
}

import type { Image } from '#tools/pictures/image';

/** As many as a PNG file's palette holds. */
const MOST = 256;
const ROUNDS = 6;
/** Mean difference of a channel, out of 255, from which on one might see it. */
const VISIBLE = 2.5;

/**
 * Flat drawings have few colours, and thousands of mixtures where their edges are smooth. With 256 of them a page takes
 * half the time on a slow line, and looks the same. A page that would look different stays as it is.
 */
export function fewerColours(image: Image): Image {
  const counts = countColours(image.pixels);
  if (counts.size <= MOST) return image;
  const colours = [...counts.keys()];
  const { palette, nearest, distance } = choose(colours, [...counts.values()]);
  let [error, seen] = [0, 0];
  colours.forEach((colour, i) => {
    if (colour === 0) return;
    const count = counts.get(colour)!;
    error += distance[i]! * count;
    seen += count;
  });
  if (Math.sqrt(error / seen / 4) > VISIBLE) return image;
  const chosen = new Map(colours.map((colour, i) => [colour, palette[nearest[i]!]!]));
  const pixels = Buffer.alloc(image.pixels.length);
  for (let i = 0; i < pixels.length; i += 4) pixels.writeUInt32LE(chosen.get(image.pixels.readUInt32LE(i))!, i);
  return { ...image, pixels };
}

function countColours(pixels: Buffer): Map<number, number> {
  const counts = new Map<number, number>();
  for (let i = 0; i < pixels.length; i += 4) {
    const colour = pixels.readUInt32LE(i);
    counts.set(colour, (counts.get(colour) ?? 0) + 1);
  }
  return counts;
}

/** The colours that stand for all others: first those farthest from what is there, then each the mean of its group. */
function choose(colours: readonly number[], counts: readonly number[]) {
  const channels = Float32Array.from(colours.flatMap(split));
  // Large areas count most, but not so much that thin lines lose their colour.
  const weights = Float32Array.from(counts, (count) => count ** 0.6);
  const centres = new Float32Array(MOST * 4);
  const nearest = new Uint8Array(colours.length);
  const distance = new Float32Array(colours.length).fill(Number.POSITIVE_INFINITY);

  const compare = (centre: number): void => {
    const [r, g, b, a] = centres.subarray(centre * 4, centre * 4 + 4) as unknown as [number, number, number, number];
    for (let i = 0, c = 0; i < colours.length; i++, c += 4) {
      const d =
        (channels[c]! - r) ** 2 +
        (channels[c + 1]! - g) ** 2 +
        (channels[c + 2]! - b) ** 2 +
        (channels[c + 3]! - a) ** 2;
      if (d >= distance[i]!) continue;
      distance[i] = d;
      nearest[i] = centre;
    }
  };

  // Transparent pixels stay transparent: their colour is the first of the palette, which is never moved.
  let next = Math.max(0, colours.indexOf(0));
  for (let centre = 0; centre < MOST; centre++) {
    centres.set(channels.subarray(next * 4, next * 4 + 4), centre * 4);
    compare(centre);
    let worst = -1;
    for (let i = 0; i < colours.length; i++) {
      const loss = distance[i]! * weights[i]!;
      if (loss > worst) [worst, next] = [loss, i];
    }
  }
  for (let round = 0; round < ROUNDS; round++) {
    moveToMeans(centres, channels, weights, nearest);
    distance.fill(Number.POSITIVE_INFINITY);
    for (let centre = 0; centre < MOST; centre++) compare(centre);
  }
  const palette = Array.from({ length: MOST }, (_, i) => join(centres.subarray(i * 4, i * 4 + 4)));
  return { palette, nearest, distance };
}

function moveToMeans(centres: Float32Array, channels: Float32Array, weights: Float32Array, nearest: Uint8Array): void {
  const sums = new Float64Array(centres.length);
  const totals = new Float64Array(MOST);
  nearest.forEach((centre, i) => {
    totals[centre]! += weights[i]!;
    for (let c = 0; c < 4; c++) sums[centre * 4 + c]! += channels[i * 4 + c]! * weights[i]!;
  });
  for (let i = 4; i < centres.length; i++) if (totals[i >> 2]! > 0) centres[i] = sums[i]! / totals[i >> 2]!;
}

const split = (colour: number): number[] => [colour & 255, (colour >>> 8) & 255, (colour >>> 16) & 255, colour >>> 24];

function join(channels: Float32Array): number {
  const [r, g, b, a] = Array.from(channels, Math.round) as [number, number, number, number];
  return (r | (g << 8) | (b << 16) | (a << 24)) >>> 0;
}

import type { MiniGameRuntime, RuntimeImage } from '../Runtime';

const WIDTH = 500;
const HEIGHT = 400;

type Place = [x: number, y: number, width?: number, height?: number];

/** Places of the background and of the five spirits: x and y, then width and height, in pixels. */
const places: readonly Place[] = [
  [0, 0],
  [16, 100, 200, 200],
  [316, 100, 200, 200],
  [91, 150, 200, 200],
  [241, 150, 200, 200],
  [166, 200, 200, 200],
];
const title: Place = [31.5, 10, 437, 135];

/** Draws a run's row into a file. The last picture is the title; one that doesn't load is left out. */
export async function drawGameOver(runtime: MiniGameRuntime, addresses: readonly string[]): Promise<string> {
  const canvas = runtime.createCanvas?.();
  if (!canvas) return '';
  Object.assign(canvas, { width: WIDTH, height: HEIGHT });
  const pen = canvas.getContext('2d');
  pen.clearRect(0, 0, WIDTH, HEIGHT);
  const pictures = await Promise.all(addresses.map((address) => load(runtime, address)));
  pictures.forEach((picture, i) => {
    if (!picture) return;
    const place = places[i];
    if (place) pen.drawImage(picture, ...place);
    if (i === pictures.length - 1) pen.drawImage(picture, ...title);
  });
  return canvas.toTempFilePathSync({ x: 0, y: 0, width: WIDTH, height: HEIGHT, destWidth: WIDTH, destHeight: HEIGHT });
}

function load(runtime: MiniGameRuntime, address: string): Promise<RuntimeImage | null> {
  return new Promise((resolve) => {
    const image = address ? runtime.createImage?.() : undefined;
    if (!image) {
      resolve(null);
      return;
    }
    image.onload = () => resolve(image);
    image.onerror = () => resolve(null);
    image.src = address;
  });
}

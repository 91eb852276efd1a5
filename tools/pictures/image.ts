/** Red, green, blue and opacity of each pixel; the colours are multiplied by the opacity. */
export interface Image {
  width: number;
  height: number;
  pixels: Buffer;
}

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** The smallest box that holds everything visible, at least one pixel. */
export function visibleBox({ width, height, pixels }: Image): Box {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] === 0) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  return right < 0 ? { x: 0, y: 0, w: 1, h: 1 } : { x: left, y: top, w: right - left + 1, h: bottom - top + 1 };
}

export function copyBox(from: Image, box: Box, to: Image, x: number, y: number): void {
  for (let row = 0; row < box.h; row++) {
    const start = ((box.y + row) * from.width + box.x) * 4;
    from.pixels.copy(to.pixels, ((y + row) * to.width + x) * 4, start, start + box.w * 4);
  }
}

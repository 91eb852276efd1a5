import type { Rect } from '../core/math';
import { services } from '../core/services';

/** Lays an element of the page over a part of the world; answers the scale of the canvas. */
export function layOver(canvas: HTMLCanvasElement, { style }: HTMLElement, { x, y, width, height }: Rect): number {
  const scale = canvas.clientWidth / services.screen.width;
  style.left = `${x * scale}px`;
  style.top = `${(services.screen.height - y - height) * scale}px`;
  style.width = `${width * scale}px`;
  style.height = `${height * scale}px`;
  return scale;
}

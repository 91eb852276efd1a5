import type { Rect } from '../core/math';
import { services } from '../core/services';

/** Lays an HTML element over a part of the world; returns the CSS pixels for each design unit. */
export function layOver(canvas: HTMLCanvasElement, { style }: HTMLElement, { x, y, width, height }: Rect): number {
  const scale = canvas.clientWidth / services.screen.width;
  style.left = `${x * scale}px`;
  style.top = `${(services.screen.height - y - height) * scale}px`;
  style.width = `${width * scale}px`;
  style.height = `${height * scale}px`;
  return scale;
}

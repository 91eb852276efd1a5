import type { Color } from '../core/math';
import { Node } from '../core/Node';

/**
 * Sets a property by its name. Tweens and clips do so thousands of times a second, and a name that changes from call to
 * call is slow; so the usual ones are spelt out.
 */
export function writeNumber(target: object, key: string, value: number): void {
  if (target instanceof Node) {
    switch (key) {
      case 'x':
        target.x = value;
        return;
      case 'y':
        target.y = value;
        return;
      case 'opacity':
        target.opacity = value;
        return;
      case 'scale':
        target.scale = value;
        return;
      case 'scaleX':
        target.scaleX = value;
        return;
      case 'scaleY':
        target.scaleY = value;
        return;
      case 'angle':
        target.angle = value;
        return;
    }
  }
  Reflect.set(target, key, value);
}

export const isColor = (key: string): boolean => key === 'tint' || /colou?r$/i.test(key);

/** Returns a colour between two others, mixed channel by channel. */
export function mixColors(from: Color, to: Color, ratio: number): Color {
  let mixed = 0;
  for (const shift of [16, 8, 0]) {
    const start = (from >> shift) & 255;
    const channel = Math.round(start + (((to >> shift) & 255) - start) * ratio);
    mixed |= Math.min(255, Math.max(0, channel)) << shift;
  }
  return mixed;
}

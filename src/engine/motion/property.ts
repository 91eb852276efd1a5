import type { Color } from '../core/math';
import { Node } from '../core/Node';

export type Write = (target: object, value: number) => void;

/** Access by a name that changes from call to call is slow, and these are written thousands of times a second. */
const ofNodes: Record<string, (node: Node, value: number) => void> = {
  x: (node, value) => {
    node.x = value;
  },
  y: (node, value) => {
    node.y = value;
  },
  scale: (node, value) => node.setScale(value),
  scaleX: (node, value) => {
    node.scaleX = value;
  },
  scaleY: (node, value) => {
    node.scaleY = value;
  },
  angle: (node, value) => {
    node.angle = value;
  },
  opacity: (node, value) => {
    node.opacity = value;
  },
};

export function writerOf(target: object, key: string): Write {
  const known = target instanceof Node ? ofNodes[key] : undefined;
  return (known as Write | undefined) ?? ((object, value) => void Reflect.set(object, key, value));
}

export const isColor = (key: string): boolean => key === 'tint' || /colou?r$/i.test(key);

/** Between two colours, each channel for itself. */
export function mixColors(from: Color, to: Color, ratio: number): Color {
  let mixed = 0;
  for (const shift of [16, 8, 0]) {
    const start = (from >> shift) & 255;
    const channel = Math.round(start + (((to >> shift) & 255) - start) * ratio);
    mixed |= Math.min(255, Math.max(0, channel)) << shift;
  }
  return mixed;
}

import type { Node } from '../core/Node';
import { Box } from '../widgets/Box';

/** A face's place or scale before a press: a box with a lip sinks by the lip's height, anything else shrinks. */
export type RestPlace = { y: number } | { scaleX: number; scaleY: number };

export function pressDown(face: Node, scale: number): RestPlace {
  const { y, scaleX, scaleY } = face;
  const box = face.getComponent(Box);
  if (box?.style.lip) {
    face.y -= box.style.lip.height * scaleY;
    box.isSunk = true;
    return { y };
  }
  face.setScale(scaleX * scale, scaleY * scale);
  return { scaleX, scaleY };
}

export function liftUp(face: Node, rest: RestPlace): void {
  const box = face.getComponent(Box);
  if (box) box.isSunk = false;
  if ('y' in rest) face.y = rest.y;
  else face.setScale(rest.scaleX, rest.scaleY);
}

import { type Label, type Node, TouchBlocker } from '#engine';
import { isGrowing } from '#src/framework/effects/listEntrance';
import { textSize } from './look';

/** Whether a node is a window, which has a `TouchBlocker`. Its own scale doesn't count: it may still be growing. */
const isWindow = (node: Node): boolean => node.getComponent(TouchBlocker) !== null;

/** How large a piece is drawn once its window is open, and its row has grown. */
function scaleOf(piece: Node): number {
  let scale = 1;
  for (let node: Node | null = piece; node && !isWindow(node); node = node.parent)
    if (!isGrowing(node)) scale *= node.scaleX || 1;
  return scale;
}

/**
 * Gives a number on a small piece the size `font`, or a smaller one if it is wider than `room`, but never so small that
 * it can't be read on a phone.
 */
export function keepLegible(label: Label, font: number, room: number): void {
  const smallest = Math.ceil(textSize.tiny / scaleOf(label.node));
  label.size = Math.max(font, smallest);
  const { width } = label.node;
  if (width > room) label.size = Math.max(smallest, Math.floor((label.size * room) / width));
  if (label.outline) label.outline = { ...label.outline, width: label.size / 4 };
}

/**
 * `keepLegible` for the count in the corner of a cell. A count that is too long for the cell reaches out on both sides.
 */
export function fitCount(label: Label, font: number = textSize.small): void {
  const { node } = label;
  const cell = node.parent!.width;
  keepLegible(label, font, (cell - 20) / node.scale);
  node.x = Math.max(cell / 2 - 11, (node.width * node.scale) / 2);
}

/** `keepLegible` for the name below a cell: a name that is too wide even at the smallest size takes two lines. */
export function fitName(label: Label, room: number): void {
  const { node } = label;
  const smallest = Math.ceil(textSize.tiny / scaleOf(node));
  Object.assign(label, { grow: 'width', size: Math.max(textSize.small, smallest), maxLines: 0 });
  const { width } = node;
  const fitting = Math.floor((label.size * room) / width);
  const needsTwo = fitting < smallest;
  // The first of two lines stands where a single line would.
  node.anchorY = needsTwo ? 0.75 : 0.5;
  if (!needsTwo) {
    label.size = Math.min(label.size, fitting);
    return;
  }
  node.width = Math.min(room, width / 2 + label.size);
  Object.assign(label, { grow: 'height', maxLines: 2 });
}

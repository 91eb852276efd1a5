import { type Label, type Node, TouchBlocker } from '#engine';
import { textSize } from './look';

/** Windows, which may still be growing, keep touches from what lies below. */
const isWindow = (node: Node): boolean => node.getComponent(TouchBlocker) !== null;

/** How large a piece is drawn once its window is open. */
function scaleOf(piece: Node): number {
  let scale = 1;
  for (let node: Node | null = piece; node && !isWindow(node); node = node.parent) scale *= node.scaleX || 1;
  return scale;
}

/**
 * Gives a number on a small piece the size of its font, less where it is wider than the room, but never so little that it
 * can't be read on a phone.
 */
export function keepLegible(label: Label, font: number, room: number): void {
  const smallest = Math.ceil(textSize.tiny / scaleOf(label.node));
  label.size = Math.max(font, smallest);
  const { width } = label.node;
  if (width > room) label.size = Math.max(smallest, Math.floor((label.size * room) / width));
  if (label.outline) label.outline = { ...label.outline, width: label.size / 4 };
}

/** The same for the count in the corner of a cell. What is too long for the cell reaches out on both sides. */
export function fitCount(label: Label, font: number = textSize.small): void {
  const { node } = label;
  const cell = node.parent!.width;
  keepLegible(label, font, (cell - 20) / node.scale);
  node.x = Math.max(cell / 2 - 11, (node.width * node.scale) / 2);
}

/** The same for the name below a cell: what is too long for one line of the node's width goes on in a second one. */
export function fitName(label: Label, room: number, font: number = textSize.small): void {
  const { node } = label;
  const smallest = Math.ceil(textSize.tiny / scaleOf(node));
  Object.assign(label, { grow: 'width', size: Math.max(font, smallest), maxLines: 0 });
  const { width } = node;
  const fitting = Math.floor((label.size * room) / width);
  const needsTwo = fitting < smallest;
  // The first line stays where a single one stands.
  node.anchorY = needsTwo ? 0.75 : 0.5;
  if (!needsTwo) {
    label.size = Math.min(label.size, fitting);
    return;
  }
  node.width = Math.min(room, width / 2 + label.size);
  Object.assign(label, { grow: 'height', maxLines: 2 });
}

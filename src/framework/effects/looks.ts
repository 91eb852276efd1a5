import { Box, type Node, Skeleton, Sprite } from '#engine';

/** Turns pictures, boxes and spirits grey, or gives them their colours back; texts keep their colour. */
export function setGrey(node: Node | null | undefined, grey: boolean): void {
  if (!node?.isValid) return;
  for (const each of node.walk())
    for (const component of each.components)
      if (component instanceof Sprite || component instanceof Skeleton || component instanceof Box)
        component.grey = grey;
}

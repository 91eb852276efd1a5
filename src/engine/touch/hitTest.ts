import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { hits } from '../core/transform';
import { Mask } from '../widgets/Mask';

const EVENTS = ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'] as const;

/** Whether a node takes touches: it does if anything listens to them, as buttons and scroll views do. */
const takesTouches = (node: Node): boolean => EVENTS.some((name) => node.hears(name) || node.hears(`${name}Capture`));

const isMasked = (node: Node, point: Vec2): boolean => node.getComponents(Mask).some((mask) => !mask.contains(point));

/** The nodes that would take a touch at this point of the world, the topmost first. */
export function takersAt(root: Node, point: Vec2): Node[] {
  const found: Node[] = [];
  const visit = (node: Node): void => {
    if (!node.active || isMasked(node, point)) return;
    let children = node.children;
    if (children.some((child) => child.zIndex !== 0)) children = [...children].sort((a, b) => a.zIndex - b.zIndex);
    for (let i = children.length - 1; i >= 0; i--) visit(children[i]!);
    if (takesTouches(node) && hits(node, point)) found.push(node);
  };
  visit(root);
  return found;
}

/** Whether a finger at this point is on the node: inside its box, and not where a mask hides it. */
export function isUnder(node: Node, point: Vec2): boolean {
  if (!node.activeInTree || !hits(node, point)) return false;
  for (let n: Node | null = node; n; n = n.parent) if (isMasked(n, point)) return false;
  return true;
}

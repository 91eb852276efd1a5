import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { boundingRect } from '../core/transform';
import { takersAt } from '../touch/hitTest';
import { Button } from './Button';

/** In design units. A node at least this wide and high is ground on which others stand: a window, a list, a shade. */
const GROUND = 250;

const SIDES = [0, 2, 4, 6, 1, 3, 5, 7].map((eighth) => (eighth * Math.PI) / 4);

function isGround(node: Node | undefined): boolean {
  if (!node) return true;
  const { width, height } = boundingRect(node);
  return Math.min(width, height) >= GROUND;
}

/**
 * Returns the point that a finger means: beside a button, with nothing else there, it means the button. On something
 * that partly covers a button, it doesn't.
 */
export function aim(point: Vec2, reach: number): Vec2 {
  const { scene } = director;
  if (!scene) return point;
  const [touched, ...covered] = takersAt(scene, point);
  if (!isGround(touched)) return point;
  const around = SIDES.map((side) => ({ x: point.x + Math.cos(side) * reach, y: point.y + Math.sin(side) * reach }));
  const meant = around.find((near) => {
    const [taker] = takersAt(scene, near);
    return taker?.getComponent(Button) && !isGround(taker) && !covered.includes(taker);
  });
  return meant ?? point;
}

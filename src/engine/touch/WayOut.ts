import { Component } from '../core/Component';
import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import { boundingRect } from '../core/transform';
import { takersAt } from './hitTest';
import { touches } from './TouchDispatcher';

/** The finger number of the back key, which no real finger has. */
const FINGER = -1;

/** Marks the button that leaves a window or a page: the back key of a phone presses it. */
export class WayOut extends Component {
  static override readonly className: string = 'WayOut';
  static override readonly settings: readonly string[] = ['isWindow'];

  /** Windows close before the page on which they lie. */
  isWindow = true;
}

/** The middle of the `WayOut` button that a finger could press now, else null. */
export function findWayOut(): Vec2 | null {
  const { scene } = director;
  const near = (scene?.getComponentsInChildren(WayOut) ?? []).flatMap(({ isOn, isWindow, node }) => {
    if (!isOn) return [];
    const { x, y, width, height } = boundingRect(node);
    const middle = { x: x + width / 2, y: y + height / 2 };
    return takersAt(scene!, middle)[0] === node ? [{ middle, isWindow }] : [];
  });
  const nearest = near.findLast(({ isWindow }) => isWindow) ?? near.at(-1);
  return nearest?.middle ?? null;
}

/** Presses the way out, if there is one. */
export function pressWayOut(): void {
  const spot = touches.isDown ? null : findWayOut();
  if (!spot) return;
  touches.down(spot, FINGER);
  touches.up(spot, FINGER);
}

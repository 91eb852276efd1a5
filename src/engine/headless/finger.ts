import type { Vec2 } from '../core/math';
import { Node } from '../core/Node';
import { contentRect, toWorld } from '../core/transform';
import { touches } from '../touch/TouchDispatcher';

/** A point of the world; a node stands for its middle. */
export type Spot = Node | Vec2;

function pointOf(spot: Spot): Vec2 {
  if (!(spot instanceof Node)) return spot;
  const { x, y, width, height } = contentRect(spot);
  return toWorld(spot, { x: x + width / 2, y: y + height / 2 });
}

/** The finger of a test. */
export class Finger {
  private _at: Vec2 = { x: 0, y: 0 };

  press(spot: Spot): void {
    this._at = pointOf(spot);
    touches.down(this._at);
  }

  moveTo(spot: Spot, steps = 1): void {
    const from = this._at;
    const to = pointOf(spot);
    for (let i = 1; i <= steps; i++) {
      this._at = { x: from.x + ((to.x - from.x) * i) / steps, y: from.y + ((to.y - from.y) * i) / steps };
      touches.move(this._at);
    }
  }

  release(): void {
    touches.up(this._at);
  }
}

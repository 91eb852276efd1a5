import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { takersAt } from '../touch/hitTest';
import { touches } from '../touch/TouchDispatcher';
import { ScrollView } from './ScrollView';

/**
 * Turns the mouse wheel over a point of the world: the innermost scroll view there that has room moves on, positive
 * ways to the right and down.
 */
export function turnWheel(point: Vec2, way: Vec2): void {
  if (!director.scene || touches.isDown) return;
  for (let node: Node | null = takersAt(director.scene, point)[0] ?? null; node; node = node.parent) {
    if (node.getComponent(ScrollView)?.roll(way)) return;
  }
}

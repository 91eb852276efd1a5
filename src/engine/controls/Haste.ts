import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { takersAt } from '../touch/hitTest';
import { TouchBlocker } from '../touch/TouchBlocker';
import { Button } from './Button';

/** Design units. Taps closer together are at the same place: to tap something else, a finger moves further. */
const SAME_PLACE = 70;
/** Milliseconds in which nobody can see what has appeared, and tap it on purpose. */
const BLIND = 500;

export const isNear = (a: Vec2, b: Vec2): boolean => Math.hypot(a.x - b.x, a.y - b.y) < SAME_PLACE;

function nameOf(node: Node | null): string {
  const names: string[] = [];
  for (let n = node; n; n = n.parent) names.push(n.name);
  return names.join();
}

/**
 * Whether the node only blocks touches, so that a tap on it does nothing. The shade of a window that closes when it is
 * tapped doesn't count.
 */
function isAir(node: Node): boolean {
  if (!node.getComponent(TouchBlocker) || node.getComponent(Button) || node.children.length > 0) return false;
  for (let n = node.parent; n; n = n.parent) if (n.hears('touchStartCapture')) return false;
  return true;
}

/**
 * Recognises hasty taps, such as the second one of a double tap: what appears where a finger has just tapped can't be
 * pressed for half a second.
 */
export class Haste {
  private _place: Vec2 = { x: 0, y: 0 };
  /** What took the last tap; null if nothing did. */
  private _tapped: Node | null = null;
  private _name = '';

  /** Whether a finger that goes down at `place` means what lies there. `now` is counted as by `performance.now()`. */
  press(place: Vec2, now: number): boolean {
    const node = (director.scene && takersAt(director.scene, place)[0]) ?? null;
    // Such a tap does nothing, so the node that was tapped before still counts.
    if (node && isAir(node)) return true;
    const name = nameOf(node);
    // The next window of the same kind may be tapped away as quickly.
    const hasChanged = name !== this._name && isNear(place, this._place);
    if (hasChanged && now < this._appearedAt(node) + BLIND) return false;
    this._place = place;
    this._tapped = node;
    this._name = name;
    return true;
  }

  /** A node appears when it comes, or when what was tapped above it has gone. */
  private _appearedAt(node: Node | null): number {
    const tapped = this._tapped;
    const uncoveredAt = tapped && !tapped.activeInTree ? tapped.switchedAt : 0;
    return Math.max(node?.switchedAt ?? 0, uncoveredAt);
  }
}

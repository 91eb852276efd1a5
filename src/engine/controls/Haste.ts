import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { takersAt } from '../touch/hitTest';
import { TouchBlocker } from '../touch/TouchBlocker';
import { Button } from './Button';

declare module '../core/Node' {
  interface NodeEvents {
    /**
     * A tap on the node was ignored, since the player taps on without a pause and may mean what was there before. That
     * happens only to nodes that listen to this, such as buttons with which the player pays.
     */
    hasty: [];
  }
}

/** Design units. Taps closer together are at the same place: to tap something else, a finger moves further. */
const SAME_PLACE = 70;
/** Milliseconds in which nobody can see what has appeared, and tap it on purpose. */
const BLIND = 500;
/** Milliseconds in which players who tap on without a pause may still mean what was there before. */
const RESTLESS = 5000;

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
 * Recognises hasty taps:
 * - What appears where a finger has just tapped can't be pressed for half a second: such taps come too early, like the
 *   second one of a double tap.
 * - Players who have tapped too early or tapped something away may still be tapping on, also elsewhere. Until they pause
 *   for half a second, but for five seconds at most, they can't press what listens to `hasty`.
 */
export class Haste {
  private _place: Vec2 = { x: 0, y: 0 };
  /** What took the last tap; null if nothing did. */
  private _tapped: Node | null = null;
  private _name = '';
  private _tappedAt = 0;
  /** When the player may press what listens to `hasty`, also without a pause. */
  private _calmAt = 0;

  /** Whether a finger that goes down at `place` means what lies there. `now` is counted as by `performance.now()`. */
  press(place: Vec2, now: number): boolean {
    const node = (director.scene && takersAt(director.scene, place)[0]) ?? null;
    // Such a tap does nothing, so the node that was tapped before still counts.
    if (node && isAir(node)) return true;
    const name = nameOf(node);
    // The next window of the same kind may be tapped away as quickly.
    const hasChanged = name !== this._name && isNear(place, this._place);
    const isEarly = hasChanged && now < this._appearedAt(node) + BLIND;
    const hasTappedAway = this._tapped?.activeInTree === false;
    const hasPaused = now >= this._tappedAt + BLIND;
    if (isEarly || (hasTappedAway && !hasPaused)) this._calmAt = now + RESTLESS;
    else if (hasPaused) this._calmAt = now;
    this._tappedAt = now;
    if (isEarly) return false;
    this._place = place;
    this._tapped = node;
    this._name = name;
    if (now >= this._calmAt || !node?.hears('hasty')) return true;
    node.emit('hasty');
    return false;
  }

  /** A node appears when it comes, or when what was tapped above it has gone. */
  private _appearedAt(node: Node | null): number {
    const tapped = this._tapped;
    const uncoveredAt = tapped && !tapped.activeInTree ? tapped.switchedAt : 0;
    return Math.max(node?.switchedAt ?? 0, uncoveredAt);
  }
}

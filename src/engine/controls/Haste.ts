import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { takersAt } from '../touch/hitTest';
import { TouchBlocker } from '../touch/TouchBlocker';
import { isGround } from './aim';
import { Button } from './Button';

/** Design units. Taps closer together are at the same place: to tap something else, a finger moves further. */
const SAME_PLACE = 70;
/** Milliseconds in which nobody can see what a closed window has uncovered, or a new page, and tap it on purpose. */
const BLIND = 600;
/**
 * Milliseconds. If the first frame that shows the change comes sooner after the tap, nobody had to wait for it, and
 * `BLIND` counts from the tap on.
 */
const PROMPT = 300;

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

interface Tap {
  place: Vec2;
  /** In milliseconds, as `performance.now()` counts them. */
  time: number;
  /** What took the tap; null if nothing did. */
  node: Node | null;
  name: string;
}

/**
 * Recognises hasty taps: players who tap again where they have just closed a window don't mean what lay below, and those
 * who have just opened a page don't mean what lies there on it.
 */
export class Haste {
  private _last: Tap = { place: { x: 0, y: 0 }, time: 0, node: null, name: '' };
  /** Until when the player can't have seen what the last tap has changed; `Infinity` as long as that isn't drawn. */
  private _blindUntil = 0;

  constructor() {
    director.on('covered', this._changed, this);
  }

  /** Whether a finger that goes down at `place` means what lies there. */
  press(place: Vec2, now: number): boolean {
    const node = (director.scene && takersAt(director.scene, place)[0]) ?? null;
    // Such a tap does nothing, so the node that was tapped before still counts.
    if (node && isAir(node)) return true;
    const name = nameOf(node);
    // The next window of the same kind may be tapped away as quickly.
    if (now < this._blindUntil && isNear(place, this._last.place) && name !== this._last.name) return false;
    this._forget();
    this._last = { place, time: now, node, name };
    node?.on('activity', this._went, this);
    node?.on('destroyed', this._went, this);
    return true;
  }

  private _forget(): void {
    this._last.node?.offTarget(this);
    this._blindUntil = 0;
    director.off('draw', this._shown, this);
  }

  private _went(): void {
    let top = this._last.node;
    if (!top || top.activeInTree) return;
    while (top.parent && !top.parent.activeInTree) top = top.parent;
    this._forget();
    if (isGround(top)) this._changed();
  }

  private _changed(): void {
    this._blindUntil = Number.POSITIVE_INFINITY;
    director.once('draw', this._shown, this);
  }

  private _shown(): void {
    const now = performance.now();
    const { time } = this._last;
    this._blindUntil = BLIND + (now - time < PROMPT ? time : now);
  }
}

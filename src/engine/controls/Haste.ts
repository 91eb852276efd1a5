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

/**
 * Recognises hasty taps: players who tap again where they have just closed a window don't mean what lay below, and those
 * who have just opened a page don't mean what lies there on it.
 */
export class Haste {
  private _tapped: Node | null = null;
  private _name = '';
  private _start: Vec2 = { x: 0, y: 0 };
  private _startedAt = 0;
  /** When the first frame after the change was drawn, or the time of the tap if that was just before. */
  private _changedAt = Number.NEGATIVE_INFINITY;

  constructor() {
    director.on('covered', this._changed, this);
  }

  /** Whether a finger that goes down at `place` means what lies there. */
  press(place: Vec2, now: number): boolean {
    const taker = (director.scene && takersAt(director.scene, place)[0]) ?? null;
    // Such a tap does nothing, so the node that was tapped before still counts.
    if (taker && isAir(taker)) return true;
    const name = nameOf(taker);
    // The next window of the same kind may be tapped away as quickly.
    if (now - this._changedAt < BLIND && isNear(place, this._start) && name !== this._name) return false;
    this._forget();
    this._start = place;
    this._startedAt = now;
    this._name = name;
    this._tapped = taker;
    taker?.on('activity', this._went, this);
    taker?.on('destroyed', this._went, this);
    return true;
  }

  private _forget(): void {
    this._tapped?.offTarget(this);
    this._tapped = null;
    this._changedAt = Number.NEGATIVE_INFINITY;
  }

  private _went(): void {
    let top = this._tapped;
    if (!top || top.activeInTree) return;
    while (top.parent && !top.parent.activeInTree) top = top.parent;
    this._forget();
    if (isGround(top)) this._changed();
  }

  private _changed(): void {
    this._changedAt = Number.POSITIVE_INFINITY;
    director.once('draw', this._shown, this);
  }

  private _shown(): void {
    if (this._changedAt <= 0) return;
    const now = performance.now();
    this._changedAt = now - this._startedAt < PROMPT ? this._startedAt : now;
  }
}

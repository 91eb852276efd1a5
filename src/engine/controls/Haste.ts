import { director } from '../core/Director';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { takersAt } from '../touch/hitTest';
import { TouchBlocker } from '../touch/TouchBlocker';
import { isGround } from './aim';
import { Button } from './Button';

/** Who means something else moves his finger further. */
const SAME_PLACE = 70;
/** In so many milliseconds nobody sees what has come to light, and taps it. */
const BLIND = 600;
/** A picture that comes sooner after the tap has kept nobody waiting: then they count from the tap on. */
const PROMPT = 300;

export const isNear = (a: Vec2, b: Vec2): boolean => Math.hypot(a.x - b.x, a.y - b.y) < SAME_PLACE;

function nameOf(node: Node | null): string {
  const names: string[] = [];
  for (let n = node; n; n = n.parent) names.push(n.name);
  return names.join();
}

/** Only keeps touches away, and nothing comes of a tap on it. Some windows close at a tap on their shade. */
function isAir(node: Node): boolean {
  if (!node.getComponent(TouchBlocker) || node.getComponent(Button) || node.children.length > 0) return false;
  for (let n = node.parent; n; n = n.parent) if (n.hears('touchStartCapture')) return false;
  return true;
}

/** An impatient finger taps again where it has just closed a window or a page: it doesn't mean what lay below. */
export class Haste {
  private _tapped: Node | null = null;
  private _name = '';
  private _start: Vec2 = { x: 0, y: 0 };
  private _startedAt = 0;
  /** When the first picture without the window was there, or the tap just before it. */
  private _closedAt = Number.NEGATIVE_INFINITY;

  /** Whether a finger that goes down here means what it finds. */
  press(place: Vec2, now: number): boolean {
    const taker = (director.scene && takersAt(director.scene, place)[0]) ?? null;
    // Who taps on it means what lies below.
    if (taker && isAir(taker)) return true;
    const name = nameOf(taker);
    // The next window of the same kind may be tapped away as quickly.
    if (now - this._closedAt < BLIND && isNear(place, this._start) && name !== this._name) return false;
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
    this._closedAt = Number.NEGATIVE_INFINITY;
  }

  private _went(): void {
    let top = this._tapped;
    if (!top || top.activeInTree) return;
    while (top.parent && !top.parent.activeInTree) top = top.parent;
    this._forget();
    if (!isGround(top)) return;
    this._closedAt = Number.POSITIVE_INFINITY;
    director.once('draw', this._shown, this);
  }

  private _shown(): void {
    if (this._closedAt <= 0) return;
    const now = performance.now();
    this._closedAt = now - this._startedAt < PROMPT ? this._startedAt : now;
  }
}

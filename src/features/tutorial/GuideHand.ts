import { Component, type Node, type Rect, services, stopTweens, tween } from '#engine';
import { boxIn, isSeen } from './boxes';

/** How far the hand reaches below its fingertip, and by how much it turns where the screen ends before that. */
const REACH = 90;
const ASIDE = 75;
/** How far the hand reaches to the right of its fingertip. */
const WIDTH = 52;

/**
 * Returns how far to the right of the target's middle, and how far below it, the finger points. There the hand hides
 * nothing: at the end of a button, which may tell a price, and beside the middle of anything else.
 */
function besideMiddle({ width, height }: Rect): { x: number; y: number } {
  const x = width > 2.5 * height ? width / 2 - 16 : Math.min(40, width / 4);
  return { x, y: Math.min(20, x / 2) };
}

/** The hand that taps what a lesson points at, or draws it to another place again and again. */
export class GuideHand extends Component {
  static override readonly className: string = 'GuideHand';

  private _targets: readonly (Node | null | undefined)[] = [];
  private _drawnTo: Node | null = null;
  /** How much of its way the drawing hand has covered, from 0 to 1. */
  private _glide = 0;

  /** Shows the hand at the first of the targets that can be seen. */
  show(targets: readonly (Node | null | undefined)[], drawnTo: Node | null): void {
    this.node.active = true;
    this._targets = targets;
    this._drawnTo = drawnTo;
    this._glide = 0;
    stopTweens(this.node);
    if (!drawnTo) return;
    const draw = tween(this.node).value(0.8, 0, 1, (way) => {
      this._glide = way;
    });
    tween(this.node).forever(draw).start();
  }

  hide(): void {
    this.node.active = false;
    stopTweens(this.node);
  }

  /** The lower end of the hand, which words have to stay clear of; null while there is none, or it moves about. */
  get lowEnd(): number | null {
    return this.node.active && !this._drawnTo ? this.node.y - REACH : null;
  }

  follow(): void {
    const target = this._targets.find(isSeen);
    if (!target) return;
    const space = this.node.parent!;
    const start = boxIn(space, target);
    const end = isSeen(this._drawnTo) ? boxIn(space, this._drawnTo) : start;
    const from = { x: start.x + start.width / 2, y: start.y + start.height / 2 };
    const way = { x: end.x + end.width / 2 - from.x, y: end.y + end.height / 2 - from.y };
    const { x: aside, y: below } = this._drawnTo ? { x: 0, y: 0 } : besideMiddle(start);
    const y = from.y - below + way.y * this._glide;
    const { screen } = services;
    const isTurned = y - REACH < -screen.height / 2;
    const room = Math.max(from.x, screen.width / 2 - (isTurned ? REACH : WIDTH));
    this.node.setPosition(Math.min(from.x + aside, room) + way.x * this._glide, y);
    this.node.angle = isTurned ? ASIDE : 0;
  }
}

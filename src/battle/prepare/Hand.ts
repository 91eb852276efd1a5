import {
  convertPoint,
  copyNode,
  instantiate,
  lerp,
  type Node,
  stopTweens,
  type Touch,
  toLocal,
  tween,
  type Vec2,
} from '#engine';
import { glow } from './cells';

const DIMMED = 100;
/** Seconds until the thing is dimmed, so that it doesn't flicker when it is only tapped. */
const DIM_DELAY = 0.1;
/** How much larger a thing is in the hand, and how small it gets on its way up to the board. */
const LIFTED = 1.2;
const SMALLEST = 0.7;
/** The way up, in design units, after which a thing has its smallest size. On a way down it grows as fast. */
const WAY = 240;
/** The middle of a unit, seen from its cell. */
const MIDDLE = { x: 0, y: 60 };
const BACK_SECONDS = 0.14;
const GIVING_SECONDS = 0.2;
const EATING_SECONDS = 0.3;

/** What the finger holds: a copy that follows it, while the thing itself stays where it is, dimmed. */
export class Hand {
  private _thing: Node | null = null;
  private _copy: Node | null = null;
  private _scale = { x: 1, y: 1 };
  private _shrinks = false;
  private _home: Vec2 = { x: 0, y: 0 };

  constructor(private readonly _layer: Node) {}

  /** What follows the finger. */
  get copy(): Node | null {
    return this._copy;
  }

  /**
   * Takes a thing into the hand. If `picture` is given, only that part of it is seen there, without what it carries. With
   * `shrinks` it gets smaller on its way to the board, which it would hide.
   */
  take(thing: Node, { picture, shrinks = false }: { picture?: Node; shrinks?: boolean } = {}): void {
    this.putBack();
    const shown = picture ?? thing;
    const copy = copyNode(shown);
    if (picture) copy.destroyAllChildren();
    this._home = copy.position = convertPoint(shown, this._layer);
    this._layer.addChild(copy);
    const enlarged = this._sizeIn(shown.parent!);
    this._scale = { x: copy.scaleX * enlarged, y: copy.scaleY * enlarged };
    Object.assign(copy, this._sized(1));
    this._shrinks = shrinks;
    tween(copy).to(0.08, this._sized(LIFTED), 'backOut').start();
    this._thing = thing;
    this._copy = copy;
    const dim = (): void => {
      if (this._thing === thing) thing.opacity = DIMMED;
    };
    tween(thing).delay(DIM_DELAY).call(dim).start();
  }

  follow(touch: Touch): void {
    const copy = this._copy;
    if (!copy) return;
    const start = toLocal(this._layer, touch.start);
    const finger = touch.positionIn(this._layer);
    const size = this._shrinks ? lerp(LIFTED, SMALLEST, Math.min(1, (finger.y - start.y) / WAY)) : LIFTED;
    const part = size / LIFTED;
    copy.setPosition(finger.x + (this._home.x - start.x) * part, finger.y + (this._home.y - start.y) * part);
    if (!this._shrinks) return;
    stopTweens(copy);
    Object.assign(copy, this._sized(size));
  }

  /** Lets the copy of a card glow, or ends that. */
  shine(isLit: boolean): void {
    const light = this._copy?.child(glow.name) ?? (isLit && this._copy?.addChild(instantiate(glow), 0));
    if (light) light.active = isLit;
  }

  /** Sends the copy back to its thing. */
  putBack(): void {
    if (this._copy) this._send(this._copy, this._home, 1, BACK_SECONDS);
    this._forget();
  }

  /** Lets the unit in the cell swallow the copy. */
  giveTo(cell: Node): void {
    if (this._copy) this._send(this._copy, convertPoint(cell, this._layer, MIDDLE), 0.3, GIVING_SECONDS);
    this._forget();
  }

  /** Lets the copy swell and disappear where it is: it is being eaten. */
  eatUp(): void {
    const copy = this._copy;
    if (copy) {
      stopTweens(copy);
      tween(copy)
        .to(EATING_SECONDS / 3, this._sized(1))
        .to(EATING_SECONDS / 3, this._sized(LIFTED))
        .to(EATING_SECONDS / 3, this._sized(0))
        .call(() => copy.destroy())
        .start();
    }
    this._forget();
  }

  /** Removes the copy at once: the thing itself now lies where it was put down. */
  putDown(): void {
    this._copy?.destroy();
    this._forget();
  }

  private _send(copy: Node, to: Vec2, size: number, seconds: number): void {
    stopTweens(copy);
    tween(copy)
      .to(seconds, { ...to, ...this._sized(size) }, 'quadOut')
      .call(() => copy.destroy())
      .start();
  }

  private _forget(): void {
    if (this._thing?.isValid) this._thing.opacity = 255;
    this._thing = null;
    this._copy = null;
  }

  /** How much larger the things below a node are than those in the hand. */
  private _sizeIn(parent: Node): number {
    return convertPoint(parent, this._layer, { x: 1, y: 0 }).x - convertPoint(parent, this._layer).x;
  }

  private _sized(size: number): { scaleX: number; scaleY: number } {
    return { scaleX: this._scale.x * size, scaleY: this._scale.y * size };
  }
}

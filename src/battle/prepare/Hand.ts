import { convertPoint, copyNode, type Node, stopTweens, type Touch, tween, type Vec2 } from '#engine';

const DIMMED = 100;
/** How much larger a thing is in the hand. */
const LIFTED = 1.12;
const BACK_SECONDS = 0.14;

/** What the finger holds: a copy that follows it, while the thing itself stays where it is, dimmed. */
export class Hand {
  private _thing: Node | null = null;
  private _copy: Node | null = null;

  constructor(private readonly _layer: Node) {}

  /** What follows the finger. */
  get copy(): Node | null {
    return this._copy;
  }

  take(thing: Node): void {
    this.putBack();
    const copy = this.copyOf(thing);
    const { scaleX, scaleY } = copy;
    tween(copy)
      .to(0.08, { scaleX: scaleX * LIFTED, scaleY: scaleY * LIFTED }, 'backOut')
      .start();
    thing.opacity = DIMMED;
    this._thing = thing;
    this._copy = copy;
  }

  /** A copy that lies exactly over the thing. */
  copyOf(thing: Node): Node {
    const copy = copyNode(thing);
    copy.position = convertPoint(thing, this._layer);
    return this._layer.addChild(copy);
  }

  follow(touch: Touch): void {
    if (!this._copy) return;
    const { x, y } = touch.movementIn(this._layer);
    this._copy.x += x;
    this._copy.y += y;
  }

  /** The copy goes back to its thing. */
  putBack(): void {
    const { _copy: copy, _thing: thing } = this;
    if (copy && thing?.isValid) this._send(copy, convertPoint(thing, this._layer), 1);
    else copy?.destroy();
    this._forget();
  }

  /** The copy is swallowed there. */
  giveTo(place: Node): void {
    if (this._copy) this._send(this._copy, convertPoint(place, this._layer), 0.35);
    this._forget();
  }

  /** The thing has been put down somewhere else. */
  putDown(): void {
    this._copy?.destroy();
    this._forget();
  }

  private _send(copy: Node, to: Vec2, scale: number): void {
    stopTweens(copy);
    const { scaleX, scaleY } = copy;
    const size =
      scale === 1
        ? { scaleX: scaleX / LIFTED, scaleY: scaleY / LIFTED }
        : { scaleX: scaleX * scale, scaleY: scaleY * scale };
    tween(copy)
      .to(BACK_SECONDS, { ...to, ...size }, 'quadOut')
      .call(() => copy.destroy())
      .start();
  }

  private _forget(): void {
    if (this._thing?.isValid) this._thing.opacity = 255;
    this._thing = null;
    this._copy = null;
  }
}

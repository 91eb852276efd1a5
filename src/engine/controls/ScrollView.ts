import { Component } from '../core/Component';
import { director } from '../core/Director';
import { clamp, type Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { services } from '../core/services';
import { contentRect, toLocal } from '../core/transform';
import type { Touch } from '../touch/Touch';
import { touches } from '../touch/TouchDispatcher';
import { lowEdge } from '../widgets/extent';
import { type Glide, rollOn } from './glide';

declare module '../core/Node' {
  interface NodeEvents {
    /** The finger has begun to drag the content. */
    scrollBegan: [scroll: ScrollView];
    /** The content was scrolled a step, by the player or by code. */
    scrolling: [scroll: ScrollView];
    /** The content came to rest after a drag, or after a scroll over time. */
    scrollEnded: [scroll: ScrollView];
  }
}

/** Design units that a finger moves before the touch belongs to the scroll view and no longer to a button inside. */
const SLACK = 10;
/** Milliseconds. Only the finger's movement in this time before it is lifted counts for the speed. */
const FLICK = 100;
const LONGEST_STEP = 0.1;
/** Design units a second. What lies in a list that rolls faster can't be aimed at. */
const TOO_FAST = 200;
/** How long the content takes to follow the mouse wheel. */
const ROLL_SECONDS = 0.15;

/** What moves the content without a finger, as when it rolls on. */
interface Motion {
  /** Moves the content by one step; false once it has come to rest. */
  move(dt: number): boolean;
  /** Where the mouse wheel leads; undefined for all other motions. */
  rollsTo?: Vec2;
  /** How fast the content still rolls after a flick, in design units a second; undefined for all other motions. */
  speed?(): number;
  /** When the last step was made, in milliseconds. */
  steppedAt: number;
}

/**
 * Moves the node `view/content` behind the window of the node `view`. Runs in real time and also while the game is
 * paused. Distances are positive and count from the left and the top.
 */
export class ScrollView extends Component {
  static override readonly className: string = 'ScrollView';
  static override readonly settings: readonly string[] = ['horizontal', 'vertical', 'elastic'];

  horizontal = false;
  vertical = true;
  /** Whether the content can be dragged a little beyond its edges, from where it comes back. */
  elastic = true;

  private _distance: Vec2 = { x: 0, y: 0 };
  /**
   * `caught`: the finger has stopped a motion, for which `scrollEnded` is still to be emitted. `dragged`: the content
   * follows the finger.
   */
  private _hold: 'caught' | 'dragged' | null = null;
  private _isPlacing = false;
  /** The last distances to which the finger has moved the content. */
  private _trail: { time: number; at: Vec2 }[] = [];
  private _motion: Motion | null = null;

  get view(): Node {
    return this.node.need('view');
  }

  get content(): Node {
    return this.node.need('view/content');
  }

  get isDragging(): boolean {
    return this._hold === 'dragged';
  }

  /** Horizontally 0 at the left and negative further right, vertically 0 at the top and positive further down. */
  get offset(): Vec2 {
    const { x, y } = this._measure();
    return { x: 0 - x, y };
  }

  /** The largest distances to which the content can be scrolled, in design units. */
  get room(): Vec2 {
    const { view, content } = this;
    return {
      x: Math.max(0, content.width * Math.abs(content.scaleX) - view.width),
      y: Math.max(0, content.height * Math.abs(content.scaleY) - view.height),
    };
  }

  /** Scrolls to a distance from the left and the top. A direction that is left out keeps its place. */
  scrollTo(distance: Partial<Vec2>, seconds = 0): void {
    this.follow(() => distance, seconds);
  }

  /** Scrolls to a fraction of the whole way: 0 is at the left or the top, 1 at the right or the bottom. */
  scrollToFraction(fraction: Partial<Vec2>, seconds = 0): void {
    this.follow(() => {
      const { room } = this;
      const { x, y } = fraction;
      return { x: x === undefined ? undefined : x * room.x, y: y === undefined ? undefined : y * room.y };
    }, seconds);
  }

  scrollToLeft(seconds = 0): void {
    this.scrollToFraction({ x: 0 }, seconds);
  }

  scrollToRight(seconds = 0): void {
    this.scrollToFraction({ x: 1 }, seconds);
  }

  scrollToTop(seconds = 0): void {
    this.scrollToFraction({ y: 0 }, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollToFraction({ y: 1 }, seconds);
  }

  /** Stops the content where it is now, without any event. */
  stop(): void {
    this._motion = null;
  }

  /** Scrolls to a distance that may change on the way, as in a list whose rows are measured when they show. */
  follow(target: () => Partial<Vec2>, seconds: number): void {
    const end = (): Vec2 => {
      const { x = this._distance.x, y = this._distance.y } = target();
      return this._inside({ x: x || 0, y: y || 0 });
    };
    this.stop();
    if (!(seconds > 0) || !this.isOn) {
      this._moveTo(end());
      return;
    }
    const from = this._measure();
    let passed = 0;
    this._start((dt) => {
      passed += dt;
      const left = Math.max(0, 1 - passed / seconds) ** 3;
      const to = end();
      this._moveTo({ x: to.x + (from.x - to.x) * left, y: to.y + (from.y - to.y) * left });
      return passed < seconds;
    });
  }

  /** @internal Follows the mouse wheel; quick turns add up. False when there is nothing to scroll. */
  roll(way: Vec2): boolean {
    // Most wheels turn in one direction only.
    const turned = this.wants(way) ? way : { x: way.y, y: way.x };
    if (!this.isOn || !this.wants(turned)) return false;
    const from = this._motion?.rollsTo ?? this._distance;
    const to = this._inside({ x: from.x + turned.x, y: from.y + turned.y });
    if (to.x !== from.x || to.y !== from.y) {
      this.follow(() => to, ROLL_SECONDS);
      if (this._motion) this._motion.rollsTo = to;
    }
    return true;
  }

  /** Moves the content by as much as rows above the window grew or shrank, so that those in it stand still. */
  shift(by: Partial<Vec2>): void {
    const { x, y } = this._measure();
    this._place({ x: x + (by.x ?? 0), y: y + (by.y ?? 0) });
  }

  /** The content keeps its distance from the left and the top when its size or the window's changes. */
  refresh(): void {
    this._place(this.isDragging || this._motion ? this._distance : this._inside(this._distance));
  }

  override __preload(): void {
    this.content.on('moved', this._onMoved, this);
    this.content.on('resized', this.refresh, this);
    this.view.on('resized', this.refresh, this);
    this.refresh();
  }

  override onEnable(): void {
    this.node.on('touchStartCapture', this._onStart, this);
    this.node.on('touchMoveCapture', this._onMove, this);
    this.node.on('touchEndCapture', this._onEnd, this);
    this.node.on('touchCancelCapture', this._onEnd, this);
    if (this._motion) this._start(this._motion.move, this._motion);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    if (!this._hold) return;
    this._hold = null;
    this._place(this._inside(this._distance));
    this.node.emit('scrollEnded', this);
  }

  // The finger

  private _onStart(): void {
    if (this._motion) {
      // The finger only stops the content: the button that is just passing below it isn't meant.
      if ((this._motion.speed?.() ?? 0) > TOO_FAST) touches.takeOver(this.node);
      this._hold = 'caught';
      this.stop();
    }
    this._trail = [{ time: services.wall.now(), at: this._distance }];
  }

  private _onMove(touch: Touch): void {
    if (!this.isDragging) {
      const way = { x: touch.position.x - touch.start.x, y: touch.position.y - touch.start.y };
      if (touches.isKept || Math.hypot(way.x, way.y) < SLACK || !this.wants(way) || this._isInnerOnes(touch, way))
        return;
      this._hold = 'dragged';
      touches.takeOver(this.node);
      this.node.emit('scrollBegan', this);
      touch.stop();
      this._drag(touch, touch.start);
      return;
    }
    this._drag(touch, touch.previous);
  }

  private _onEnd(): void {
    const hold = this._hold;
    if (!hold) return;
    this._hold = null;
    const speed = hold === 'dragged' ? this._flick() : { x: 0, y: 0 };
    const { room } = this;
    const x: Glide = { at: this._distance.x, speed: speed.x, max: room.x };
    const y: Glide = { at: this._distance.y, speed: speed.y, max: room.y };
    const flick = { speed: () => Math.hypot(x.speed, y.speed) };
    this._start((dt) => {
      // Rows may have been measured, and the content moved along, since the last step.
      Object.assign(x, { at: this._distance.x, max: this.room.x });
      Object.assign(y, { at: this._distance.y, max: this.room.y });
      const moves = [this.horizontal && rollOn(x, this.elastic, dt), this.vertical && rollOn(y, this.elastic, dt)];
      this._moveTo({ x: x.at, y: y.at });
      return moves.includes(true);
    }, flick);
  }

  /** @internal Whether a movement of the finger goes in a direction in which there is something to scroll. */
  wants(way: Vec2): boolean {
    const { room } = this;
    return Math.abs(way.x) > Math.abs(way.y) ? this.horizontal && room.x > 0 : this.vertical && room.y > 0;
  }

  /** Whether a scroll view inside this one takes the touch: the innermost one that can follow the finger does. */
  private _isInnerOnes(touch: Touch, way: Vec2): boolean {
    for (let n = touch.target; n && n !== this.node; n = n.parent) {
      const inner = n.getComponent(ScrollView);
      if (inner?.isOn && (inner.isDragging || inner.wants(way))) return true;
    }
    return false;
  }

  private _drag(touch: Touch, from: Vec2): void {
    const { view } = this;
    const start = toLocal(view, from);
    const end = toLocal(view, touch.position);
    const { room } = this;
    const go = (at: number, by: number, max: number): number => {
      const next = at + by;
      if (next >= 0 && next <= max) return next;
      return this.elastic ? at + by / 2 : clamp(next, 0, max);
    };
    const { x, y } = this._distance;
    this._moveTo({
      x: this.horizontal ? go(x, start.x - end.x, room.x) : x,
      y: this.vertical ? go(y, end.y - start.y, room.y) : y,
    });
    this._trail.push({ time: services.wall.now(), at: this._distance });
  }

  /** The speed of the finger when it was lifted. */
  private _flick(): Vec2 {
    const now = services.wall.now();
    const recent = this._trail.findIndex(({ time }) => now - time <= FLICK);
    // A slow device may report only one position in that time.
    const first = this._trail[Math.max(0, Math.min(recent, this._trail.length - 2))]!;
    if (recent < 0 || now === first.time) return { x: 0, y: 0 };
    const seconds = (now - first.time) / 1000;
    return { x: (this._distance.x - first.at.x) / seconds, y: (this._distance.y - first.at.y) / seconds };
  }

  // Motion by itself

  private _start(move: Motion['move'], more: Pick<Motion, 'rollsTo' | 'speed'> = {}): void {
    const motion: Motion = { ...more, move, steppedAt: services.wall.now() };
    this._motion = motion;
    director.nextFrame(() => this._step(motion));
  }

  private _step(motion: Motion): void {
    // A disabled scroll view rests, and goes on from there when it is enabled.
    if (motion !== this._motion || !this.isOn) return;
    const now = services.wall.now();
    const dt = clamp((now - motion.steppedAt) / 1000, 0, LONGEST_STEP);
    motion.steppedAt = now;
    const goesOn = motion.move(dt);
    // A listener may have sent the content elsewhere.
    if (motion !== this._motion) return;
    if (goesOn) {
      director.nextFrame(() => this._step(motion));
      return;
    }
    this._motion = null;
    // A listener of the last step may have made the content shorter.
    this.refresh();
    this.node.emit('scrollEnded', this);
  }

  // Places

  private _inside({ x, y }: Vec2): Vec2 {
    const { room } = this;
    return { x: clamp(x, 0, room.x), y: clamp(y, 0, room.y) };
  }

  private _measure(): Vec2 {
    const { content } = this;
    const window = contentRect(this.view);
    const left = content.x + lowEdge(content.width, content.anchorX, content.scaleX);
    const bottom = content.y + lowEdge(content.height, content.anchorY, content.scaleY);
    return {
      x: this.horizontal ? window.x - left : 0,
      y: this.vertical ? bottom + content.height * Math.abs(content.scaleY) - window.y - window.height : 0,
    };
  }

  private _place(distance: Vec2): void {
    const { content } = this;
    const now = this._measure();
    this._distance = distance;
    this._isPlacing = true;
    content.setPosition(
      this.horizontal ? content.x + now.x - distance.x : content.x,
      this.vertical ? content.y + distance.y - now.y : content.y,
    );
    this._isPlacing = false;
  }

  private _moveTo(distance: Vec2): void {
    const { x, y } = this.content;
    this._place(distance);
    if (this.content.x !== x || this.content.y !== y) this.node.emit('scrolling', this);
  }

  /** Takes over the content's new place when other code has moved it. */
  private _onMoved(): void {
    if (!this._isPlacing) this._distance = this._measure();
  }
}

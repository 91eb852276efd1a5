import { director } from '../core/Director';
import { guarded, warnOnce } from '../core/errors';
import { RADIANS } from '../core/math';
import { Node } from '../core/Node';
import { Drawable } from '../widgets/Drawable';
import { faceAt, MOTIONS, type Motion, moveAt, type PartName, type Pose } from './motions';
import { Playback } from './Playback';
import type { SkeletonData, SkeletonEvent, SkeletonSlot } from './SkeletonData';

declare module '../core/Node' {
  interface NodeEvents {
    /** An animation has played its last round. */
    skeletonCompleted: [animation: string];
    skeletonEvent: [name: string, animation: string];
  }
}

/** Seconds. Skills rely on the length of an animation, even of one that doesn't exist. */
const UNKNOWN_LENGTH = 1;

let count = 0;

/** Shows pictures that move together. An animation also comes to its end when nothing of it can be seen. */
export class Skeleton extends Drawable {
  static override readonly className: string = 'Skeleton';
  static override readonly settings: readonly string[] = ['data', 'armature', 'speed', 'autoPlay'];

  /** Name of one of the data's armatures, which all look the same; empty for the first one. */
  armature = '';
  /** Multiplies the speed of each play; 0 holds the picture. */
  speed = 1;
  /** An animation that loops from the start, unless something else plays by then. */
  autoPlay = '';

  private _data: SkeletonData | null = null;
  private _animation = '';
  private _motion: Motion | null = null;
  private _playback: Playback<SkeletonEvent> | null = null;
  private _hidden: ReadonlySet<string> = new Set();
  private _followers = new Map<SkeletonSlot, Node>();
  private readonly _pose: Pose = { x: 0, y: 0, scaleX: 1, scaleY: 1, angle: 0, opacity: 1 };
  /** Shifts the blinking by a part of the round, so that spirits that stand side by side don't blink together. */
  private readonly _blinkShift = (count++ * 0.618) % 1;

  /** Can be swapped at any time; what plays goes on, and ends when it would have ended. */
  get data(): SkeletonData | null {
    return this._data;
  }
  set data(value: SkeletonData | null) {
    if (value === this._data) return;
    this._data = value;
    const followers = [...this._followers];
    this._followers.clear();
    for (const [{ name }] of followers) this.slotNode(name);
    this._takeMotion();
    this.changed();
    this._moved();
  }

  override onLoad(): void {
    if (this.autoPlay && !this._animation) this.play(this.autoPlay, 0);
  }

  /** Name of the last animation that was started, "" before the first one. */
  get animation(): string {
    return this._animation;
  }

  get isPlaying(): boolean {
    return this._playback !== null && !this._playback.over;
  }

  /**
   * Plays an animation `times` times: 0 is for ever, and without it the animation's own number counts. `done` runs
   * once, after the last round; never for a loop or an animation that was replaced.
   */
  play(animation: string, times?: number, speed = 1, done?: () => void): void {
    this._playback?.stop();
    if (!this.isValid) return;
    if (this._data && !this.hasAnimation(animation)) {
      warnOnce(`skeleton "${this._data.name}" has no animation "${animation}"`);
    }
    this._animation = animation;
    this._playback = new Playback<SkeletonEvent>(
      this,
      {
        show: () => this._moved(),
        reach: (event) => this.node.emit('skeletonEvent', event.name, animation),
        finish: () => {
          this.node.emit('skeletonCompleted', animation);
          if (done && this.isValid) guarded(`end of "${animation}" on ${this.node.name}`, done);
        },
      },
      this.lengthOf(animation),
      times ?? this._data?.animations[animation]?.times ?? 1,
      speed,
      this._data?.animations[animation]?.events,
    );
    this._takeMotion();
    director.tasks.start(this._playback);
    this._moved();
  }

  /** Stops the animation at this moment, without completing it. */
  stop(): void {
    this._playback?.stop();
  }

  hasAnimation(name: string): boolean {
    return this._data?.animations[name] !== undefined;
  }

  /** Seconds of one round at normal speed. */
  lengthOf(name: string): number {
    const animation = this._data?.animations[name];
    return animation ? (animation.length ?? MOTIONS[animation.motion].length) : UNKNOWN_LENGTH;
  }

  showSlot(name: string, isShown: boolean): void {
    if (isShown === this.isSlotShown(name)) return;
    const hidden = new Set(this._hidden);
    if (isShown) hidden.delete(name);
    else hidden.add(name);
    this._hidden = hidden;
    this.changed();
  }

  isSlotShown(name: string): boolean {
    return !this._hidden.has(name);
  }

  /** Returns the child node of a slot's name, which is made if it is missing; from now on it follows the slot. */
  slotNode(name: string): Node | null {
    const slot = this._data?.slots.find((s) => s.name === name);
    if (!slot || !this.isValid) return null;
    const node = this._followers.get(slot) ?? this.node.child(name) ?? this.node.addChild(new Node(name));
    this._followers.set(slot, node);
    this._lead(slot, node);
    return node;
  }

  /**
   * Where a slot's picture is drawn at this moment, seen from the node; null when it is hidden. Worked out only when it
   * is asked for, into a record that the next call uses again.
   */
  pose(name: string): Readonly<Pose> | null {
    const slot = this._data?.slots.find((s) => s.name === name);
    if (!slot || this._hidden.has(name)) return null;
    const pose = this._pose;
    const motion = this._motion ?? MOTIONS.idle;
    const playback = this._playback;
    const ratio = this._motion && playback && playback.length > 0 ? playback.time / playback.length : 0;
    if (!this._isWorn(slot.part, motion, ratio)) {
      // A face that isn't shown needs no place.
      pose.opacity = 0;
      return pose;
    }
    moveAt(motion, slot.part, ratio, pose);
    const turn = pose.angle * RADIANS;
    const [x, y] = [slot.x * pose.scaleX, slot.y * pose.scaleY];
    const { height } = slot.picture;
    pose.x = pose.x * height + x * Math.cos(turn) - y * Math.sin(turn);
    pose.y = pose.y * height + x * Math.sin(turn) + y * Math.cos(turn);
    return pose;
  }

  /** Whether a part shows at this moment: of several faces, only one does. */
  private _isWorn(part: PartName, motion: Motion, ratio: number): boolean {
    const { faces } = this._data!;
    if (!faces.includes(part)) return true;
    const isLoop = this._playback?.times === 0;
    const wanted = faceAt(motion, isLoop ? (ratio + this._blinkShift) % 1 : ratio);
    return part === (faces.includes(wanted) ? wanted : 'face');
  }

  private _takeMotion(): void {
    const animation = this._data?.animations[this._animation];
    const motion: Motion | null = animation ? MOTIONS[animation.motion] : null;
    this._motion = motion && animation?.mood ? { ...motion, mood: animation.mood } : motion;
    const playback = this._playback;
    // A loop that began before its data came takes over the real length, events and interval.
    if (playback?.times !== 0) return;
    playback.length = this.lengthOf(this._animation);
    playback.moments = animation?.events ?? [];
    playback.interval = this._motion?.interval ?? 0;
    playback.jump(playback.time % playback.length || 0);
  }

  private _moved(): void {
    this.moved();
    for (const [slot, node] of this._followers) this._lead(slot, node);
  }

  private _lead(slot: SkeletonSlot, node: Node): void {
    const pose = this.pose(slot.name);
    if (!pose) return;
    node.setPosition(pose.x, pose.y);
    node.setScale(pose.scaleX, pose.scaleY);
    node.angle = pose.angle;
  }
}

import type { Node } from '../core/Node';
import { Drawable } from '../widgets/Drawable';
import type { Pose } from './motions';
import type { SkeletonData } from './SkeletonData';

declare module '../core/Node' {
  interface NodeEvents {
    /** An animation has played all its rounds. */
    skeletonCompleted: [animation: string];
    skeletonEvent: [name: string, animation: string];
  }
}

/** Shows pictures that move together. The end of an animation comes also when nothing of it can be seen. */
export class Skeleton extends Drawable {
  static override readonly className: string = 'Skeleton';
  static override readonly settings: readonly string[] = ['data', 'armature', 'speed', 'autoPlay'];

  /** Can be swapped at any time; what plays goes on. */
  data: SkeletonData | null = null;
  armature = '';
  /** On top of the speed of each play; 0 holds the picture. */
  speed = 1;
  /** An animation that loops from the start. */
  autoPlay = '';

  /** Name of the last animation that was started, "" before the first one. */
  get animation(): string {
    return '';
  }

  get isPlaying(): boolean {
    return false;
  }

  /**
   * `times` 0 is for ever; without it the animation's own number counts. `done` runs once, after the last round; never
   * for a loop or an animation that was replaced.
   */
  play(_animation: string, _times?: number, _speed = 1, _done?: () => void): void {}

  /** Holds the picture of this moment; nothing is completed. */
  stop(): void {}

  hasAnimation(name: string): boolean {
    return this.data?.animations[name] !== undefined;
  }

  /** Seconds of one round at normal speed. */
  lengthOf(_animation: string): number {
    return 1;
  }

  showSlot(_name: string, _isShown: boolean): void {}

  isSlotShown(_name: string): boolean {
    return true;
  }

  /** The child node of a slot's name, made when it is missing; from now on it follows the slot. */
  slotNode(_slot: string): Node | null {
    return null;
  }

  /** Where a slot is drawn at this moment, seen from the node. The record is used again by the next call. */
  pose(_slot: string): Readonly<Pose> | null {
    return null;
  }
}

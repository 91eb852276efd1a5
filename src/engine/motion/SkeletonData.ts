import type { Picture } from '../widgets/Picture';
import type { Motion, MotionName, PartName } from './motions';

declare module '../assets/Assets' {
  interface AssetKinds {
    skeleton: SkeletonData;
  }
}

/** A picture of a skeleton, and how it takes part in the motions. */
export interface SkeletonSlot {
  name: string;
  part: PartName;
  picture: Picture;
  /** The picture's middle, seen from the point on the ground below the spirit. */
  x: number;
  y: number;
}

export interface SkeletonEvent {
  seconds: number;
  name: string;
}

export interface SkeletonAnimation {
  motion: MotionName;
  /** The face in place of the motion's own. */
  mood?: Motion['mood'];
  /** Seconds of one round; the motion's own length when absent. */
  length?: number;
  /** How often it plays unless `play` says otherwise; 0 is for ever. */
  times?: number;
  /** In the order of their times. */
  events?: readonly SkeletonEvent[];
}

export interface SkeletonOptions {
  /** From back to front. */
  slots: readonly SkeletonSlot[];
  animations: Readonly<Record<string, SkeletonAnimation>>;
  /** The first is the usual one. */
  armatures?: readonly string[];
}

const BODY: readonly PartName[] = ['shadow', 'feet', 'body'];

/** A set of pictures that the shared motions move. All skeletons that show it share one object. */
export class SkeletonData {
  readonly slots: readonly SkeletonSlot[];
  readonly animations: Readonly<Record<string, SkeletonAnimation>>;
  readonly armatures: readonly string[];
  /** The parts that are faces; more than one if the spirit can blink or show a mood. */
  readonly faces: readonly PartName[];

  constructor(
    readonly name: string,
    options: SkeletonOptions,
  ) {
    this.slots = options.slots;
    this.animations = options.animations;
    this.armatures = options.armatures ?? ['Armature'];
    this.faces = options.slots.map(({ part }) => part).filter((part) => !BODY.includes(part));
  }
}

import type { Easing } from './easing';

/** Time, value, and the easing on the way to the next key. Numbers are mixed, anything else holds until the next key. */
export type ClipKey = readonly [seconds: number, value: unknown, easing?: Easing];

/** How one property moves. */
export interface ClipTrack {
  /** Child names parted by "/"; the `ClipPlayer`'s own node when absent. */
  path?: string;
  /** Registered name of the component that has the property; the node itself when absent. */
  component?: string;
  property: string;
  /** In the order of their times. */
  keys: readonly ClipKey[];
}

/** Calls a method of a component on the `ClipPlayer`'s node. */
export interface ClipEvent {
  seconds: number;
  component: string;
  handler: string;
  texts?: readonly string[];
}

export interface ClipOptions {
  tracks?: readonly ClipTrack[];
  events?: readonly ClipEvent[];
  /** How often it plays unless `play` says otherwise; 0 is for ever. */
  times?: number;
  /** Every second round runs backwards. */
  pingPong?: boolean;
  speed?: number;
  /**
   * Seconds between two updates, for a clip that is too slow to be seen moving in between; 0 updates it every frame.
   */
  interval?: number;
}

/** A named motion of a node and what is below it, shared by every `ClipPlayer` that holds it. */
export class Clip {
  readonly tracks: readonly ClipTrack[];
  readonly events: readonly ClipEvent[];
  readonly times: number;
  readonly pingPong: boolean;
  readonly speed: number;
  readonly interval: number;

  constructor(
    readonly name: string,
    /** Seconds of one round. */
    readonly length: number,
    options: ClipOptions = {},
  ) {
    this.tracks = options.tracks ?? [];
    this.events = [...(options.events ?? [])].sort((a, b) => a.seconds - b.seconds);
    this.times = options.times ?? 1;
    this.pingPong = options.pingPong ?? false;
    this.speed = options.speed ?? 1;
    this.interval = options.interval ?? 0;
  }
}

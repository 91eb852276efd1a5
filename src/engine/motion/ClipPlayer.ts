import { Component } from '../core/Component';
import type { Clip } from './Clip';

declare module '../core/Node' {
  interface NodeEvents {
    /** A clip has come to its end by itself. */
    clipFinished: [name: string];
    /** A clip has ended, by itself or by `stop`; not when another one replaced it. */
    clipStopped: [name: string];
  }
}

export interface ClipPlayOptions {
  /** 0 is for ever; the clip's own number when absent. */
  times?: number;
  speed?: number;
  /** Seconds into the clip. */
  from?: number;
}

/** Plays clips on its node and what is below it. */
export class ClipPlayer extends Component {
  static override readonly className: string = 'ClipPlayer';
  static override readonly settings: readonly string[] = ['clips', 'defaultClip', 'speed', 'playOnLoad'];

  clips: Clip[] = [];
  /** Name of the clip that plays when none is named. */
  defaultClip = '';
  /** On top of the speed of each clip. */
  speed = 1;
  playOnLoad = false;

  /** The clip that plays, else null. */
  get current(): Clip | null {
    return null;
  }

  /**
   * By name, by position in the list, or the default clip; a clip that plays is replaced and ends silently.
   * `done` runs once when this very clip ends by itself.
   */
  play(_which: string | number = this.defaultClip, _options: ClipPlayOptions = {}, _done?: () => void): void {}

  /** Everything stays where it is. */
  stop(): void {}

  /** Shows a moment of a clip without playing it. */
  sample(_seconds: number, _which: string | number = this.defaultClip): void {}

  /** Back to the first moment of the clip that plays, or was played last. */
  rewind(): void {}

  find(_which: string | number = this.defaultClip): Clip | null {
    return null;
  }

  /** Seconds of one round; 0 for an unknown clip. */
  lengthOf(which: string | number = this.defaultClip): number {
    return this.find(which)?.length ?? 0;
  }
}

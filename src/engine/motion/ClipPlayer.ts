import { Component, methodOf } from '../core/Component';
import { director } from '../core/Director';
import { guarded, warnOnce } from '../core/errors';
import { BoundTrack } from './BoundTrack';
import type { Clip, ClipEvent } from './Clip';
import { Playback } from './Playback';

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
  /** Name of the clip that plays when none is named; the first one when empty. */
  defaultClip = '';
  /** Multiplies the speed of each clip. */
  speed = 1;
  playOnLoad = false;

  private _playback: Playback<ClipEvent> | null = null;
  private _playing = '';
  private _clip: Clip | null = null;
  private _tracks: BoundTrack[] = [];

  override onLoad(): void {
    if (this.playOnLoad && !this.isPlaying) this.play();
  }

  /** The clip that plays or was played last, else null. */
  get current(): Clip | null {
    return this._clip;
  }

  get isPlaying(): boolean {
    return this._playback !== null && !this._playback.over;
  }

  /** Seconds into the current clip. */
  get time(): number {
    return this._playback?.time ?? 0;
  }

  /**
   * Plays a clip, by its name or its position in `clips`, or else the default one. A clip that is playing is replaced
   * and ends silently. `done` runs once, when this very clip has ended by itself; for an unknown clip that is the next
   * frame.
   */
  play(which: string | number = this.defaultClip, options: ClipPlayOptions = {}, done?: () => void): void {
    this._playback?.stop();
    if (!this.isValid) return;
    const clip = this._use(which);
    const name = clip?.name ?? String(which);
    const playback = new Playback<ClipEvent>(
      this,
      {
        show: () => this._show(),
        reach: (event) => this._call(event),
        finish: () => this._finish(name, done),
      },
      clip?.length ?? 0,
      clip ? (options.times ?? clip.times) : 1,
      (options.speed ?? 1) * (clip?.speed ?? 1),
      clip?.events,
    );
    playback.interval = clip?.interval ?? 0;
    playback.jump(options.from ?? 0);
    this._playback = playback;
    this._playing = name;
    director.tasks.start(playback);
    this._show();
  }

  /** Stops the clip; everything that it moves stays where it is. */
  stop(): void {
    if (!this.isPlaying) return;
    this._playback?.stop();
    this.node.emit('clipStopped', this._playing);
  }

  /** Shows a moment of a clip; one that plays ends silently. */
  sample(seconds: number, which: string | number = this.defaultClip): void {
    this._playback?.stop();
    this._use(which);
    for (const track of this._tracks) track.show(seconds);
  }

  /** Sets the current clip back to its first moment; if it is playing, it plays on from there. */
  rewind(): void {
    const playback = this._playback;
    if (!playback) return;
    playback.round = 0;
    playback.jump(0);
    this._show();
  }

  find(which: string | number = this.defaultClip): Clip | null {
    if (typeof which === 'number') return this.clips[which] ?? null;
    return (which === '' ? this.clips[0] : this.clips.find((clip) => clip.name === which)) ?? null;
  }

  /** Seconds that the clip takes to play once; 0 for an unknown clip. */
  lengthOf(which: string | number = this.defaultClip): number {
    return this.find(which)?.length ?? 0;
  }

  private _use(which: string | number): Clip | null {
    const clip = this.find(which);
    if (!clip) warnOnce(`"${this.node.name}" has no clip "${which}"`);
    this._clip = clip;
    this._tracks = clip?.tracks.flatMap((track) => BoundTrack.bind(track, this.node, clip.name)) ?? [];
    return clip;
  }

  private _show(): void {
    const playback = this._playback;
    if (!playback) return;
    const isBackwards = this._clip?.pingPong && playback.round % 2 === 1;
    const seconds = isBackwards ? playback.length - playback.time : playback.time;
    for (const track of this._tracks) track.show(seconds);
  }

  private _call({ component: name, handler, texts = [] }: ClipEvent): void {
    const method = methodOf(this.node.getComponent(name), handler);
    if (!method) warnOnce(`clip "${this._playing}" calls ${name}.${handler}, which doesn't exist`);
    else guarded(`clip "${this._playing}" calling ${name}.${handler}`, () => method(...texts));
  }

  private _finish(name: string, done?: () => void): void {
    this.node.emit('clipFinished', name);
    this.node.emit('clipStopped', name);
    if (done && this.isValid) guarded(`end of clip "${name}"`, done);
  }
}

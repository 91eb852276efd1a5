import type { Component } from '../core/Component';
import { director } from '../core/Director';
import { Task } from '../core/Task';
import { HAIR } from '../core/Timer';

export interface Moment {
  readonly seconds: number;
}

/** What a playback does: it moves a clip's tracks, or the pictures of a skeleton. */
export interface Played<M extends Moment> {
  show(): void;
  reach(moment: M): void;
  /** Called once, after the last round. */
  finish(): void;
}

/** Plays rounds of the same length, and reaches the moments of each round in the order of their times. */
export class Playback<M extends Moment = Moment> extends Task {
  /** Seconds into the round. */
  time = 0;
  round = 0;
  /** Seconds between two calls of `show`; 0 calls it in every frame. */
  interval = 0;
  private _nextMoment = 0;
  private _lastPicture = -1;

  constructor(
    private readonly _player: Component & { speed: number },
    private readonly _played: Played<M>,
    public length: number,
    /** 0 is for ever. */
    readonly times: number,
    readonly speed: number,
    public moments: readonly M[] = [],
  ) {
    super(_player.node, _player);
    this.ignoreSpeed = _player.ignoreSpeed;
  }

  /** Goes on from `seconds` into the round; moments before that are skipped. */
  jump(seconds: number): void {
    this.time = Math.min(Math.max(0, seconds) || 0, this.length);
    this._nextMoment = this.moments.filter((m) => m.seconds < this.time).length;
  }

  step(dt: number): void {
    if (this.times === 0 && this.node?.standsStill) return;
    const passed = dt * this.speed * this._player.speed;
    if (!(passed > 0) && this.length > 0) return;
    let time = this.time + passed;
    for (;;) {
      const isRoundOver = time >= this.length - HAIR;
      if (!this._reach(isRoundOver ? Number.POSITIVE_INFINITY : time)) return;
      if (!isRoundOver) break;
      this.round++;
      this._nextMoment = 0;
      if (this.times > 0 && this.round >= this.times) {
        this.time = this.length;
        this.over = true;
        this._played.show();
        this._played.finish();
        return;
      }
      // A loop without any length stands still.
      time = this.length > 0 ? Math.max(0, time - this.length) : 0;
      if (this.length <= HAIR) break;
    }
    this.time = time;
    this._show();
  }

  private _show(): void {
    if (this.interval > 0) {
      // All playbacks show in the same frames: where nothing else moves, no frame has to be drawn in between.
      const picture = Math.floor(director.time / this.interval);
      if (picture === this._lastPicture) return;
      this._lastPicture = picture;
    }
    this._played.show();
  }

  /** Reaches all moments up to `time`; false when one of them has stopped, replaced, paused or rewound the playback. */
  private _reach(time: number): boolean {
    while (this._nextMoment < this.moments.length && this.moments[this._nextMoment]!.seconds <= time + HAIR) {
      const moment = this.moments[this._nextMoment]!;
      const next = ++this._nextMoment;
      this._played.reach(moment);
      if (this.over || this._nextMoment !== next) return false;
      if (this.paused) {
        this.time = Math.min(moment.seconds, this.length);
        return false;
      }
    }
    return true;
  }
}

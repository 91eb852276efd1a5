import type { Component } from './Component';
import { reportError } from './errors';
import type { Node } from './Node';

export interface TimerOptions {
  /** How often a repeating timer fires; for ever when absent. */
  times?: number;
  /** Seconds before the first call; one interval when absent. */
  delay?: number;
  /** Runs at normal speed whatever the global speed is. */
  ignoreSpeed?: boolean;
}

/** Sums of frame times miss a whole second by a hair; that must not cost a frame. */
const HAIR = 1e-6;

export class Timer {
  paused = false;
  over = false;

  constructor(
    readonly node: Node | null,
    readonly component: Component | null,
    readonly callback: (dt: number) => void,
    readonly interval: number,
    public timesLeft: number,
    public left: number,
    readonly ignoreSpeed: boolean,
    readonly order: number,
  ) {}
}

/** Timers of one frame fire by their due time, those due together in the order in which they were set. */
export class TimerList {
  private _timers: Timer[] = [];
  private _count = 0;
  private _ofThisFrame = 0;

  /** A timer set after this call counts from the next frame on. */
  beginFrame(): void {
    this._ofThisFrame = this._timers.length;
  }

  add(
    node: Node | null,
    component: Component | null,
    callback: (dt: number) => void,
    interval: number,
    options: TimerOptions = {},
  ): Timer {
    const step = Math.max(0, interval) || 0;
    const delay = Math.max(0, options.delay ?? step) || 0;
    const times = options.times ?? Number.POSITIVE_INFINITY;
    const timer = new Timer(node, component, callback, step, times, delay, options.ignoreSpeed ?? false, this._count++);
    if (node?.isValid === false || component?.isValid === false || times < 1) timer.over = true;
    else {
      this._timers.push(timer);
      node?.timers.push(timer);
    }
    return timer;
  }

  run(dt: number, realDt: number): void {
    const timers = this._timers;
    const due: Timer[] = [];
    for (let i = 0; i < this._ofThisFrame; i++) {
      const timer = timers[i];
      if (timer.over || timer.paused) continue;
      timer.left -= timer.ignoreSpeed ? realDt : dt;
      if (timer.left <= HAIR) due.push(timer);
    }
    if (due.length > 1) due.sort((a, b) => a.left - b.left || a.order - b.order);
    for (const timer of due) this._fire(timer, dt);
    this._forgetEnded();
  }

  clear(): void {
    for (const timer of this._timers) timer.over = true;
    this._timers = [];
    this._ofThisFrame = 0;
  }

  get size(): number {
    return this._timers.length;
  }

  private _fire(timer: Timer, dt: number): void {
    // At high speed a frame holds several intervals, and each of them counts.
    do {
      if (timer.over || timer.paused) return;
      timer.timesLeft--;
      timer.left += timer.interval;
      if (timer.timesLeft < 1) timer.over = true;
      try {
        timer.callback.call(timer.component, timer.interval || dt);
      } catch (error) {
        reportError(error, `timer of ${timer.component?.constructor.name ?? timer.node?.name ?? 'the director'}`);
      }
    } while (timer.left <= HAIR && timer.interval > 0);
    if (timer.interval === 0) timer.left = 0;
  }

  private _forgetEnded(): void {
    const timers = this._timers;
    let kept = 0;
    for (let i = 0; i < timers.length; i++) {
      const timer = timers[i];
      if (!timer.over) timers[kept++] = timer;
      else if (timer.node) {
        const own = timer.node.timers;
        const at = own.indexOf(timer);
        if (at >= 0) own.splice(at, 1);
      }
    }
    timers.length = kept;
  }
}

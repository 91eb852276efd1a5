import type { Component } from './Component';
import { reportError } from './errors';
import type { Node } from './Node';
import { takeOut } from './takeOut';

export interface TimerOptions {
  /** How often a repeating timer fires; for ever when absent. */
  times?: number;
  /** Seconds before the first call; one interval when absent. */
  delay?: number;
  /** Runs at normal speed whatever the global speed is. */
  ignoreSpeed?: boolean;
}

/**
 * Seconds. Sums of frame times miss a whole second by a hair, which must neither delay a timer by a frame nor change
 * the order.
 */
export const HAIR = 1e-6;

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
  private readonly _due: Timer[] = [];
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
    const count = this._ofThisFrame;
    const due = this._due;
    let kept = 0;
    let isInOrder = true;
    // What is over is dropped on the way, at the latest in the next frame.
    for (let i = 0; i < count; i++) {
      const timer = timers[i]!;
      if (timer.over) {
        takeOut(timer.node?.timers, timer);
        continue;
      }
      if (kept !== i) timers[kept] = timer;
      kept++;
      if (timer.paused) continue;
      timer.left -= timer.ignoreSpeed ? realDt : dt;
      if (timer.left > HAIR) continue;
      if (due.length > 0 && due[due.length - 1]!.left > timer.left + HAIR) isInOrder = false;
      due.push(timer);
    }
    if (kept < count) timers.splice(kept, count - kept);
    if (!isInOrder) due.sort((a, b) => Math.round((a.left - b.left) / HAIR) || a.order - b.order);
    for (let i = 0; i < due.length; i++) this._fire(due[i]!, due[i]!.ignoreSpeed ? realDt : dt);
    due.length = 0;
  }

  clear(): void {
    for (const timer of this._timers) timer.over = true;
    this._timers = [];
    this._ofThisFrame = 0;
  }

  /** Number of timers that aren't over. */
  get size(): number {
    return this._timers.filter((timer) => !timer.over).length;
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
}

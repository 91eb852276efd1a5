import { reportError } from '#engine';
import { type After, runSteps, type Steps, type Stop, together, type Wait } from './steps';

interface Due {
  at: number;
  order: number;
  run: () => void;
}

const isBefore = (a: Due, b: Due): boolean => a.at < b.at || (a.at === b.at && a.order < b.order);

/** Battle time. Everything due runs at its own moment, so neither frame rate nor speed changes what happens. */
export class BattleClock {
  now = 0;
  /** Called when nothing is due any more. True if something is due again after the call. */
  onIdle: (() => boolean) | null = null;
  private readonly _heap: Due[] = [];
  private _count = 0;
  private _isOver = false;

  /** Calls `run` later, never inside this call. What is due at one moment runs in the order in which it was set. */
  readonly after: After = (seconds, run) => {
    if (this._isOver) return;
    const due = { at: this.now + Math.max(0, seconds), order: this._count++, run };
    const heap = this._heap;
    let i = heap.length;
    heap.push(due);
    while (i > 0) {
      const up = (i - 1) >> 1;
      if (!isBefore(due, heap[up]!)) break;
      heap[i] = heap[up]!;
      i = up;
    }
    heap[i] = due;
  };

  run<R>(steps: Steps<R>, done?: (result: R | undefined) => void): Stop {
    return runSteps(this.after, steps, done);
  }

  all(list: readonly (Steps<unknown> | Wait)[]): Wait {
    return together(this.after, list);
  }

  /** Called once a frame, with the seconds of game time that the frame took. */
  advance(seconds: number): void {
    const end = this.now + seconds;
    for (;;) {
      const first = this._heap[0];
      if (first && first.at <= end) this._next();
      else if (first || !this.onIdle?.()) break;
    }
    this.now = end;
  }

  /** Without a screen: runs all that is to come at once, up to the battle time `limit`. False if something was left. */
  finish(limit = Number.POSITIVE_INFINITY): boolean {
    for (;;) {
      const first = this._heap[0];
      if (!first) {
        if (!this.onIdle?.()) return true;
      } else if (first.at > limit) return false;
      else this._next();
    }
  }

  /** Stops the clock for good: whatever waits, or is set from now on, never runs. */
  end(): void {
    this._isOver = true;
    this.onIdle = null;
    this._heap.length = 0;
  }

  private _next(): void {
    const heap = this._heap;
    const first = heap[0]!;
    const last = heap.pop()!;
    if (heap.length > 0) {
      let i = 0;
      for (;;) {
        let child = 2 * i + 1;
        if (child >= heap.length) break;
        if (child + 1 < heap.length && isBefore(heap[child + 1]!, heap[child]!)) child++;
        if (!isBefore(heap[child]!, last)) break;
        heap[i] = heap[child]!;
        i = child;
      }
      heap[i] = last;
    }
    this.now = first.at;
    try {
      first.run();
    } catch (error) {
      reportError(error, 'a moment of a battle');
    }
  }
}

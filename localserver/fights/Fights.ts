import { Worker } from 'node:worker_threads';
import type { JobName, OrderOf, ResultOf } from './jobs';
import type { Message } from './worker';

/** A worker doesn't take over how its parent reads TypeScript. */
const START = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('./worker.ts', import.meta.url).href)});
});`;

const LONGEST = 5000;

/** Endless runs are long, and come last; nobody waits for an adventure of rivals yet. All others have a match that waits. */
const patience: { readonly [J in JobName]?: number } = { adventure: 1, endless: 2 };
const patienceOf = (job: JobName): number => patience[job] ?? 0;

interface Waiting extends Message {
  isWanted(): boolean;
  done(result: unknown): void;
}

/** One thread that stays. It gets one job at a time, so that its clock measures this one and not those before it. */
export class Fights {
  private _worker: Worker | null = null;
  private _isReady = false;
  private readonly _waiting: Waiting[] = [];
  private _current: Waiting | null = null;
  private _timer: NodeJS.Timeout | undefined;

  constructor(
    private readonly _start = () => new Worker(START, { eval: true }),
    private readonly _longest = LONGEST,
  ) {}

  /** Jobs that aren't done yet. */
  get waiting(): number {
    return this._waiting.length + (this._current ? 1 : 0);
  }

  /**
   * Null when the job has failed or has taken too long, or when nobody wanted it any more as its turn came. There is no
   * answer once the server closes.
   */
  ask<J extends JobName>(job: J, order: OrderOf<J>, isWanted = () => true): Promise<ResultOf<J> | null> {
    return new Promise((resolve) => {
      this._queue({ job, order, isWanted, done: (result) => resolve(result as ResultOf<J> | null) });
      this._next();
    });
  }

  private _queue(waiting: Waiting): void {
    const place = this._waiting.findIndex(({ job }) => patienceOf(job) > patienceOf(waiting.job));
    this._waiting.splice(place < 0 ? this._waiting.length : place, 0, waiting);
  }

  private _next(): void {
    if (this._current) return;
    while (this._waiting[0]?.isWanted() === false) this._waiting.shift()!.done(null);
    if (this._waiting.length === 0) return;
    this._worker ??= this._begin();
    if (!this._isReady) return;
    const next = this._waiting.shift()!;
    const worker = this._worker;
    this._current = next;
    this._timer = setTimeout(() => this._fail(worker, new Error(`${next.job} takes too long`)), this._longest);
    try {
      worker.postMessage({ job: next.job, order: next.order } satisfies Message);
    } catch (error) {
      // What can't even be sent has nothing to do with the thread.
      console.error('a fight could not be sent', error);
      this._finish(null);
      this._next();
    }
  }

  private _begin(): Worker {
    const worker = this._start();
    worker.on('message', (message: unknown) => {
      if (worker !== this._worker) return;
      if (message === 'ready') this._isReady = true;
      else this._finish(message);
      this._next();
    });
    worker.on('error', (error) => this._fail(worker, error));
    return worker;
  }

  private _finish(result: unknown): void {
    clearTimeout(this._timer);
    const current = this._current;
    this._current = null;
    current?.done(result);
  }

  /** The job under way is given up; those that wait don't suffer for it. */
  private _fail(worker: Worker, error: unknown): void {
    if (worker !== this._worker) return;
    console.error('a fight could not be computed', error);
    void worker.terminate();
    this._worker = null;
    this._isReady = false;
    // Without a job the thread hasn't even started: the next one is given up, so that this comes to an end.
    this._current ??= this._waiting.shift() ?? null;
    this._finish(null);
    this._next();
  }

  async close(): Promise<void> {
    clearTimeout(this._timer);
    const worker = this._worker;
    this._worker = null;
    this._waiting.length = 0;
    await worker?.terminate();
  }
}

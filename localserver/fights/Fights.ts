import { Worker } from 'node:worker_threads';
import type { JobName, OrderOf, ResultOf } from './jobs';
import type { Message } from './worker';

/** Starts the worker with the TypeScript loader, which it doesn't take over from its parent. */
const START = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('./worker.ts', import.meta.url).href)});
});`;

const LONGEST = 5000;

/**
 * Priorities of jobs, the lowest number first. A match waits for those that aren't listed, so they have 0. Nobody waits
 * for an adventure of rivals yet; endless runs are long, and come last.
 */
const patience: { readonly [J in JobName]?: number } = { adventure: 1, endless: 2 };
const patienceOf = (job: JobName): number => patience[job] ?? 0;

interface Waiting extends Message {
  isWanted(): boolean;
  done(result: unknown): void;
}

/**
 * One thread for all jobs. It gets one job at a time, so that the time limit measures only this job, not those before
 * it.
 */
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
   * Has the thread do a job, and returns its result: null if the job failed, took too long, or wasn't wanted any more
   * when its turn came. There is no answer once the server closes.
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
      // The job couldn't even be sent to the thread, so the thread needn't be replaced.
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

  /** Gives up the current job and ends the thread. The jobs that wait get a new thread. */
  private _fail(worker: Worker, error: unknown): void {
    if (worker !== this._worker) return;
    console.error('a fight could not be computed', error);
    void worker.terminate();
    this._worker = null;
    this._isReady = false;
    // Without a current job, the thread failed while starting. The next job is given up, so that this comes to an end.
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

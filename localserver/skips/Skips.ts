import { Worker } from 'node:worker_threads';
import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import type { PlayerKey } from '../store';
import type { SkipOrder } from './fightOut';

/** The others wait: the requests of everybody need a processor, too. */
const MOST_THREADS = 2;

/** A worker doesn't take over how its parent reads TypeScript. */
const START = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('./worker.ts', import.meta.url).href)});
});`;

interface Skip {
  order: SkipOrder;
  /** Null while it waits. */
  worker: Worker | null;
  result: SkippedFight | null;
}

/** Endless runs that are being fought out, or have been, beside the requests of all others. */
export class Skips {
  private readonly _skips = new Map<string, Skip>();
  private _threads = 0;

  constructor(private readonly _work = (order: SkipOrder) => new Worker(START, { eval: true, workerData: order })) {}

  begin(player: PlayerKey, order: SkipOrder): void {
    this.forget(player);
    this._skips.set(player.join(), { order, worker: null, result: null });
    this._startNext();
  }

  /** The player fights on by himself, or his run is over. */
  forget(player: PlayerKey): void {
    const skip = this._skips.get(player.join());
    this._skips.delete(player.join());
    void skip?.worker?.terminate();
  }

  stateOf(player: PlayerKey): { skipState: SkipState; skipResult?: SkippedFight } {
    const skip = this._skips.get(player.join());
    if (!skip) return { skipState: SkipState.none };
    return skip.result ? { skipState: SkipState.done, skipResult: skip.result } : { skipState: SkipState.underWay };
  }

  async close(): Promise<void> {
    const skips = [...this._skips.values()];
    this._skips.clear();
    await Promise.all(skips.map(({ worker }) => worker?.terminate()));
  }

  private _startNext(): void {
    for (const [player, skip] of this._skips)
      if (!skip.worker && this._threads < MOST_THREADS) skip.worker = this._start(player, skip);
  }

  private _start(player: string, skip: Skip): Worker {
    const worker = this._work(skip.order);
    this._threads++;
    worker.once('message', (result: SkippedFight) => {
      skip.result = result;
    });
    worker.once('error', (error) => {
      console.error('an endless run could not be fought out', error);
      if (this._skips.get(player) === skip) this._skips.delete(player);
    });
    worker.once('exit', () => {
      this._threads--;
      this._startNext();
    });
    return worker;
  }
}

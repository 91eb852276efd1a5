import { Worker } from 'node:worker_threads';
import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import type { PlayerKey } from '../store';
import type { SkipOrder } from './fightOut';

/** A worker doesn't take over how its parent reads TypeScript. */
const START = `import('tsx/esm/api').then(({ register }) => {
  register();
  return import(${JSON.stringify(new URL('./worker.ts', import.meta.url).href)});
});`;

interface Skip {
  worker: Worker;
  result: SkippedFight | null;
}

/** Endless runs that are being fought out, or have been, beside the requests of all others. */
export class Skips {
  private readonly _skips = new Map<string, Skip>();

  begin(player: PlayerKey, order: SkipOrder): void {
    this.forget(player);
    const worker = new Worker(START, { eval: true, workerData: order });
    const skip: Skip = { worker, result: null };
    this._skips.set(player.join(), skip);
    worker.once('message', (result: SkippedFight) => {
      skip.result = result;
    });
    worker.once('error', (error) => {
      console.error('an endless run could not be fought out', error);
      if (this._skips.get(player.join()) === skip) this.forget(player);
    });
  }

  /** The player fights on by himself, or his run is over. */
  forget(player: PlayerKey): void {
    void this._skips.get(player.join())?.worker.terminate();
    this._skips.delete(player.join());
  }

  stateOf(player: PlayerKey): { skipState: SkipState; skipResult?: SkippedFight } {
    const skip = this._skips.get(player.join());
    if (!skip) return { skipState: SkipState.none };
    return skip.result ? { skipState: SkipState.done, skipResult: skip.result } : { skipState: SkipState.underWay };
  }

  async close(): Promise<void> {
    await Promise.all([...this._skips.values()].map(({ worker }) => worker.terminate()));
  }
}

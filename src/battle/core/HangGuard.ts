import { reportError } from '#engine';
import type { BattleClock } from './BattleClock';
import type { Steps, Stop, Wait } from './steps';

interface Running {
  stop: Stop | null;
  resume: () => void;
}

/** Waits for steps that may themselves wait for what never comes. They can be ended, so that the battle goes on. */
export class HangGuard {
  private _running: Running | null = null;

  constructor(
    private readonly _clock: BattleClock,
    /** What is reported when steps had to be ended. */
    private readonly _fault: string,
  ) {}

  /** Runs the steps, and waits until they are over. `take` gets their result, unless they had to be ended. */
  run<R>(steps: Steps<R>, take?: (result: R | undefined) => void): Wait {
    return (resume) => {
      const running: Running = { stop: null, resume };
      this._running = running;
      running.stop = this._clock.run(steps, (result) => {
        if (this._running === running) this._running = null;
        take?.(result);
        resume();
      });
      return running.stop;
    };
  }

  /** Ends the steps that run now. False if there are none. */
  letGo(): boolean {
    const running = this._running;
    if (!running) return false;
    this._running = null;
    reportError(new Error(this._fault), 'battle');
    running.stop?.();
    running.resume();
    return true;
  }

  /** Leaves the steps that run now to themselves: `letGo` no longer ends them. */
  forget(): void {
    this._running = null;
  }
}

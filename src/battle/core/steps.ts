import { reportError } from '#engine';

export type Stop = () => void;

/**
 * What steps can wait for: seconds of battle time, or a function that calls `resume` once when the wait is over. It may
 * return a `Stop` that ends the wait early.
 */
export type Wait = number | ((resume: () => void) => unknown);

/**
 * What happens one after the other; `yield` waits. The end of the generator is the only completion: there is no
 * callback to forget or to call twice.
 */
export type Steps<R = void> = Generator<Wait, R, void>;

export type After = (seconds: number, run: () => void) => void;

/**
 * Runs steps up to their first wait at once, and the rest as the waits end. `done` is called exactly once, also after
 * an error, which is reported and ends the steps. Steps that are stopped never go on, and `done` isn't called.
 */
export function runSteps<R>(after: After, steps: Steps<R>, done?: (result: R | undefined) => void): Stop {
  let isOver = false;
  let stopWait: Stop | null = null;

  const end = (result?: R): void => {
    if (isOver) return;
    isOver = true;
    done?.(result);
  };

  const go = (): void => {
    if (isOver) return;
    stopWait = null;
    let step: IteratorResult<Wait, R>;
    try {
      step = steps.next();
    } catch (error) {
      reportError(error, 'steps of a battle');
      end();
      return;
    }
    if (step.done) end(step.value);
    else if (typeof step.value === 'number') after(step.value, go);
    else {
      let isOpen = true;
      const resume = (): void => {
        if (!isOpen) return;
        isOpen = false;
        go();
      };
      try {
        const stop = step.value(resume);
        if (isOpen && typeof stop === 'function') stopWait = stop as Stop;
      } catch (error) {
        reportError(error, 'a wait of a battle');
        resume();
      }
    }
  };

  go();
  return () => {
    if (isOver) return;
    isOver = true;
    stopWait?.();
  };
}

function* waiting(wait: Wait): Steps {
  yield wait;
}

/** Runs steps and waits at the same time, started in their order. All is over when the last one is done. */
export const together =
  (after: After, list: readonly (Steps<unknown> | Wait)[]): Wait =>
  (resume) => {
    let left = list.length;
    if (left === 0) {
      resume();
      return;
    }
    const stops = list.map((one) =>
      runSteps(after, typeof one === 'object' ? one : waiting(one), () => {
        if (--left === 0) resume();
      }),
    );
    return () => {
      for (const stop of stops) stop();
    };
  };

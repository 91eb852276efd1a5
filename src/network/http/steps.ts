import { services, wait } from '#engine';

/** Work that may be interrupted at each `yield`. */
export type Steps<T> = Generator<void, T>;

/** No touch waits longer than this for a step. */
const SLICE_MS = 25;

export function allOf<T>(steps: Steps<T>): T {
  for (;;) {
    const { done, value } = steps.next();
    if (done) return value;
  }
}

/** Lets frames and touches come in between. */
export async function inSlices<T>(steps: Steps<T>): Promise<T> {
  for (;;) {
    const begun = services.wall.now();
    do {
      const { done, value } = steps.next();
      if (done) return value;
    } while (services.wall.now() - begun < SLICE_MS);
    await wait(0);
  }
}

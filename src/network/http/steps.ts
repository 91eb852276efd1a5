import { services, wait } from '#engine';

/** Work that may be interrupted at each `yield`. */
export type Steps<T> = Generator<void, T>;

/** How long steps run before frames and touches have their turn. */
const SLICE_MS = 25;

export function allOf<T>(steps: Steps<T>): T {
  for (;;) {
    const { done, value } = steps.next();
    if (done) return value;
  }
}

/** Runs the steps a slice at a time, with frames and touches in between. */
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

import { type Component, wait } from '#engine';

const PAUSE_MS = 5000;

/** Asks for what a page can't be shown without until somebody answers. False when the page is gone before. */
export async function untilKnown(page: Component, ask: () => Promise<boolean>): Promise<boolean> {
  while (page.isValid) {
    if (await ask()) return page.isValid;
    await wait(PAUSE_MS);
  }
  return false;
}

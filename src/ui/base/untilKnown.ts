import { type Component, wait } from '#engine';
import { CommonRequest } from '#src/network/requests/CommonRequest';

const PAUSE_MS = 5000;

/**
 * Repeats a request that a page can't be shown without, until it succeeds; only the first failure is told to the
 * player. False when the page is gone before.
 */
export async function untilKnown(page: Component, ask: () => Promise<boolean>): Promise<boolean> {
  const again = (): Promise<boolean> => CommonRequest.getInstance().unasked(ask);
  for (let next = ask; page.isValid; next = again) {
    if (await next()) return page.isValid;
    await wait(PAUSE_MS);
  }
  return false;
}

import type { Page, Route } from 'playwright-core';
import { unscramble } from '#src/network/http/scramble';

/** How long the game waits before it sends a request again. */
const RETRY_MS = 3000;
const LATE_MS = 400;

/** The server carries out everything, but its first reply to each request is lost, and every third one comes late. */
export const loseReplies = (page: Page): Promise<void> => lose(page, (id, path) => id ?? path);

/** The same, but only for requests that may be carried out only once. */
export const loseClaims = (page: Page): Promise<void> => lose(page, (id) => id);

/** `nameOf` gives all attempts at one request the same name; undefined for requests whose replies always arrive. */
async function lose(page: Page, nameOf: (id: string | undefined, path: string) => string | undefined): Promise<void> {
  await page.addInitScript((retry) => {
    const wait = window.setTimeout;
    const soon = (then: () => void, ms?: number) => wait(then, ms === retry ? 30 : ms);
    window.setTimeout = soon as typeof window.setTimeout;
  }, RETRY_MS);
  const lost = new Set<string>();
  let key = '';
  let replies = 0;
  const answer = async (route: Route): Promise<void> => {
    const request = route.request();
    const reply = await route.fetch();
    const { pathname } = new URL(request.url());
    if (pathname.endsWith('getSessionKey')) key = (await reply.json()).session_key;
    const id = nameOf(requestId(request.postData(), key), pathname);
    if (id && !lost.has(id)) {
      lost.add(id);
      await route.abort();
      return;
    }
    if (++replies % 3 === 0) await new Promise((late) => setTimeout(late, LATE_MS));
    await route.fulfill({ response: reply });
  };
  // The page may be gone by then.
  await page.route(/\/data2?\//, (route) => answer(route).catch(() => {}));
}

/** Returns the request's id, which all attempts share. */
function requestId(body: string | null, key: string): string | undefined {
  const { parm } = JSON.parse(body ?? '{}');
  const text = parm && key ? unscramble(parm, key) : body;
  return /"requestId":"([^"]+)"/.exec(text ?? '')?.[1];
}

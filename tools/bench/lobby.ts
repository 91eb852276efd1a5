import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { asRegular } from '#tools/regular';

declare global {
  interface Window {
    /** Milliseconds in which the page sent pictures to the graphics card. */
    uploading: number;
  }
}

export interface Opening {
  ms: number;
  /** Milliseconds of each part of the opening, and those spent on uploads and on the server during these parts. */
  parts: Record<string, number>;
}

export const LOBBY = 'resMainUI/prefabs/MainUI';

/** A phone at the edge of its network. */
const SLOW_LINE = { offline: false, latency: 400, downloadThroughput: 50 * 1024, uploadThroughput: 50 * 1024 };

/** Visits the game for the first time, so that the server has a record for later visits. */
export async function leaveRecord(browser: Browser, address: string): Promise<void> {
  const { page } = await openPage(browser, address, { before: asRegular });
  await lobbyOpens(page);
  const saved = page.waitForResponse((response) => response.url().includes('saveBigData'));
  await page.evaluate(() => window.gg.userMgr.saveData(1));
  await saved;
  await page.context().close();
}

/** Opens the game in an empty browser. On a slow line the time ends only when all pictures of the lobby have come. */
export async function openLobby(
  browser: Browser,
  address: string,
  { isSlow = false, player = '' } = {},
): Promise<Opening> {
  const { page } = await openPage(browser, address, {
    path: player && `?player=${player}`,
    before: async (fresh) => {
      await fresh.addInitScript(countUploads);
      if (!isSlow) return;
      const line = await fresh.context().newCDPSession(fresh);
      await line.send('Network.emulateNetworkConditions', SLOW_LINE);
    },
  });
  await lobbyOpens(page);
  const opening = await readTimes(page);
  if (isSlow) {
    // From the mark `quiet` on, the game downloads what will be needed later, which doesn't count.
    const quiet = await page.waitForFunction(() => performance.getEntriesByName('quiet')[0]?.startTime);
    const until = (await quiet.jsonValue())!;
    const ends = (await downloads(page, '.webp')).map(({ end }) => end);
    const last = Math.max(opening.ms, ...ends.filter((end) => end <= until));
    opening.parts['missing pictures'] = last - opening.ms;
    opening.ms = last;
  }
  await page.context().close();
  return opening;
}

export const lobbyOpens = (page: Page) =>
  page.waitForFunction((lobby) => window.gg?.panelRouter.getShowPanel().includes(lobby) ?? false, LOBBY, {
    polling: 'raf',
  });

/** Adds up the time of uploads in `window.uploading`. Runs in the page before the game. */
function countUploads(): void {
  window.uploading = 0;
  const gl = WebGL2RenderingContext.prototype as unknown as Record<string, (...values: unknown[]) => void>;
  for (const name of ['texImage2D', 'texSubImage2D', 'generateMipmap']) {
    const send = gl[name]!;
    gl[name] = function (...values) {
      const start = performance.now();
      send.apply(this, values);
      window.uploading += performance.now() - start;
    };
  }
}

async function readTimes(page: Page): Promise<Opening> {
  const [ms, uploads, firstPicture] = await page.evaluate(() => [
    performance.now(),
    window.uploading,
    performance.getEntriesByName('first-picture')[0]!.startTime,
  ]);
  const answers = await downloads(page, 'data/');
  const endOf = (name: string): number =>
    Math.max(...answers.filter(({ url }) => url.includes(name)).map((a) => a.end));
  const [login, tables] = [endOf('userInfo/login'), endOf('config/')];
  return {
    ms,
    parts: {
      'to the first picture': firstPicture,
      'to the login': login - firstPicture,
      'to the tables': tables - login,
      'to the lobby': ms - tables,
      'of it for uploads': uploads,
      'of it for the server': answers.reduce((sum, { waited }) => sum + waited, 0),
    },
  };
}

/** The page's downloads from addresses that contain this text. */
const downloads = (page: Page, text: string) =>
  page.evaluate(
    (part) =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
        .filter(({ name }) => name.includes(part))
        .map(({ name, requestStart, responseStart, responseEnd }) => ({
          url: name,
          waited: responseStart - requestStart,
          end: responseEnd,
        })),
    text,
  );

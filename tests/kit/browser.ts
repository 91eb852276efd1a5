import type { Browser, BrowserContext } from 'playwright-core';
import { afterAll, afterEach, test } from 'vitest';
import { type RunningServer, startServer } from '#localserver/main';
import { type GamePage, launchChromium, openPage, type PageOptions } from '#tools/browser';
import { findChromium } from '#tools/findChromium';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';
import { asRegular } from '#tools/regular';

/** Only ends what hangs: busy machines take their time, and the first test builds the game. */
const LIMIT = 900_000;
/** Drawing is what takes longest without a graphics card. */
const COARSE = 0.25;

/** Without a Chromium its tests are left out, except on the build server, where every test has to run. */
export const hasBrowser = !!findChromium() || !!process.env.CI;

interface Visit extends PageOptions {
  /** Others have played before. */
  isNew?: boolean;
}

/** Runs tests in the built game, which is built first if need be. */
export function browserTest(name: string, body: (open: (visit?: Visit) => Promise<GamePage>) => Promise<void>) {
  if (!hasBrowser) {
    test.skip(name, () => {});
    return;
  }
  test(name, { timeout: LIMIT }, async () => {
    const { browser, server } = await (session ??= startSession());
    await body(async ({ isNew = false, ...visit } = {}) => {
      const options = { dpr: COARSE, ...visit };
      const opened = await openPage(browser, server.address, isNew ? options : { before: asRegular, ...options });
      contexts.push(opened.page.context());
      return opened;
    });
  });
}

interface Session {
  browser: Browser;
  server: RunningServer;
}

/** One browser and one server for all tests of a file. */
let session: Promise<Session> | undefined;
const contexts: BrowserContext[] = [];

async function startSession(): Promise<Session> {
  await ensureGameBuilt();
  const server = await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir: 'build/test-data' });
  return { server, browser: await launchChromium() };
}

afterEach(async () => {
  for (const context of contexts.splice(0)) await context.close();
});

afterAll(async () => {
  const running = await session?.catch(() => undefined);
  session = undefined;
  await running?.browser.close();
  await running?.server.close();
});

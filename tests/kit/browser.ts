import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, onTestFinished, test } from 'vitest';
import { type RunningServer, startServer } from '#localserver/main';
import { type GamePage, launchChromium, openPage, type PageOptions } from '#tools/browser';
import { findChromium } from '#tools/findChromium';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';
import { asRegular } from '#tools/regular';

/** Milliseconds after which a single step of a test fails, so that the line of a step that hangs is reported. */
const STEP = 180_000;
/** These tests look at the game's nodes, not at its pixels, and without a graphics card drawing would take longest. */
const DRAWS_NOTHING = '--disable-gl-drawing-for-tests';

/** Without a Chromium its tests are left out, except on the build server, where every test has to run. */
export const hasBrowser = !!findChromium() || !!process.env.CI;

interface Visit extends PageOptions {
  /** Whether the player is new. By default the player has played before. */
  isNew?: boolean;
}

/** Runs tests in the built game, which is built first if need be. */
export function browserTest(name: string, body: (open: (visit?: Visit) => Promise<GamePage>) => Promise<void>) {
  if (!hasBrowser) {
    test.skip(name, () => {});
    return;
  }
  // The first build takes minutes on a slow machine, and mustn't count for the test's time limit.
  beforeAll(ensureGameBuilt, Number.POSITIVE_INFINITY);
  test(name, async () => {
    const { browser, server } = await (session ??= startSession());
    const pages: Page[] = [];
    // Closing its pages ends a test that hangs.
    onTestFinished(async () => {
      for (const page of pages) await page.context().close();
    });
    try {
      await body(async ({ isNew = false, ...visit } = {}) => {
        const opened = await openPage(browser, server.address, isNew ? visit : { before: asRegular, ...visit });
        opened.page.setDefaultTimeout(STEP);
        pages.push(opened.page);
        return opened;
      });
    } catch (error) {
      for (const page of pages) console.error('On the screen stood', await shownOn(page));
      throw error;
    }
  });
}

interface Session {
  browser: Browser;
  server: RunningServer;
  /** The server's records. Players from an earlier day would have other letters and offers than new ones. */
  dataDir: string;
}

/** One browser and one server for all tests of a file. */
let session: Promise<Session> | undefined;

async function startSession(): Promise<Session> {
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-browser-'));
  const server = await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir });
  return { dataDir, server, browser: await launchChromium(DRAWS_NOTHING) };
}

/** The panels from the lowest to the highest, or why they can't be told. */
const shownOn = (page: Page): Promise<unknown> =>
  page.evaluate(() => window.gg.panelRouter.getShowPanel()).catch((error: Error) => error.message);

afterAll(async () => {
  const running = await session?.catch(() => undefined);
  session = undefined;
  await running?.browser.close();
  await running?.server.close();
  if (running) rmSync(running.dataDir, { recursive: true });
});

import { type Browser, chromium, type Page } from 'playwright-core';
import { findChromium } from '#tools/findChromium';

export interface PageOptions {
  /** The page's path below the game's address, with a query if need be. */
  path?: string;
  width?: number;
  height?: number;
  /** Device pixels for each CSS pixel. */
  dpr?: number;
  touch?: boolean;
  /** Prepares the page before anything is loaded. */
  before?: (page: Page) => Promise<unknown>;
}

export interface GamePage {
  page: Page;
  /** What the page has thrown, logged as an error or failed to load so far. */
  errors: string[];
}

/** `more` are further switches of Chromium's command line. */
export async function launchChromium(...more: string[]): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('No Chromium found: install it, or name it in CHROMIUM.');
  // headless machines have no graphics card
  const args = ['--no-sandbox', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];
  // Busy machines take their time.
  return chromium.launch({ executablePath, args: [...args, ...more], timeout: 0 });
}

export async function openPage(browser: Browser, address: string, options: PageOptions = {}): Promise<GamePage> {
  const { path = '', width = 1280, height = 720, dpr = 1, touch = false, before } = options;
  const context = await browser.newContext({ viewport: { width, height }, deviceScaleFactor: dpr, hasTouch: touch });
  // Busy machines take their time; the callers have time limits of their own.
  context.setDefaultTimeout(0);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
  page.on('requestfailed', (request) => {
    const reason = request.failure()?.errorText;
    // Aborted requests are no errors: a reload cuts them off, or the game has waited long enough.
    if (reason !== 'net::ERR_ABORTED') errors.push(`${request.url()}: ${reason}`);
  });
  // tsx adds calls of `__name` to named functions, also to those that are sent to the page.
  await page.addInitScript('globalThis.__name = (made) => made');
  await before?.(page);
  await page.goto(new URL(path, address).href);
  return { page, errors };
}

import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { GROWN } from './grown';
import { lobbyOpens } from './lobby';
import { enterFight } from './rounds';

/** 768 × 432 pixels. */
const DPR = 0.6;
const SECONDS = 6;
/** Whatever has just opened is still being uploaded. */
const SETTLED = 3000;

/** Seconds that the processor has spent on drawing for this browser. Without a graphics card that is all of it. */
async function timeSpent(browser: Browser): Promise<number> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return processInfo.reduce((sum, { cpuTime, type }) => (type === 'GPU' ? sum + cpuTime : sum), 0);
}

/** Milliseconds of the processor for each frame that the page shows. */
async function costOfFrame(browser: Browser, page: Page): Promise<number> {
  await page.waitForTimeout(SETTLED);
  const before = await timeSpent(browser);
  const frames = await page.evaluate(async (time) => {
    const end = performance.now() + time;
    let count = 0;
    while (performance.now() < end) {
      await new Promise(requestAnimationFrame);
      count++;
    }
    return count;
  }, SECONDS * 1000);
  const cost = (1000 * ((await timeSpent(browser)) - before)) / frames;
  await page.context().close();
  return cost;
}

/** A page as large as the game, on which nothing is drawn but its ground. */
async function emptyPage(browser: Browser): Promise<Page> {
  const { page } = await openPage(browser, 'about:blank', { dpr: DPR });
  await page.evaluate(() => {
    document.body.style.margin = '0';
    const canvas = document.body.appendChild(document.createElement('canvas'));
    canvas.style.cssText = 'display: block; width: 100vw; height: 100vh';
    [canvas.width, canvas.height] = [innerWidth * devicePixelRatio, innerHeight * devicePixelRatio];
    const gl = canvas.getContext('webgl2')!;
    const draw = (): void => {
      gl.clearColor(Math.random(), 0, 0, 1);
      gl.clear(gl.COLOR_BUFFER_BIT);
      requestAnimationFrame(draw);
    };
    draw();
  });
  return page;
}

export interface DrawingCosts {
  lobby: number;
  fight: number;
}

/** What a frame costs without a graphics card, as a multiple of an empty page's. */
export async function drawingCosts(browser: Browser, address: string): Promise<DrawingCosts> {
  const empty = await costOfFrame(browser, await emptyPage(browser));
  const { page } = await openPage(browser, address, { path: `?player=${GROWN}`, dpr: DPR });
  await lobbyOpens(page);
  const lobby = await costOfFrame(browser, page);
  const fight = await costOfFrame(browser, await enterFight(browser, address, DPR));
  return { lobby: lobby / empty, fight: fight / empty };
}

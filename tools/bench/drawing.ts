import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { GROWN } from './grown';
import { LOBBY, lobbyOpens } from './lobby';
import { enterFight } from './rounds';

/** Device pixels for each CSS pixel: the page is drawn with 768 × 432 pixels. */
const DPR = 0.6;
/** How long a page still prepares what it will draw after it has opened. */
const WARM_MS = 10_000;
const TIMES = 5;
const TIME_MS = 3000;

/**
 * Seconds of processor time that this browser has spent on drawing. Without a graphics card the processor does all of
 * it.
 */
async function timeSpent(browser: Browser): Promise<number> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return processInfo.reduce((sum, { cpuTime, type }) => (type === 'GPU' ? sum + cpuTime : sum), 0);
}

/** Closes the windows that greet the player, since the lobby stands still behind them. Runs in the page. */
function tidyLobby(lobby: string): void {
  const { panelRouter: router } = window.gg;
  for (const prefabPath of router.getShowPanel())
    if (prefabPath !== lobby && !prefabPath.includes('roadcast'))
      router.hide({ panel: { prefabPath, layerZIndex: 0 } });
}

const countFrames = async (time: number): Promise<number> => {
  const end = performance.now() + time;
  let count = 0;
  for (; performance.now() < end; count++) await new Promise(requestAnimationFrame);
  return count;
};

/** Milliseconds of the processor for each frame that the page shows. */
async function costOfFrame(browser: Browser, page: Page, prepare = async (): Promise<void> => {}): Promise<number> {
  const costs: number[] = [];
  await page.waitForTimeout(WARM_MS);
  for (let time = 0; time < TIMES; time++) {
    await prepare();
    const before = await timeSpent(browser);
    const frames = await page.evaluate(countFrames, TIME_MS);
    costs.push((1000 * ((await timeSpent(browser)) - before)) / frames);
  }
  await page.context().close();
  return costs.sort((a, b) => a - b)[TIMES >> 1]!;
}

/** A page as large as the game, on which nothing is drawn but a background. */
async function emptyPage(browser: Browser, address: string): Promise<Page> {
  const { page } = await openPage(browser, address, { path: 'about:blank', dpr: DPR });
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
  const empty = await costOfFrame(browser, await emptyPage(browser, address));
  const { page } = await openPage(browser, address, { path: `?player=${GROWN}`, dpr: DPR });
  await lobbyOpens(page);
  const lobby = await costOfFrame(browser, page, () => page.evaluate(tidyLobby, LOBBY));
  const fight = await costOfFrame(browser, await enterFight(browser, address, DPR));
  return { lobby: lobby / empty, fight: fight / empty };
}

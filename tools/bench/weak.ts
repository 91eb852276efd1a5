import type { Browser, Page } from 'playwright-core';
import { openPage } from '#tools/browser';
import { GROWN } from './grown';
import { lobbyOpens } from './lobby';
import { openPanels } from './panels';
import { enterFight } from './rounds';

/** How much slower a cheap phone's processor is than that of a desktop computer. */
const SLOWNESS = 6;
/** Without a graphics card, drawing more pixels would hide what the page itself takes. */
const DPR = 0.25;
const TIMES = 5;
/** How long the lobby rests before the first tap. */
const REST_MS = 8000;
const FIGHT_MS = 10_000;

export interface WeakTimes {
  /** Milliseconds from the address to the lobby. */
  lobby: number;
  /** Milliseconds from a tap to the first picture of what it opens, for each button of the lobby. */
  panels: Record<string, number>;
  /** Milliseconds of the page's main thread for each frame of a fight. */
  fightFrame: number;
}

async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
}

async function timeToLobby(browser: Browser, address: string): Promise<number> {
  const { page } = await openPage(browser, address, { path: `?player=${GROWN}`, dpr: DPR, before: slowDown });
  await lobbyOpens(page);
  const ms = await page.evaluate(() => performance.now());
  await page.context().close();
  return ms;
}

async function costOfFightFrame(browser: Browser, address: string): Promise<number> {
  const page = await enterFight(browser, address, DPR);
  await slowDown(page);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const secondsSpent = async (): Promise<number> => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const before = await secondsSpent();
  const frames = await page.evaluate(async (ms) => {
    const end = performance.now() + ms;
    let count = 0;
    for (; performance.now() < end; count++) await new Promise(requestAnimationFrame);
    return count;
  }, FIGHT_MS);
  const spent = (await secondsSpent()) - before;
  await page.context().close();
  return (1000 * spent) / frames;
}

/**
 * Measures how long the owner of a cheap phone waits. The quickest of several tries counts, since other work on the
 * machine only ever adds to the time.
 */
export async function onWeakProcessor(browser: Browser, address: string): Promise<WeakTimes> {
  const openings: number[] = [];
  for (let time = 0; time < TIMES; time++) openings.push(await timeToLobby(browser, address));
  const panels = await openPanels(browser, address, { before: slowDown, restMs: REST_MS });
  const frames: number[] = [];
  for (let time = 0; time < TIMES; time++) frames.push(await costOfFightFrame(browser, address));
  return { lobby: Math.min(...openings), panels, fightFrame: Math.min(...frames) };
}

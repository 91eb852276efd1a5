/** Prints the speed of the engine, one `name: value` a line. */
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Browser } from 'playwright-core';
import { build, type Plugin, preview } from 'vite';
import { startServer } from '#localserver/main';
import { launchChromium, openPage } from '#tools/browser';
import { ensureGameBuilt, GAME_FOLDER } from '#tools/gameBuild';
import { pictures } from '#tools/vite/pictures';
import { drawingCosts } from './drawing';
import { GROWN, leaveGrown } from './grown';
import { headlessSpeedup } from './headless';
import { leaveRecord, type Opening, openLobby } from './lobby';
import { openPanels } from './panels';
import { playersPerServer } from './players';
import { playRound, type RoundTimes } from './rounds';
import { onWeakProcessor } from './weak';

const ROUNDS = 5;

const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1]!;

const print = (name: string, value: number, digits = 0): void => console.log(`${name}: ${value.toFixed(digits)}`);

/** Builds a page for a module of this folder. `measure` opens it anew each time, and returns what its frames cost. */
async function withPage<T>(
  browser: Browser,
  name: string,
  use: (measure: Window['measure']) => Promise<T>,
): Promise<T> {
  const outDir = resolve('build/bench');
  const path = 'tools/bench/page.html';
  const module: Plugin = {
    name: 'module',
    transformIndexHtml: { order: 'pre', handler: (html) => html.replace('%MODULE%', name) },
  };
  await build({
    configFile: false,
    logLevel: 'error',
    plugins: [pictures(), module],
    build: { outDir, target: 'es2022', rolldownOptions: { input: resolve(path) } },
  });
  const server = await preview({
    configFile: false,
    logLevel: 'error',
    build: { outDir },
    preview: {
      host: '127.0.0.1',
      port: 0,
      // Browsers only give isolated pages a fine clock.
      headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' },
    },
  });
  try {
    return await use(async (side) => {
      const { page, errors } = await openPage(browser, server.resolvedUrls!.local[0]!, { path });
      await page.waitForFunction(() => 'measure' in window);
      const costs = await page.evaluate((which) => window.measure(which), side);
      if (errors.length > 0) throw new Error(errors.join('\n'));
      await page.context().close();
      return costs;
    });
  } finally {
    await server.close();
  }
}

function frameCosts(browser: Browser): Promise<Record<'engine' | 'bare' | 'idle', number>> {
  return withPage(browser, 'frames', async (measure) => {
    const costs = { engine: [] as number[], bare: [] as number[], idle: [] as number[] };
    for (let round = 0; round < ROUNDS; round++)
      for (const side of ['engine', 'bare', 'idle'] as const) costs[side].push(median(await measure(side)));
    // Whatever else runs on the machine only ever adds to the cost.
    return { engine: Math.min(...costs.engine), bare: Math.min(...costs.bare), idle: Math.min(...costs.idle) };
  });
}

/** Each frame as the best of all rounds, since whatever else runs on the machine only ever adds to its cost. */
function bestFrames(browser: Browser, name: string): Promise<number[]> {
  return withPage(browser, name, async (measure) => {
    const rounds: number[][] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push(await measure());
    return rounds[0]!.map((_, frame) => Math.min(...rounds.map((costs) => costs[frame]!)));
  });
}

/** What the built game loads before its first picture, and how long that takes. */
async function firstPicture(browser: Browser, address: string): Promise<{ kilobytes: number; ms: number }> {
  const kilobytes: number[] = [];
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // A player of its own: some of these visits last long enough to store a record, and the lobby is measured with a
    // regular player.
    const { page } = await openPage(browser, address, { path: '?player=passer-by' });
    await page.waitForFunction(() => performance.getEntriesByName('first-picture').length > 0);
    const [bytes, ms] = await page.evaluate(() => {
      const { startTime } = performance.getEntriesByName('first-picture')[0]!;
      const entries = performance.getEntries().filter((e): e is PerformanceResourceTiming => 'transferSize' in e);
      const loaded = entries.filter((e) => e.responseEnd > 0 && e.responseEnd <= startTime);
      return [loaded.reduce((sum, e) => sum + e.transferSize, 0), startTime];
    });
    kilobytes.push(bytes / 1024);
    times.push(ms);
    await page.context().close();
  }
  return { kilobytes: median(kilobytes), ms: median(times) };
}

/** Measures the built game in a browser: its start, the lobby's panels, and the waits around a fight. */
async function start(browser: Browser): Promise<void> {
  await ensureGameBuilt();
  const dataDir = resolve('build/bench-data');
  await leaveGrown(dataDir);
  const server = await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir });
  try {
    const { kilobytes, ms } = await firstPicture(browser, server.address);
    print('first-download-kb', kilobytes);
    print('first-picture-ms', ms);
    await leaveRecord(browser, server.address);
    printOpening('lobby-ms', await soonestLobby(browser, server.address));
    printOpening('lobby-grown-ms', await soonestLobby(browser, server.address, GROWN));
    printOpening('lobby-slow-line-ms', await openLobby(browser, server.address, { isSlow: true }));
    const drawing = await drawingCosts(browser, server.address);
    print('lobby-drawing-ratio', drawing.lobby, 2);
    print('fight-drawing-ratio', drawing.fight, 2);
    printWorst('panels-worst-ms', await openPanels(browser, server.address));
    const rounds: RoundTimes[] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push(await playRound(browser, server.address));
    print('round-begins-ms', Math.min(...rounds.map(({ begins }) => begins)));
    print('round-ends-ms', Math.min(...rounds.map(({ ends }) => ends)));
    const weak = await onWeakProcessor(browser, server.address);
    print('weak-lobby-ms', weak.lobby);
    print('weak-panels-median-ms', median(Object.values(weak.panels)));
    printWorst('weak-panels-worst-ms', weak.panels);
    print('weak-fight-frame-ms', weak.fightFrame, 1);
  } finally {
    await server.close();
  }
}

/** Prints the longest time, then the four longest ones with their names. */
function printWorst(name: string, times: Record<string, number>): void {
  const worst = Object.entries(times).sort((a, b) => b[1] - a[1]);
  print(name, worst[0]![1]);
  for (const [whose, ms] of worst.slice(0, 4)) print(`  ${whose}`, ms);
}

/**
 * Opens the lobby several times, and returns the quickest: whatever else runs on the machine only ever adds to the
 * time.
 */
async function soonestLobby(browser: Browser, address: string, player?: string): Promise<Opening> {
  const openings: Opening[] = [];
  for (let round = 0; round < ROUNDS; round++) openings.push(await openLobby(browser, address, { player }));
  return openings.reduce((best, opening) => (opening.ms < best.ms ? opening : best));
}

function printOpening(name: string, { ms, parts }: Opening): void {
  print(name, ms);
  for (const [part, value] of Object.entries(parts)) print(`  ${part}`, value);
}

/**
 * Builds a module as the game is built, and loads it. Run by tsx, every function would be named when it is made, which
 * takes a fifth of the time.
 */
async function built<Module>(name: string): Promise<Module> {
  const outDir = resolve(`build/bench-${name}`);
  await build({
    configFile: false,
    logLevel: 'error',
    build: { outDir, target: 'es2022', ssr: `tools/bench/${name}.ts` },
    ssr: { noExternal: true },
  });
  return (await import(pathToFileURL(join(outDir, `${name}.js`)).href)) as Module;
}

// The server is measured before a browser takes its share of the machine.
const players = await playersPerServer();
const inTheEvening = await playersPerServer(true);
const { fightsPerSecond } = await built<typeof import('./fights')>('fights');
const fights = fightsPerSecond();
const { recordedFights } = await built<typeof import('./records')>('records');
const recorded = recordedFights();
const speedup = Math.max(headlessSpeedup(), headlessSpeedup(), headlessSpeedup());
const browser = await launchChromium();
try {
  const { engine, bare, idle } = await frameCosts(browser);
  print('frame-cost-ratio', engine / bare, 2);
  print('idle-frame-ratio', idle / engine, 3);
  print('headless-speedup', speedup);
  print('fights-per-second', fights);
  print('players-per-server', players);
  print('players-in-the-evening', inTheEvening);
  const frames = await bestFrames(browser, 'fight');
  print('fight-frame-ms', median(frames), 2);
  print('fight-frame-worst-ms', Math.max(...frames), 1);
  const list = await bestFrames(browser, 'list');
  print('list-frame-worst-ms', Math.max(...list), 1);
  const shooter = await bestFrames(browser, 'shooter');
  print('shooter-frame-ms', median(shooter), 2);
  print('shooter-frame-worst-ms', Math.max(...shooter), 1);
  print('recorded-fight-ms', recorded.ms, 2);
  print('recorded-fight-kb', recorded.kilobytes, 1);
  print('replays-that-differ', recorded.differing);
  await start(browser);
} finally {
  await browser.close();
}

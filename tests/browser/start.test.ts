import type { Page, Route } from 'playwright-core';
import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openEyes, Player } from '#tools/Player';
import { asRegular } from '#tools/regular';
import { openTown } from './town';

const LOBBY = 'resMainUI/prefabs/MainUI';

/** Resolves to the milliseconds from the page's beginning until the lobby opened. */
async function lobbyOpens(page: Page): Promise<number> {
  const since = (lobby: string): number | false =>
    !!window.gg?.panelRouter.getShowPanel().includes(lobby) && performance.now();
  return Number(await (await page.waitForFunction(since, LOBBY)).jsonValue());
}

/** The sheets of pictures that the page had asked for by then, as far as they have loaded; those of spirits apart. */
const sheetsBefore = (page: Page, time: number): Promise<string[]> =>
  page.evaluate((end) => {
    const early = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < end);
    const sheets = early.flatMap(({ name }) => /(\w+)-\w+-\d+\.webp$/.exec(name)?.[1] ?? []);
    return sheets.filter((sheet) => !sheet.endsWith('_ske')).sort();
  }, time);

const record = (page: Page) =>
  page.evaluate(() => {
    const { data, isNew } = window.gg.userMgr;
    return { gold: data.totalGetGold, isNew };
  });

/** Changes the record and waits until the server has answered the upload. */
async function earn(page: Page, gold: number): Promise<void> {
  const saved = page.waitForResponse((response) => response.url().includes('saveBigData'));
  await page.evaluate((amount) => {
    const { userMgr } = window.gg;
    userMgr.data.totalGetGold = amount;
    userMgr.saveData(1);
  }, gold);
  await saved;
}

browserTest('a player who can’t play reads why, and the game opens by itself once the server is back', async (open) => {
  const { page } = await open();
  const notice = page.locator('#notice');
  for (const part of ['libraries', 'game']) {
    const files = `**/assets/${part}-*`;
    await page.route(files, (request) => request.abort());
    await page.reload();
    await notice.filter({ hasText: '连接不上服务器' }).waitFor();
    await page.unroute(files);
    await lobbyOpens(page);
  }
  await page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  await page.reload();
  await notice.filter({ hasText: 'WebGL' }).waitFor();
});

browserTest('the player is told of a silent server, but not of one that is still sending the game', async (open) => {
  const { page } = await open();
  await page.clock.install();
  await page.route('**/assets/start-*', () => {});
  await page.reload({ waitUntil: 'commit' });
  await page.waitForFunction(() => document.readyState !== 'loading');
  const notice = page.locator('#notice');
  const asked = page.waitForResponse((response) => response.request().method() === 'HEAD');
  await page.clock.fastForward(21_000);
  await asked;
  expect(await notice.isVisible()).toBe(false);
  await page.route(page.url(), (request) => request.abort());
  await page.clock.fastForward(11_000);
  await notice.waitFor();
});

browserTest('the game’s code is requested before the libraries for the first picture have loaded', async (open) => {
  const { page } = await open();
  const late: Route[] = [];
  await page.route('**/assets/libraries-*', (request) => late.push(request));
  const asked = page.waitForRequest('**/assets/managers-*');
  await page.reload({ waitUntil: 'commit' });
  await asked;
  for (const request of late) await request.continue();
  await lobbyOpens(page);
});

browserTest('two players reach the lobby and find their records again, also in another browser', async (open) => {
  const { address } = await openTown(open);
  const { page } = await open({ path: address });
  const failures: string[] = [];
  page.on('pageerror', (error) => failures.push(error.message));
  page.on('response', (response) => {
    if (response.status() >= 400) failures.push(response.url());
  });
  await lobbyOpens(page);
  expect(await record(page)).toEqual({ gold: 0, isNew: false });
  await earn(page, 11);

  await page.unrouteAll();
  await page.goto(`${address}?player=second`);
  await lobbyOpens(page);
  expect(await record(page)).toEqual({ gold: 0, isNew: true });
  await earn(page, 22);

  await page.goto(address);
  const opened = await lobbyOpens(page);
  expect(await record(page)).toEqual({ gold: 11, isNew: false });
  // Nobody waits for more than the pictures of the first screens and of the lobby; the spirits of the player's team come
  // once the garden stands.
  await expect.poll(() => sheetsBefore(page, opened), { timeout: 60_000 }).toEqual(['lobby', 'start']);

  const { page: other } = await open({ path: `${address}?player=second` });
  await lobbyOpens(other);
  expect(await record(other)).toEqual({ gold: 22, isNew: false });

  expect(failures).toEqual([]);
});

browserTest('a panel whose code failed to load opens after the page has reloaded by itself', async (open) => {
  const { page } = await open({
    before: async (fresh) => {
      await asRegular(fresh);
      await fresh.addInitScript(openEyes);
    },
  });
  const player = new Player(page);
  const code = '**/assets/mail.prefab-*';
  await page.route(code, (request) => request.abort());
  const failed = page.waitForEvent('requestfailed');
  await player.tap('MainUI/mailBtn');
  await failed;
  await page.unroute(code);
  await player.go(['MainUI/mailBtn'], 'mail');
});

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { Ecurrency } from '#src/enums/Ecurrency';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { browserTest } from '#tests/kit/browser';
import { openTown } from './town';

const LOBBY = PanelConfigs.mainUiPanel.prefabPath;
const QUESTION = PanelConfigs.nomalTipWIndow.prefabPath;

const inLobby = (page: Page) =>
  page.waitForFunction((path) => window.gg?.panelRouter.getShowPanel().includes(path), LOBBY);

/** Waits until the question whether to log in again can be answered. */
const isAsked = (page: Page) =>
  page.waitForFunction(
    (prefabPath) => window.gg.panelRouter.getPanel({ prefabPath, layerZIndex: 0 })?.child('content')?.scale === 1,
    QUESTION,
  );
const yes: [number, number] = [513, 486];
const no: [number, number] = [767, 486];

browserTest(
  'a player who goes on in another window isn’t thrown out by the first one, and can return to it',
  async (open) => {
    const town = await openTown(open);
    const { address } = town;
    const { page: first } = await open({ path: address });
    await inLobby(first);
    const { page: second } = await open({ path: address });
    await inLobby(second);
    await isAsked(first);
    await first.mouse.click(...no);
    const notice = first.locator('#notice');
    await notice.filter({ hasText: '其他窗口' }).waitFor();
    // The browser may load a page again by itself.
    await first.reload();
    await notice.filter({ hasText: '其他窗口' }).waitFor();
    expect(await first.evaluate(() => 'gg' in window)).toBe(false);

    await notice.click();
    await isAsked(second);
    expect(first.url()).toBe(address);
    await first.close();

    await town.close();
    await second.mouse.click(...yes);
    await second.locator('#notice').filter({ hasText: '连接不上服务器' }).waitFor();
    await town.restart();
    await second.waitForEvent('load');
  },
);

/** What the player's own record keeps, and what the server counts. */
const standing = (page: Page) =>
  page.evaluate(() => [window.gg.userMgr.data.totalGetGold, window.gg.userMgr.getServerData().goldCoin]);

/** Changes both records, and turns to another window. */
async function playAndTurnAway(page: Page): Promise<number[]> {
  const saved = page.waitForResponse((response) => response.url().includes('saveBigData'));
  await page.evaluate(
    (gold) =>
      new Promise<void>((heard) => {
        const { userMgr } = window.gg;
        userMgr.data.totalGetGold += 7;
        userMgr.changeCurrency(-10, gold, false, () => heard());
        window.dispatchEvent(new Event('blur'));
      }),
    Ecurrency.JB,
  );
  await saved;
  return standing(page);
}

browserTest('two windows that play the same account in turn lose nothing', async (open) => {
  const town = await openTown(open);
  const { page: first } = (await town.enter()).player;
  await inLobby(first);
  const left = await playAndTurnAway(first);

  const { page: second } = (await town.enter()).player;
  await inLobby(second);
  expect(await standing(second)).toEqual(left);
  const leftAgain = await playAndTurnAway(second);
  expect(leftAgain).not.toEqual(left);

  await isAsked(first);
  await first.mouse.click(...yes);
  await first.waitForEvent('load');
  await inLobby(first);
  expect(await standing(first)).toEqual(leftAgain);
});

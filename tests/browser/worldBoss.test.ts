import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished } from 'vitest';
import { startServer } from '#localserver/main';
import { Store } from '#localserver/store';
import { comingWindow } from '#localserver/worldBoss/windows';
import { deployment } from '#src/platform/records/deployment';
import { browserTest } from '#tests/kit/browser';
import { GAME_FOLDER } from '#tools/gameBuild';
import { openEyes, Player } from '#tools/Player';
import { asRegular } from '#tools/regular';

const ROW = 5;
/** From the lobby to the shop of the first round. */
const inwards = ['WorldBossInvite/_btGo', 'commonRuleTips/_btClose', 'WorldBoss/_btStart'];
const onwards = ['enoughView/_btNo', 'nomalTipWIndow/leftButton', 'GameView_worldBoss/startBtn'];

browserTest('two windows strike one boss, and each sees what the other has done', async (open) => {
  const dataDir = mkdtempSync(join(tmpdir(), 'sorvane-boss-'));
  const store = new Store(dataDir);
  for (const name of ['', 'second']) {
    const account = { userCupNum: 170, userMaxCupNum: 170 };
    await store.accounts.put(['10001', deployment.debugOpenId + name, '201'], JSON.stringify(account));
  }
  await store.close();
  // The window has just opened, and no rival comes as long as the server's clock stands.
  const now = comingWindow(Date.now()).begin + 1000;
  const server = await startServer({ host: '127.0.0.1', port: 0, root: GAME_FOLDER, dataDir, now: () => now });
  onTestFinished(async () => {
    await server.close();
    rmSync(dataDir, { recursive: true });
  });

  /** Plays one round, and answers the harm that it has done. */
  const strike = async (path: string) => {
    const { page } = await open({
      path: server.address + path,
      before: async (fresh) => {
        await asRegular(fresh);
        await fresh.addInitScript(openEyes);
        await fresh.addInitScript(() => localStorage.setItem('pvp_IsPop_S1', '1'));
      },
    });
    const player = new Player(page);
    const sees = (what: string) => page.evaluate((path) => window.findThing(path) !== null, what);
    const go = async (ways: readonly string[], isThere: () => Promise<boolean>) => {
      while (!(await isThere())) {
        const place = await page.evaluate((all) => all.map(window.placeOf).find(Boolean), ways);
        if (place) await page.mouse.click(place.x, place.y);
        await page.waitForTimeout(200);
      }
    };
    await go(inwards, () => sees('GameView_worldBoss/startBtn'));
    await player.set({ pace: 64 });
    for (;;) {
      const { row, shop } = await player.run();
      if (row.filter(Boolean).length === ROW) break;
      // Some spirits eat others out of the shop.
      const offer = shop.findIndex(Boolean);
      if (offer < 0) await player.tap('GameView_worldBoss/refreshBtn');
      else
        await player.drag(
          `GameView_worldBoss/shopNode/cell${offer}`,
          `GameView_worldBoss/buyedNode/cell${row.indexOf(null)}`,
        );
    }
    await go(onwards, async () => (await player.run()).lives < 10);
    await player.reads('GameView_worldBoss/strikers/own', ': ');
    const told = await page.waitForFunction(
      () => /: ([1-9]\d*)/.exec(window.textOf('GameView_worldBoss/strikers/own'))?.[1],
    );
    return { player, harm: String(await told.jsonValue()) };
  };

  const first = await strike('');
  const second = await strike('?player=second');
  expect(Number(first.harm)).toBeGreaterThan(0);
  const places = [1, 2].map((place) => `GameView_worldBoss/strikers/rank${place}/harm`);
  for (const { player } of [first, second]) for (const path of places) await player.reads(path);
  const [best, other] = [first.harm, second.harm].sort((a, b) => Number(b) - Number(a));
  for (const { player } of [first, second]) {
    await player.reads(places[0]!, best);
    await player.reads(places[1]!, other);
  }
});

import { expect } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { browserTest } from '#tests/kit/browser';
import { loseClaims } from './lostReplies';
import { openVeteran } from './veteran';

/** A single onion in place of the boss. */
const WEAK = '3';
const thanks = 'commonGotTips/confirm';
const hub = 'ValuableBookEntrance';
const game = 'GameView_ChallengeBoss';

/** Two stars are there; the third one is the first level of their book. */
const owns = {
  ...{ userCupNum: 90, userMaxCupNum: 90 },
  bossChallengeLevelRecordMap: { 1001: 1, 1101: 1 },
  bossChallengeRewardRecordMap: { 1001: 1, 1101: 1 },
} satisfies Partial<Account>;

browserTest('a boss is beaten, and the books are bought and read, though replies are lost', async (open) => {
  const { account, player } = await openVeteran(open, loseClaims, owns);
  const { page } = player;
  const tap = async (...paths: string[]) => {
    for (const path of paths) await player.tap(path);
  };
  /** A tap is lost while a page is fading in, so it is repeated until the next page stands. */
  const enter = async (path: string, next: string) => {
    while (!(await page.evaluate((what) => window.findThing(what) !== null, next))) {
      const place = await page.evaluate((what) => window.placeOf(what), path);
      if (place) await page.mouse.click(place.x, place.y);
      await page.waitForTimeout(1000);
    }
  };

  await player.go(['CopyActivityEntrance/boss/dtu', 'MainUI/Cgms'], 'GageTask1');
  const second = 'GageTask1/_road/content/1/_btPlace';
  await enter(second, 'GageTaskBossInfo');
  await tap('GageTaskBossInfo/_btStart');
  await player.sees(`${game}/startBtn`);
  await player.meet(WEAK);
  const isBought = () => page.evaluate(() => window.gg.gameMgr.battle.left.buyedPlants.some((unit) => unit !== null));
  while (!(await isBought())) {
    await player.drag(`${game}/shopNode/cell0`, `${game}/buyedNode/cell0`);
    await page.waitForTimeout(500);
  }
  await player.set({ pace: 16 });
  await enter(`${game}/startBtn`, 'GageTask1');
  await player.set({ pace: 1 });
  await enter(second, 'GageTaskBossInfo');
  await tap('GageTaskBossInfo/_btReward', thanks, 'GageTaskBossInfo/_btClose');

  await enter('GageTask1/btnBook', `${hub}/ChallengeBossBook`);
  const book = `${hub}/ChallengeBossBook`;
  await player.reads(`${book}/_labLevel`, '1');
  await tap(`${book}/_btGet`, thanks, `${book}/_btPayBook`, thanks, `${book}/_btGet`, thanks);
  const other = `${hub}/LuandouBook`;
  await enter(`${hub}/_tabs/0/_btTab`, other);
  // It begins with two levels.
  await tap(`${other}/_btPayBook`, thanks);
  await player.reads(`${other}/_labLevel`, '2');
  await tap(`${other}/_btGet`, thanks);
  await page.waitForFunction((path) => !window.findThing(path), `${other}/_spRedpot`);

  const screen = await page.evaluate(() => {
    const { bossChallengeRewardRecordMap: taken, diamonds, userGoldSeed: seeds } = window.gg.userMgr.getServerData();
    return { taken, diamonds, seeds, gold: window.gg.userMgr.JB };
  });
  const record = await account();
  const { bossChallengeRewardRecordMap: taken, diamonds, goldCoin: gold, userGoldSeed: seeds } = record;
  expect(screen).toEqual({ taken, diamonds, seeds, gold });
  expect(record.bossChallengeLevelRecordMap).toEqual({ 1001: 1, 1002: 1, 1101: 1 });
  const { adventure, bosses } = record.secrets.passes;
  expect(bosses).toMatchObject({ paid: 1, free: { claimed: [1] }, pay: { claimed: [1] } });
  expect(adventure).toMatchObject({ paid: 1, free: { claimed: [1, 2] }, pay: { claimed: [1, 2] } });
});

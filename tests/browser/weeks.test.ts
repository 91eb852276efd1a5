import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseClaims } from './lostReplies';
import { STRONG, WEAK } from './opponents';
import { openVeteran } from './veteran';

/** Buttons that lead from the preparation to the end of a run, past all that is offered on the way. */
const onwards = [
  ...['enoughView/_btNo', 'buffView/_btPick#0', 'lookAtRight/_btClose', 'reLifeOfgetLifeCard/_btClose'],
  'GameView/startBtn',
];
/** Milliseconds between a result of the contest and its next phase. */
const PAUSE = 600_000;

browserTest('three weeks: through the newcomers’ contest into the ranked weeks, and their reward', async (open) => {
  const owns = { userCupNum: 110, userMaxCupNum: 110 };
  const before = async (fresh: Page): Promise<void> => {
    await loseClaims(fresh);
    // The player has read the letters of the ranked rooms: the first invitation, and that of each season.
    await fresh.addInitScript(() => {
      localStorage.setItem('pvp_IsPop_S1', '1');
      localStorage.removeItem('pvp_IsPop_Season');
    });
  };
  const { account, passTime, player, stopClock } = await openVeteran(open, before, owns);
  const { page } = player;
  const textOf = (path: string) => page.evaluate((what) => window.textOf(what), path);
  /** The lobby opens this popup on arrival; when the server was slow, at the next return to the lobby. */
  const hears = async (popup: string, ...answer: string[]) => {
    await player.sees('MainUI');
    while (!(await page.evaluate((what) => window.findThing(what) !== null, popup))) {
      await page.evaluate(() => window.gg.eventManager.emit('backMain'));
      await page.waitForTimeout(1000);
    }
    await player.tap(...answer);
  };
  const comeBack = async (milliseconds: number) => {
    passTime(milliseconds);
    await page.reload();
    await player.sees('MainUI');
  };
  /** Plays a run: first so many victories, then a defeat that ends it. */
  const play = async (wins: number) => {
    await player.set({ pace: 64 });
    await player.enterRun();
    await player.tap('perfectView/_btClose');
    await player.buy(0, 1);
    await player.loseLives(9);
    const rivals = [...Array<string>(wins).fill(WEAK), STRONG];
    await page.evaluate((lineups) => {
      const { gameMgr } = window.gg;
      Object.defineProperty(gameMgr, 'debugRightList', { get: () => lineups[gameMgr.gettRoundsType().length] });
    }, rivals);
    await player.go(onwards, 'gameOver');
  };

  const sign = async (day: number) => {
    await player.tap('MainUI/btnWelfareCenter');
    // The other days come with the server's reply.
    await player.sees('welfareCenter/_award/5');
    await player.tap(`welfareCenter/_award/${day - 1}/_btDay`, 'commonGotTips/confirm', 'welfareCenter/_btClose');
  };

  await hears('RisingStarStart', 'RisingStarStart/_btConfirm');
  await player.tap('MainUI/mailBtn', 'mail/_btReceive', 'commonGotTips/confirm');
  await player.tap('MainUI/btnRisingStar', 'RisingStarActivity/_tabs/1/_btTab');
  const own = 'RisingStarActivity/_own/_rankLabel';
  await player.reads(own);
  const start = Number(await textOf(own));
  await player.tap('RisingStarActivity/_btClose');

  // Rivals go on playing, and may pass the player at any time.
  const goOn = stopClock();
  await play(4);
  await player.reads('gameOver/_ownPlace/_place', '名');
  const place = await page.evaluate(() => JSON.parse(window.gg.storage.getItem('MY_OLD_CUP_RANK_DATA')!).ranking + 1);
  expect(place).toBeLessThan(start);
  await player.reads('gameOver/_ownPlace/_place', `第${place}名`);
  await player.tap('gameOver/_btHide', 'commonGotTips/confirm', 'MainUI/btnRank');
  await player.reads('Leaderboards/_own/_rankLabel', String(place));
  goOn();
  await player.tap('Leaderboards/_btClose');

  await player.tap('MainUI/btnTrophy', 'TrophyReward/_btBuyGuide');
  await page.waitForFunction(() => !window.findThing('TrophyReward/_card'));
  const reward = await page.waitForFunction(() => {
    const steps = Array.from({ length: 20 }, (_, i) => `TrophyReward/_scrollView/content/${i}`);
    const cells = steps.flatMap((step) => [0, 1].map((i) => `${step}/_guideRewards/${i}/_btAward`));
    return cells.find((cell) => {
      const at = window.placeOf(cell);
      return at && at.x > 100 && at.x < 1180;
    });
  });
  await player.tap((await reward.jsonValue())!, 'commonGotTips/confirm', 'TrophyReward/_btClose');

  await sign(1);
  for (const phase of [1, 2, 3]) {
    await comeBack(2 * DAY);
    await hears('RisingStarEnd', 'RisingStarEnd/_btConfirm', 'commonGotTips/confirm');
    await comeBack(PAUSE);
    if (phase < 3) await hears('RisingStarStart', 'RisingStarStart/_btConfirm');
  }
  await hears('RisingWeekStart', 'RisingWeekStart/_btClose');
  // The second day was missed.
  await sign(2);

  await play(1);
  await player.tap('gameOver/_btHide', 'MainUI/btnMeleeRank');
  await player.reads('meleeRankActivity/_own/_rankLabel');
  await comeBack(7 * DAY);
  // Activities that have ended meanwhile send letters, too.
  const letters: string[] = [];
  do {
    await player.tap('MainUI/mailBtn');
    await player.reads('mail/_name');
    letters.push(await textOf('mail/_name'));
    await player.tap('mail/_btReceive', 'commonGotTips/confirm');
  } while (await player.has('MainUI/mailBtn'));
  expect(letters.join()).toContain('冲榜');

  const { secrets } = await account();
  expect(secrets.contest).toMatchObject({ phase: 4, results: [] });
  expect(secrets.mails.filter(({ state }) => state === 1)).toEqual([]);
});

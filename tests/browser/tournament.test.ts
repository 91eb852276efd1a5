import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { weekAt } from '#localserver/calendar';
import { allCards } from '#localserver/rivals/collection';
import { Trial } from '#localserver/rivals/Trial';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { DAY, HOUR, MINUTE } from '#src/framework/data/TimeUtils';
import { newPlant } from '#src/player/record/ServerRecord';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { openTown, type Town } from './town';

const [MONDAY, FRIDAY, SATURDAY, SUNDAY] = [0, 4, 5, 6];
const BEST = 16;
/** Seed of a trial that gets among the best 64. */
const LUCKY = 8;

const rich = () => {
  const account = newAccount(Date.now());
  for (const [id, level] of allCards(BEST)) keepPlant(account, { ...newPlant(id), level });
  return { ...account, userCupNum: 320, userMaxCupNum: 320 };
};

const trial = 'GameView_PeakQualifier';
const match = 'GameView_PeakFinals';
/** Closes what opens by itself: other contests end meanwhile, and the player is called to matches. */
const clears = ['RisingStarEnd/_btConfirm', 'RisingWeekEnd/_btConfirm', 'PeakBattleNotice/_btClose'];
const viaButton = [...clears, 'MainUI/btnPeakGame'];
const viaHub = [...clears, 'CopyActivityEntrance/dianfeng', 'MainUI/Cgms'];

async function playTrial(player: Player): Promise<void> {
  await player.go(['PeakBattleActivity/_btChallenge'], `${trial}/startBtn`);
  // All rounds are played once more with this finished row, so what some units gain in each round starts from 0 again.
  const row = PLANT_INFO_to_SAVEPLANTSTAUCK(new Trial(allCards(BEST), LUCKY).play().row).map(
    (unit) => unit && { ...unit, hurtSubPercent: 0 },
  );
  await player.page.evaluate((units) => void window.gg.gameMgr.battle.setRow(units, true), row);
  await player.set({ pace: 64 });
  await player.go(['nomalTipWIndow/leftButton', `${trial}/startBtn`], 'PeakBattleActivity/_slot0/unit');
  await player.set({ pace: undefined });
}

/** Plays a match to its end, and speeds up the server's clock meanwhile. */
async function playMatch(player: Player, { passTime }: Town): Promise<void> {
  await player.set({ pace: 64 });
  await player.go([`${match}/startBtn`], () => {
    passTime(1000);
    return player.has('PeakFinalsResult');
  });
  await player.set({ pace: undefined });
}

async function say(player: Player, bar: string, words: string): Promise<void> {
  await player.write(`${bar}/_words`, words);
  await player.tap(`${bar}/_btSend`);
}

/**
 * Returns a function that moves the clock to a time of next week, and reloads the pages: they learn the time when they
 * load.
 */
function calendarOf({ now, passTime }: Town) {
  const { begin } = weekAt(now() + 7 * DAY);
  return async (pages: Page[], day: number, hour: number, minutes = 0): Promise<void> => {
    passTime(begin + day * DAY + hour * HOUR + minutes * MINUTE - now());
    await Promise.all(pages.map((page) => page.reload()));
    for (const page of pages) await page.waitForFunction(() => window.gg?.panelRouter?.getShowPanel().length > 0);
  };
}

browserTest('a tournament’s week: one player goes from the trial to the reward, another one watches', async (open) => {
  const town = await openTown(open, { '': rich(), second: rich() });
  const comeAt = calendarOf(town);
  const { player } = await town.enter();
  const { page } = player;
  await comeAt([page], MONDAY, 12);
  await player.go(viaHub, 'PeakBattleActivity');
  await playTrial(player);

  // The player's fights of the preliminary are shown first, and only once. A player who leaves them is in the lobby.
  await comeAt([page], FRIDAY, 20, 1);
  await player.go(viaButton, 'PeakBattlePlaybackFight');
  await player.go(['PeakBattlePlaybackFight/buttons/back'], 'MainUI/btnPeakGame');
  await player.go(viaButton, 'PeakBattleInfo');
  await player.reads('PeakBattleInfo/_pennant', '64强');

  // The lobby counts down to the player's match.
  await comeAt([page], SATURDAY, 19, 55);
  await player.sees('MainUI/peakBattleTime');
  await player.go([...clears, 'MainUI/peakBattleTime'], 'PeakBattleInfo');

  const { player: fan } = await town.enter('second');
  await comeAt([page, fan.page], SATURDAY, 20);
  await player.reads(`${match}/countDown`, '秒');
  await fan.go(viaButton, 'PeakBattleInfo');
  await fan.tap('PeakBattleInfo/_chat/_btRoom');
  await say(fan, 'PeakBattleInfo/_chat/_say', '草莓加油');
  await fan.reads('PeakBattleInfo/_ticker', '草莓加油');
  await fan.tap('PeakBattleInfo/_chat/_btRoom');
  await fan.go(['PeakBattleInfo/_list/content/0/_btWatch'], 'PeakBattlePlaybackFight');
  await say(fan, 'PeakBattlePlaybackFight/_barrage', '好球');
  await fan.reads('PeakBattlePlaybackFight/_shouts', '好球');
  await fan.page.close();
  // The server dies in the middle of the match.
  await town.restart();
  await playMatch(player, town);

  // The player misses the other matches.
  await comeAt([page], SUNDAY, 23, 10);
  const ranks = 'PeakBattleEndRank';
  await player.go([...viaButton, 'PeakBattleNoticeStart/leftButton'], `${ranks}/_btReward`);
  await player.reads(`${ranks}/_own`);
  await player.go(['PeakBattleNoticeStart/leftButton', `${ranks}/_btReward`], 'commonGotTips');

  await comeAt([page], MONDAY + 7, 9);
  await player.go(viaHub, 'PeakBattleActivity/_empty');
  await player.tap('PeakBattleActivity/_btSchedule');
  await player.sees('PeakBattleInfo/_list/content/0');
  await page.close();
  await town.close();
  const { secrets } = await town.account();
  expect(secrets.mails.filter(({ mailTitle }) => mailTitle === '巅峰赛奖励')).toEqual([]);
});

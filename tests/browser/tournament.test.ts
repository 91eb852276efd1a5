import type { Page } from 'playwright-core';
import { serverTables } from '#content/serverTables';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { weekAt } from '#localserver/calendar';
import { allCards } from '#localserver/rivals/collection';
import { Trial } from '#localserver/rivals/Trial';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { deployment } from '#src/platform/records/deployment';
import { newPlant } from '#src/player/record/ServerRecord';
import { browserTest } from '#tests/kit/browser';
import { type Player, putsAway } from '#tools/Player';
import { openTown, type Town } from './town';

const MINUTE = HOUR / 60;
const [FRIDAY, SATURDAY] = [4, 5];
const BEST = 16;
/** Chance that leads to a trial among the best 64. */
const LUCKY = 8;

const rich = () => {
  const account = newAccount(serverTables, Date.now());
  for (const [id, level] of allCards(BEST)) keepPlant(account, { ...newPlant(id), level });
  return { ...account, userCupNum: 320, userMaxCupNum: 320 };
};

/** Whoever has read all letters. */
const invited = async (page: Page): Promise<void> => {
  await page.addInitScript(() => {
    const letters = ['pvp_IsPop_S1', 'popBattle1v1Invite', 'popPeakInvite', 'popWorldBossInvite', 'motoInvitePop'];
    for (const letter of letters) localStorage.setItem(letter, '1');
  });
};

const shows = ({ page }: Player, panel: string) =>
  page.evaluate((name) => window.gg.panelRouter.getShowPanel().some((path) => path.endsWith(`/${name}`)), panel);

/** Pages that come from the server take their time, and a tap on a page that still moves may be lost. */
async function go(player: Player, panel: string, ...ways: string[]): Promise<void> {
  while (!(await shows(player, panel))) {
    const [place] = (await player.page.evaluate((paths) => paths.map(window.placeOf), ways)).filter(Boolean);
    if (place) await player.page.mouse.click(place.x, place.y);
    await player.page.waitForTimeout(1000);
  }
}

async function say(player: Player, bar: string, words: string): Promise<void> {
  await player.tap(`${bar}/_words`);
  await player.page.keyboard.type(words);
  await player.tap(`${bar}/_btSend`);
}

/** Other contests end meanwhile. */
const clears = [...putsAway, 'RisingStarEnd/_btConfirm', 'RisingWeekEnd/_btConfirm', 'commonGotTips/confirm'];
const button = [...clears, 'MainUI/btnPeakGame'];
const match = 'GameView_PeakFinals';

async function enter(player: Player): Promise<void> {
  await go(player, 'CopyActivityEntrance', ...clears, 'MainUI/Cgms');
  await go(player, 'PeakBattleActivity', 'CopyActivityEntrance/dianfeng');
}

/** The pages learn the time when they load. */
function calendarOf({ now, passTime }: Town) {
  const { begin } = weekAt(now() + 7 * DAY);
  return async (pages: Page[], day: number, hour: number, minutes = 0): Promise<void> => {
    passTime(begin + day * DAY + hour * HOUR + minutes * MINUTE - now());
    await Promise.all(pages.map((page) => page.reload()));
    for (const page of pages) await page.waitForFunction(() => window.gg?.panelRouter?.getShowPanel().length > 0);
  };
}

browserTest('a finalist is called into his match, and a second window watches the others', async (open) => {
  const town = await openTown(open, { '': rich(), second: rich() });
  const comeAt = calendarOf(town);
  const { player } = await town.enter('', invited);
  const { page } = player;
  await comeAt([page], 0, 12);
  // A row that the server hasn't got yet.
  const best = new Trial(allCards(BEST), LUCKY).play();
  const kept = JSON.stringify({ lineup: best.row, damage: best.total, time: town.now() });
  await page.evaluate(([key, row]) => window.gg.storage.setItem(key, row), [
    `peakTrialRow${deployment.debugOpenId}`,
    kept,
  ] as const);
  await enter(player);
  await player.sees('PeakBattleActivity/_slot0/unit');

  // His fights of the preliminary come first, and only once.
  await comeAt([page], FRIDAY, 20, 1);
  await go(player, 'PeakBattlePlaybackFight', ...button);
  await go(player, 'PeakBattleInfo', 'PeakBattlePlaybackFight/top/back');
  await player.reads('PeakBattleInfo/_pennant', '64强');

  const { player: fan } = await town.enter('second', invited);
  await fan.sees('MainUI');
  await comeAt([page, fan.page], SATURDAY, 20);
  await player.reads(`${match}/countDown`, '秒');
  // The server dies while he prepares.
  await town.restart();
  await go(fan, 'PeakBattleInfo', ...button);
  await fan.tap('PeakBattleInfo/_chat/_btRoom');
  await say(fan, 'PeakBattleInfo/_chat/_say', '草莓加油');
  await fan.reads('PeakBattleInfo/_ticker', '草莓加油');
  await fan.tap('PeakBattleInfo/_chat/_btRoom');
  await go(fan, 'PeakBattlePlaybackFight', 'PeakBattleInfo/_list/content/0/_btWatch');
  await say(fan, 'PeakBattlePlaybackFight/_barrage', '好球');
  await fan.reads('PeakBattlePlaybackFight/_shouts', '好球');
  await fan.page.close();
  await player.sees(`${match}/gameFightComInstanNode`);
});

import { comingWindow } from '#localserver/worldBoss/windows';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { openTown } from './town';

const game = 'GameView_worldBoss';
const RUNS = 17;
/** From the lobby to the shop. */
const inwards = ['commonRuleTips/_btClose', 'WorldBoss/_btStart', 'CopyActivityEntrance/worldBoss', 'MainUI/Cgms'];
const onwards = ['enoughView/_btNo', 'nomalTipWIndow/leftButton', `${game}/startBtn`];
const reports = /worldBoss\/syncRecordV1/;

const enter = (player: Player): Promise<void> => player.go(inwards, `${game}/startBtn`);

/** The boss wipes out a row with a gap before it has struck. */
const lineUp = ({ page }: Player, att: number): Promise<void> =>
  page.evaluate((more) => {
    const fighter = { name: 'strawberry', buffData: { att: more, hp: 0 } } as never;
    window.gg.gameMgr.battle.setRow(
      Array.from({ length: 5 }, () => fighter),
      true,
    );
  }, att);

async function strike(player: Player, att: number): Promise<void> {
  await enter(player);
  await lineUp(player, att);
  await player.set({ pace: 64 });
  await player.go(onwards, async () => (await player.run()).lives < 10);
}

/** What he has done to the boss. */
async function harmOf({ page }: Player): Promise<string> {
  const told = await page.waitForFunction(
    (own) => /: ([1-9]\d*)/.exec(window.textOf(own))?.[1],
    `${game}/strikers/own`,
  );
  return String(await told.jsonValue());
}

browserTest(
  'two windows strike one boss, and each sees what the other has done, though one was closed',
  async (open) => {
    const town = await openTown(open, {}, RUNS);
    // The window has just opened, and no rival comes as long as the clock stands.
    town.stopClock();
    town.passTime(comingWindow(town.now()).begin + 1000 - town.now());

    // The first one has no network when his blow is told, and opens the game anew.
    const { player: first } = await town.enter('', async (page) => {
      await page.route(reports, (route) => route.abort());
    });
    await strike(first, 9);
    await first.page.unroute(reports);
    await first.page.reload();
    await enter(first);
    const { player: second } = await town.enter('second');
    await strike(second, 4);

    const harm = [await harmOf(first), await harmOf(second)];
    const [best, other] = harm.sort((a, b) => Number(b) - Number(a));
    for (const player of [first, second]) {
      await player.reads(`${game}/strikers/rank1/harm`, best);
      await player.reads(`${game}/strikers/rank2/harm`, other);
    }
  },
);

import { comingWindow } from '#localserver/worldBoss/windows';
import { browserTest } from '#tests/kit/browser';
import type { Player } from '#tools/Player';
import { openTown } from './town';

const game = 'GameView_worldBoss';
const RUNS = 17;
/** Buttons that lead from the lobby to the shop. */
const inwards = ['commonRuleTips/_btClose', 'WorldBoss/_btStart', 'CopyActivityEntrance/worldBoss', 'MainUI/Cgms'];
const onwards = ['enoughView/_btNo', 'nomalTipWIndow/leftButton', `${game}/startBtn`];
const reports = /worldBoss\/syncRecordV1/;

const enter = (player: Player): Promise<void> => player.go(inwards, `${game}/startBtn`);

/** Fills the whole row with fighters: the boss wipes out a row with a gap before the units have struck. */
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

/** The harm that the player has done to the boss. */
async function harmOf({ page }: Player): Promise<string> {
  const told = await page.waitForFunction(
    (own) => /: ([1-9]\d*)/.exec(window.textOf(own))?.[1],
    `${game}/strikers/own`,
  );
  return String(await told.jsonValue());
}

browserTest(
  'two players strike one boss, and each sees the other’s harm, though one of them has reloaded',
  async (open) => {
    const town = await openTown(open, {}, RUNS);
    // The event has just begun, and no invented rival joins as long as the clock stands.
    town.stopClock();
    town.passTime(comingWindow(town.now()).begin + 1000 - town.now());

    // The first player has no network when the harm is reported, and reloads the game.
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

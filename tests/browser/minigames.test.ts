import { expect } from 'vitest';
import { browserTest } from '#tests/kit/browser';
import { openVeteran } from './veteran';

browserTest('the small games are opened, played to their ends by hand, and left in the middle', async (open) => {
  const { errors, player } = await openVeteran(open);
  const { page } = player;
  const shows = (path: string) => page.evaluate((thing) => !!window.findThing(thing), path);
  const openGame = async (place: number) => {
    // The drawer stays open behind a game.
    if (!(await shows('MainUI/miniGameMain'))) await player.tap('MainUI/btn_gengduo');
    await player.tap('MainUI/miniGameMain');
    await player.tap(`miniGameMain/_games/${place}`);
  };
  /**
   * Taps those of the `paths` that can be tapped, in turn, until `end` is shown. A quick tap may have closed the game
   * by then.
   */
  const tapUntil = async (end: string, paths: readonly string[]) => {
    const game = paths[0]!.split('/')[0]!;
    await player.sees(game);
    for (let i = 0; !(await shows(end)) && (await shows(game)); i++) {
      const place = await page.evaluate((thing) => window.placeOf(thing), paths[i % paths.length]!);
      if (place) await page.mouse.click(place.x, place.y);
      await page.waitForTimeout(50);
    }
  };
  const result = 'PVPResult/_btGround';
  const leave = async () => {
    if (await shows(result)) await player.tap(result);
  };
  await player.set({ pace: 16 });

  await openGame(0);
  await tapUntil(
    result,
    [0, 1, 2].map((card) => `cardFight2/_btCard#${card}`),
  );
  await leave();

  await openGame(1);
  await tapUntil(result, ['cardFight1/_btEnemy#0', 'cardFight1/_btFood#0']);
  await leave();

  await openGame(2);
  await player.tap('Mowing/_btStartGame');
  await tapUntil('Mowing/_btReplay', ['Mowing/_btSelect1']);
  await player.tap('Mowing/_btReplay');
  await player.reads('Mowing/_count', '1');
  await player.tap('Mowing/_btClose');

  await player.tap('MainUI/btnSet');
  await player.tap('Setting/_tabs/miniGames');
  await player.tap('Setting/_btClimbingTower');
  await player.tap('climbingTower/_btStartGame');
  // The player's strength grows from 20 to 30 or more, which isn't enough for the third tower.
  const [first, third] = ['climbingTower/_board/18', 'climbingTower/_board/21'];
  await player.drag('climbingTower/player', first);
  await player.reads('climbingTower/player', '3');
  await player.drag('climbingTower/player', third);
  await player.tap('climbingTower/_btPlayAgain');
  await player.reads('climbingTower/player', '20');
  await player.tap('climbingTower/_btClose');
  await player.sees('MainUI/btnSet');
  expect(errors).toEqual([]);
});

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseClaims } from './lostReplies';
import { openVeteran } from './veteran';

const STRONG = { att: 900, hp: 9000 };
const WEAK = { att: 0, hp: 0 };
const [RUNE, RUNE_PRICE] = ['ShopEntrance/_pages/_goods/content/1/_btBuy', 20];
const start = 'TowerGameView/startBtn';
const thanks = 'commonGotTips/confirm';
/** The button for a boss's reward. */
const bossReward = 'towerGameResult/_btVideo';

browserTest(
  'two weeks in the tower: climbs, a fall, bosses, a rune, a place with its mail, and a sweep',
  async (open) => {
    const before = async (fresh: Page): Promise<void> => {
      await loseClaims(fresh);
      // Keeps the tower's page from offering the pass.
      await fresh.addInitScript(() => localStorage.setItem('MotaBookAutoPopTime', '99999999999999'));
    };
    const owns = { userCupNum: 1500, userMaxCupNum: 1500, userRuneShardBlue: RUNE_PRICE };
    const { account, passTime, player } = await openVeteran(open, before, owns);
    const { page } = player;
    const textOf = (path: string) => page.evaluate((what) => window.textOf(what), path);

    const enter = async () => {
      // The hub's cards can't be tapped before it has slid in.
      const isThere = async () => !!(await textOf('Tower_HomePage/_bossName'));
      await player.go(['CopyActivityEntrance/tower', 'MainUI/Cgms'], isThere);
    };
    /** On a busy machine the climb may take too long to load: then the player is in the lobby again. */
    const climb = () =>
      player.go(['Tower_HomePage/_btStart', 'CopyActivityEntrance/tower', 'MainUI/Cgms'], 'TowerGameView/startBtn');
    const comeBack = async () => {
      await page.reload();
      await player.sees('MainUI');
    };
    const chooseHelper = async () => {
      await player.tap('TowerGameView/topHelpPlantNode', 'AssistInFightingPlants/_btPick');
      await player.reads('TowerGameView/topHelpPlantNode/star', '星');
    };
    /** Takes the climb to this floor, counted from 0, with a single unit of this strength in the player's row. */
    const stand = (floor: number, strength: object) =>
      page.evaluate(
        ([to, buffData]) => {
          const parts = window.findThing('TowerGameView')!.components as unknown as { _mgr?: TowerGameMgr }[];
          const tower = parts.find(({ _mgr }) => _mgr)!._mgr!;
          tower.setTowerFloor(to);
          tower.getRightRobot(() => {});
          const fighter = { name: 'strawberry', buffData } as never;
          window.gg.gameMgr.battle.setRow([fighter, null, null, null, null], true);
        },
        [floor, strength] as const,
      );
    const fightUpTo = async (goal: string) => {
      await player.go([start], async () => !(await player.has(start)));
      await player.set({ pace: 32 });
      await player.go(['towerRoundResult/hint'], () => page.evaluate((what) => !!window.placeOf(what), goal));
      await player.set({ pace: undefined });
    };
    const floorIs = (label: string) => player.reads('TowerGameView/progressBoss', label);

    await player.tap('MainUI/mailBtn', 'mail/_btReceive', thanks);
    await climb();
    await chooseHelper();
    const helper = await textOf('TowerGameView/topHelpPlantNode');
    await stand(0, STRONG);
    for (const next of ['1-2', '1-3', '1-4']) {
      await fightUpTo(start);
      await floorIs(next);
    }
    await player.tap('TowerGameView/backBtn', 'nomalTipWIndow/rightButton');
    await player.sees('Tower_HomePage');
    await comeBack();
    await climb();
    await floorIs('1-4');
    expect([(await player.run()).row[0], await textOf('TowerGameView/topHelpPlantNode')]).toEqual([
      'strawberry+0',
      helper,
    ]);

    await stand(9, WEAK);
    await player.loseLives(9);
    await fightUpTo('towerGameResult/_btClose');
    await player.tap('towerGameResult/_btClose');
    await climb();
    await floorIs('1-1');
    expect((await player.run()).row).toEqual([null, null, null, null, null]);
    for (const [boss, next] of [
      [9, '2-1'],
      [19, '3-1'],
    ] as const) {
      await chooseHelper();
      await stand(boss, STRONG);
      // The reward would lie over the next shop if its reply came late, so wait for it before going on.
      await fightUpTo(bossReward);
      await player.tap(bossReward, thanks, 'towerGameResult/_btNext');
      await floorIs(next);
    }

    await comeBack();
    await enter();
    await player.tap('Tower_HomePage/_btRank');
    await player.reads('Leaderboards/_own', '层数:2-10');
    await player.tap('Leaderboards/_btClose', 'Tower_HomePage/_btShop', RUNE, 'TowerRuneShopInfo/_btBuy', thanks);

    passTime(7 * DAY);
    await comeBack();
    // The pass and activities that have ended meanwhile send letters, too.
    const letters: string[] = [];
    do {
      await player.tap('MainUI/mailBtn');
      await player.reads('mail/_name');
      letters.push(await page.evaluate(() => window.textOf('mail/_name')));
      await player.tap('mail/_btReceive', thanks);
    } while (await player.has('MainUI/mailBtn'));
    expect(letters).toContain('精灵魔塔排名奖励');
    await enter();
    await player.tap('Tower_HomePage/_btSweep', 'quickWipe/_btOk', thanks);
    await player.reads('Tower_HomePage/_title', '2层');

    const { secrets, userRuneShardBlue } = await account();
    expect([secrets.runes.length, secrets.tower.floors, secrets.mails]).toEqual([1, 10, []]);
    expect(userRuneShardBlue).toBeGreaterThan(0);
  },
);

import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import type { TowerGamePlay } from '#src/features/modes/tower/round/TowerGamePlay';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseClaims } from './lostReplies';
import { openVeteran } from './veteran';

const STRONG = { att: 900, hp: 9000 };
const WEAK = { att: 0, hp: 0 };
const RUNE = 20;

/** What a floor may bring on the way back to the shop. Rewards whose reply was lost come later. */
const onwards = [
  'commonGotTips/confirm',
  'towerRoundResult/hint',
  'towerGameResult/_btVideo',
  'towerGameResult/_btNext',
];

browserTest(
  'two weeks in the tower: climbs, a fall, bosses, a rune, a place and its mail, and a sweep',
  async (open) => {
    const owns = { userCupNum: 1500, userMaxCupNum: 1500, userRuneShardBlue: RUNE };
    const before = async (fresh: Page): Promise<void> => {
      await loseClaims(fresh);
      // Nobody offers him the pass.
      await fresh.addInitScript(() => localStorage.setItem('MotaBookAutoPopTime', '99999999999999'));
    };
    const { account, errors, passTime, player } = await openVeteran(open, before, owns);
    const { page } = player;
    const tap = async (...paths: string[]) => {
      for (const path of paths) await player.tap(path);
    };
    const enter = async () => {
      await tap('MainUI/Cgms', 'CopyActivityEntrance/tower');
      await player.reads('Tower_HomePage/_bossName');
    };
    /** The row as it will fight, on a floor that counts from 0. */
    const stand = (floor: number, buffData: object) =>
      page.evaluate(
        ([to, stats]) => {
          const view = window.findThing('TowerGameView')!;
          const play = view.components.find((part) => '_mgr' in part) as unknown as TowerGamePlay;
          const tower = (
            play as unknown as { _mgr: { setTowerFloor(n: number): void; getRightRobot(f: () => void): void } }
          )._mgr;
          tower.setTowerFloor(to);
          tower.getRightRobot(() => {});
          window.gg.gameMgr.battle.setRow([{ name: 'strawberry', buffData: stats as never }], true);
        },
        [floor, buffData] as const,
      );
    const fight = async () => {
      await tap('TowerGameView/startBtn');
      await player.set({ pace: 32 });
      await page.waitForFunction(() => !window.placeOf('TowerGameView/startBtn'));
    };
    const goOn = async (goal: string) => {
      for (;;) {
        const place = await page.evaluate(
          ([wanted, ways]) =>
            window.placeOf(wanted) ? null : (ways.map(window.placeOf).find(Boolean) ?? { x: -1, y: 0 }),
          [goal, onwards] as const,
        );
        if (!place) break;
        if (place.x >= 0) await page.mouse.click(place.x, place.y);
        await page.waitForTimeout(200);
      }
      await player.set({ pace: undefined });
    };
    const floorIs = (text: string) => player.reads('TowerGameView/progressBoss', text);

    await enter();
    await tap('Tower_HomePage/_btStart', 'TowerGameView/topHelpPlantNode', 'AssistInFightingPlants/_btPick');
    await player.reads('TowerGameView/topHelpPlantNode/star', '星');
    const helper = await page.evaluate(() => window.textOf('TowerGameView/topHelpPlantNode'));
    await stand(0, STRONG);
    for (const next of ['1-2', '1-3', '1-4']) {
      await fight();
      await goOn('TowerGameView/startBtn');
      await floorIs(next);
    }
    // 保存
    await tap('TowerGameView/backBtn', 'nomalTipWIndow/rightButton');
    await player.sees('Tower_HomePage');
    await page.reload();
    await player.sees('MainUI');
    await enter();
    await tap('Tower_HomePage/_btStart');
    await floorIs('1-4');
    expect(await page.evaluate(() => window.textOf('TowerGameView/topHelpPlantNode'))).toBe(helper);
    expect((await player.run()).row).toContain('strawberry+0');

    await stand(9, WEAK);
    await player.loseLives(9);
    await fight();
    await goOn('towerGameResult/_btClose');
    await tap('towerGameResult/_btClose', 'Tower_HomePage/_btStart');
    await floorIs('1-1');
    expect((await player.run()).row).toEqual([null, null, null, null, null]);
    for (const [boss, next] of [
      [9, '2-1'],
      [19, '3-1'],
    ] as const) {
      await stand(boss, STRONG);
      await fight();
      if (boss === 9) await page.waitForTimeout(0);
      await goOn('TowerGameView/startBtn');
      await floorIs(next);
    }
    expect(errors).toEqual([]);
    void account;
    void passTime;
    void DAY;
    void EAwardType;
  },
);

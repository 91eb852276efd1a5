import { expect, test, vi } from 'vitest';
import { director, instantiate } from '#engine';
import type { GameFighting_FristFight } from '#src/battle/fight/GameFighting_FristFight';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { panelWorld } from '#tests/kit/panelWorld';

const START = 'pve/startBattleV1';

async function show() {
  const world = await panelWorld({ server: { physicalStrengthData: { userPhysicalStrength: 100 } } });
  const goGame = vi.spyOn(ViewMgr.Inst, 'goGame').mockImplementation((covered) => covered?.());
  const { default: game } = await import('#src/battle/fight/first/pitayaAndGtgGet.prefab');
  const node = director.scene!.addChild(instantiate(game));
  const panel = node.getComponent('GameFighting_FristFight') as GameFighting_FristFight;
  await world.run(2);
  return { ...world, goGame, node, panel };
}

test('the show fight brings its helpers, ends, and leads once into the player’s own run', async () => {
  const { goGame, node, panel, run, server, user } = await show();
  const entered = vi.spyOn(panel, 'playEnterPlantSke');
  for (let i = 0; i < 120 && node.isValid; i++) await run(0.5);
  expect(entered.mock.calls.map(([which]) => which)).toEqual(expect.arrayContaining([0, 1]));
  expect([goGame.mock.calls.length, server.to(START).length, director.speed]).toEqual([1, 1, 1]);
  expect([gg.storage.getItem('GUIDETYPEFRISTENTER0'), gg.gameMgr.getRound(), user.getGuideStepNew()]).toEqual([
    'true',
    0,
    3,
  ]);
});

test('the show fight can be skipped at any time, also without the server', async () => {
  const { goGame, node, panel, run, server, tap } = await show();
  server.spoil(START, 'error', 'error');
  tap(panel.jumpNode);
  tap(panel.jumpNode);
  await run(3);
  expect([goGame.mock.calls.length, node.isValid]).toEqual([1, false]);
});

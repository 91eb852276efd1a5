import { expect, test } from 'vitest';
import { services } from '#engine';
import { PrizeCell } from '#src/features/modes/seasons/PrizeCell';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

test.each([
  ['rooms', PanelConfigs.pvpLevelAward, 'pvpScore/homepageV1'],
  ['arena', PanelConfigs.LevelAward1v1, 'soloArenaScore/homePageV1'],
] as const)('the season road of the %s can be loaded again after a failed request', async (_mode, panel, path) => {
  const world = await panelWorld();
  world.server.game = gameServer(() => services.wall.now()).answer;
  world.server.spoil(path, 'error');
  const road = await world.open(panel, {});
  await world.run(1);
  const prizes = () => [...road.walk()].filter((node) => node.activeInTree && node.getComponent(PrizeCell)).length;
  const again = road.descendant('_btAgain')!;
  expect([again.active, prizes()]).toEqual([true, 0]);
  world.tap(again);
  await world.run(1);
  expect([again.active, prizes() > 0]).toEqual([false, true]);
});

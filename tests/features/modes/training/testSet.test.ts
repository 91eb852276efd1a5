import { expect, test } from 'vitest';
import { Toggle } from '#engine';
import { TEAMTYPE } from '#src/enums/team';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { TeamType } from '#src/ui/badges/TeamType';
import { upper } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';

test('stars for holders of the lifetime card stay locked for all others', async () => {
  const { open, run, tap, toasts } = await panelWorld();
  const node = await open(PanelConfigs.testSet);
  const stars = node.descendant('_stars')!;
  tap(stars.children[3]!);
  await run(0.3);
  expect(toasts).toEqual(['开启终生卡即可体验!']);
  expect(stars.children.map((star) => star.needComponent(Toggle).checked)).toEqual([true, false, false, false]);
  tap(node.descendant('btnOk')!);
  await run(0.5);
  expect(upper.testGame.getTestSetMode().star).toBe(0);
});

test('all plants are offered once, also where some sets of the strategy book have no style', async () => {
  const set = { name: '', itemRank: 1, cardId: [1], nums: [], reward: [], starReward: [] };
  const cardCollectionRewardConfig = [0, 2].map((teamType) => ({ ...set, id: teamType, teamType }));
  const { open } = await panelWorld({ tables: { cardCollectionRewardConfig } });
  const node = await open(PanelConfigs.testSet);
  const teams = node.descendant('_teams')!.children.map((row) => row.getComponentInChildren(TeamType)!.getType());
  expect(teams).toEqual([TEAMTYPE.ALL, TEAMTYPE.ZHAOHUAN]);
});

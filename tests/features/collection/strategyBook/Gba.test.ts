import { expect, test, vi } from 'vitest';
import { Box, Label, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { buttonStyles } from '#src/ui/kit/look';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

test('a tap on a plant in the guide opens its description', async () => {
  const { catchOpenings, open, tap } = await panelWorld();
  const set = serverTables.allConfigData!.cardCollectionRewardConfig[0]!;
  const guide = await open(PanelConfigs.gba, { genreId: set.id });
  const asked = catchOpenings();
  tap(guide.descendant('_plants')!.children[0]!.descendant('_name')!);
  expect(asked.map(({ panel, data }) => [panel, data])).toEqual([
    [PanelConfigs.commonPlantInfo, { cardId: set.cardId[0] }],
  ]);
});

test('the track tells how many copies of a plant it brings', async () => {
  const { open, run } = await panelWorld();
  const guide = await open(PanelConfigs.gba, {});
  const track = guide.descendant('_track')!;
  track.needComponent(VirtualList).scrollToRow(99);
  await run(1);
  const cells = track.getComponentsInChildren(RewardItemNew).filter(({ data }) => data?.type === ERewardTypes.card);
  expect(cells.map(({ labNum }) => [labNum.node.active, labNum.text])).toEqual([[true, '3']]);
});

test('the arrows cycle through all styles, and a tap on the list of styles opens that one in the guide', async () => {
  const { isOpen, open, panelOf, run, tap } = await panelWorld();
  const sets = serverTables.allConfigData!.cardCollectionRewardConfig;
  const guide = await open(PanelConfigs.gba, { genreId: sets.at(-1)!.id });
  await gg.panelRouter.loadAsync(PanelConfigs.gbaGroup);
  const title = () => guide.descendant('_title')!.needComponent(Label).text;
  const shown = [title()];
  for (const spot of ['next', 'next', 'last', 'last'].map((name) => guide.descendant(name)!)) {
    tap(spot);
    await run(0.3);
    shown.push(title());
  }
  const [first, second] = sets.map(({ name }) => name);
  const last = sets.at(-1)!.name;
  expect(shown).toEqual([last, first, second, first, last]);

  tap(guide.descendant('_btAll')!);
  await run(0.6);
  tap(panelOf(PanelConfigs.gbaGroup).descendant('_genres')!.descendant('content')!.children[1]!);
  await run(0.6);
  expect([title(), isOpen(PanelConfigs.gba), isOpen(PanelConfigs.gbaGroup)]).toEqual([second, true, false]);
});

test.each([
  [3, 'gray'],
  [99, 'green'],
] as const)('after %i runs, the button that leads to the training ground is %s', async (runs, tone) => {
  const { open } = await panelWorld({ save: { ...regular, roundAllNum: runs } });
  const guide = await open(PanelConfigs.gba, {});
  expect(guide.descendant('_btTest')!.needComponent(Box).style).toEqual(buttonStyles[tone]);
});

test('the guide opens behind a fade', async () => {
  const { open } = await panelWorld();
  const fade = vi.spyOn(gg.tzUtils, 'playCommonOpenPageAni');
  await open(PanelConfigs.gba, {});
  expect(fade).toHaveBeenCalledOnce();
});

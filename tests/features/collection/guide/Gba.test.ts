import { expect, test } from 'vitest';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { panelWorld } from '#tests/kit/panelWorld';

test('a plant of the guide tells about itself', async () => {
  const { catchOpenings, open, tap } = await panelWorld();
  const set = serverTables.allConfigData!.cardCollectionRewardConfig[0]!;
  const guide = await open(PanelConfigs.gba, { genreId: set.id });
  const asked = catchOpenings();
  tap(guide.descendant('_plants')!.children[0]!.need('spirit'));
  expect(asked.map(({ panel, data }) => [panel, data])).toEqual([
    [PanelConfigs.commonPlantInfo, { cardId: set.cardId[0] }],
  ]);
});

import { expect, test } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { textsOn } from '#tests/kit/pages';
import { servedWorld } from '#tests/kit/servedWorld';

const { dispatchSelectPlant, firstCharge, gba, newPlayerTaskNew, task } = PanelConfigs;

test.each<[string, PanelRecord, object?]>([
  ['strategy book', gba],
  ['tasks', task],
  ['newcomers’ tasks', newPlayerTaskNew as PanelRecord],
  ['first purchase', firstCharge as PanelRecord],
  ['team for a mission', dispatchSelectPlant as PanelRecord, { type: PlantCategories.Guo }],
])('a page that opens above the ranked rooms counts no lent plants: %s', async (_what, panel, data) => {
  const pvp = { editor_isTryPlant: (id: number) => id > 0, editor_getTryUseStarLevel: () => 5 };
  const { open, run } = await servedWorld({ upper: { pvp } });
  const look = async (mode: GAMEMODE): Promise<string[]> => {
    gg.gameMgr.setGameMode(mode);
    await open(panel, data);
    const texts = textsOn(panel);
    gg.panelRouter.hide({ panel });
    await run(0.1);
    return texts;
  };
  const usual = await look(GAMEMODE.main);
  expect(await look(GAMEMODE.pvp)).toEqual(usual);
});

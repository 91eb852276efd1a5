import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { BuffCardType } from '#src/enums/BuffCardType';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { preparation } from '#tests/battle/prepare/fixture';
import { gameServer } from '#tests/kit/gameServer';
import { smallTexts } from '#tests/kit/layout';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

/** In pixels of the page. */
const SMALLEST = 9;
const PHONE = [844, 390] as const;

test.each(['mainUiPanel', 'ShopEntrance', 'MeleeGatePass'] as const)('%s can be read on a phone', async (name) => {
  const { answer, data } = gameServer(() => services.wall.now());
  const { open, run, server } = await panelWorld({ save: regular, server: data });
  server.game = answer;
  services.screen.fit(...PHONE);
  const panel = await open<unknown>(PanelConfigs[name]);
  // The pages of the mall are modules of their own.
  await vi.dynamicImportSettled();
  await run(2);
  expect(smallTexts(panel, SMALLEST)).toEqual([]);
});

test('the preparation can be read on a phone, also what is told about a unit and a bond', async () => {
  const { node, panel, battle, run } = await preparation({ row: ['baihe', 'lotus', 'hg', 'lotus', 'juzi'] });
  services.screen.fit(...PHONE);
  battle.buffCards.addBuff(BuffCardType.ZiZhuCan);
  const faults: string[] = [];
  for (const unit of battle.left.buyedPlants) {
    panel.showPlantInfo(unit!);
    await run(0.3);
    faults.push(...smallTexts(node, SMALLEST));
  }
  expect([...new Set(faults)]).toEqual([]);
});

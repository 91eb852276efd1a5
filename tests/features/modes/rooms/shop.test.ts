import { expect, test } from 'vitest';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { PassHome } from '#src/features/modes/seasons/pass/PassMode';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { servedWorld } from '#tests/kit/servedWorld';

test('in the arena’s shop, only a random plant without a price costs a video', async () => {
  const { open, run } = await servedWorld();
  const { allConfigData } = serverTables;
  const [random, choice] = allConfigData.pvpExchangeConfig;
  const pvpExchangeConfig = [random!, { ...random!, id: 8, spendNum: 100 }, { ...choice!, id: 9, spendNum: 0 }];
  serverTables.allConfigData = { ...allConfigData, pvpExchangeConfig };
  const shop = await open(PanelConfigs.pvpMall, {});
  await run(2);
  const buttons = shop.descendant('_goods')!.getComponentsInChildren(PriceButton);
  expect(buttons.flatMap(({ offer }) => offer ?? [])).toEqual([
    { video: expect.anything() },
    { currency: Ecurrency.PVPGold, num: 100 },
    'free',
  ]);
});

test('levels of the pass that are sold without a limit are never sold out', async () => {
  const { open } = await servedWorld();
  const { allConfigData } = serverTables;
  const shopConfig = allConfigData.shopConfig.map((row) => ({ ...row, limit: 0 }));
  serverTables.allConfigData = { ...allConfigData, shopConfig };
  const home = { bought: { 25: '3' } } as unknown as PassHome;
  const popup = await open(PanelConfigs.pvpGatePassLevel, { home, changed() {}, levelsLeft: 5 });
  expect(popup.descendant('_btPay')!.needComponent(PriceButton).offer).toHaveProperty('yuan');
});

import { expect, test } from 'vitest';
import { services } from '#engine';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';

test('goods of the arena’s shop that cost nothing can be taken without a video', async () => {
  const { answer, data } = gameServer(() => services.wall.now());
  const { open, run, server } = await panelWorld({ server: data });
  server.game = answer;
  const { allConfigData } = serverTables;
  const pvpExchangeConfig = [{ ...allConfigData.pvpExchangeConfig[1]!, spendNum: 0 }];
  serverTables.allConfigData = { ...allConfigData, pvpExchangeConfig };
  const shop = await open(PanelConfigs.pvpMall, {});
  await run(2);
  expect(shop.descendant('_goods')!.descendant('_btBuy')!.needComponent(PriceButton).offer).toBe('free');
});

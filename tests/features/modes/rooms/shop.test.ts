import { expect, test, vi } from 'vitest';
import { Label, type Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import type { PassHome } from '#src/features/modes/seasons/pass/PassMode';
import { DrawCard } from '#src/features/shop/draws/DrawCard';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { vq_common } from '#src/platform/vq_common';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { PlantRareType } from '#src/tables/rows/rarities';
import { serverTables } from '#src/tables/server/index';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { CommonGotTips } from '#src/ui/popups/commonGotTips/CommonGotTips';
import type { ItemInfoData } from '#src/ui/popups/commonItemInfo/CommonItemInfo';
import { describeItem } from '#src/ui/popups/commonItemInfo/itemFacts';
import type { OptionalPlantData } from '#src/ui/popups/optionalPlant/OptionalPlant';
import { BookType } from '#src/ui/popups/ways/menus';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { servedWorld } from '#tests/kit/servedWorld';

test('in the arena’s shop, a random plant always costs a video', async () => {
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
    { video: expect.anything() },
    'free',
  ]);
});

test('a tap on the random plant of the arena’s shop tells what it is', async () => {
  const { catchOpenings, open, run, tap } = await servedWorld();
  const shop = await open(PanelConfigs.pvpMall, {});
  await run(2);
  const gift = shop.getComponentsInChildren(MallAwardItem).find(({ node }) => node.parent!.need('_gift').active)!;
  const asked = catchOpenings();
  tap(gift.$('_btAwardItem')!);
  const { showData } = asked[0]!.data as ItemInfoData;
  expect(describeItem(showData.type, showData.id)?.name).toBe('随机普通精灵');
});

test('a plant that the player chooses on the picture of goods is the one that is bought', async () => {
  const { catchOpenings, game, open, run, tap } = await servedWorld({
    own(account) {
      account.arenaCoin = 9000;
    },
  });
  const { cardConfig, pvpExchangeConfig } = serverTables.allConfigData;
  const { rewardInfoBean: reward } = pvpExchangeConfig.find(
    ({ rewardInfoBean: { detailRewardType, rewardType } }) =>
      rewardType === ERewardTypes.optionalCard && detailRewardType === PlantRareType.rare,
  )!;
  const plants = plantsOfChoice(cardConfig, { rarity: PlantRareType.rare });
  const plant = plants.find(({ id }) => !gg.userMgr.getOwnPlant(id))!.id;
  const shop = await open(PanelConfigs.pvpMall, {});
  await run(2);
  const goods = shop.getComponentsInChildren(MallAwardItem).find(({ data }) => data?.open === reward)!.node.parent!;
  const asked = catchOpenings();
  tap(goods.descendant('_btAwardItem')!);
  const choice = asked.pop()!.data as OptionalPlantData;
  expect([choice.plantListIds.includes(plant), choice.isSetMaskForNotMyPlant ?? false]).toEqual([true, false]);
  choice.callback!(plant);
  tap(goods.descendant('_btBuy')!);
  const question = asked.pop()!;
  expect(question.panel).toBe(PanelConfigs.nomalTipWIndow);
  (question.data as { fn(): void }).fn();
  await run(1);
  game.own(({ userCardMap }) => expect(userCardMap).toHaveProperty(String(plant)));
});

test('the arena’s shop lists ordinary items first, and among them those that are left', async () => {
  const { open, run } = await servedWorld({
    own(account) {
      account.arenaCoin = 9000;
      account.secrets.arenaShop.today = { 101: 3 };
    },
  });
  const shop = await open(PanelConfigs.pvpMall, { index: 3 });
  await run(2);
  const names = shop.getComponentsInChildren(MallAwardItem).map((item) => item.$('_labName', Label)!.text);
  expect(names.filter(Boolean)).toEqual(['体力', '阳光卡', '侦查卡', '金币', '种子', '阳光储存罐', '急救箱']);
});

test('a box that is opened at the summoning tree is closed in the arena’s shop below it, and red points follow both', async () => {
  const { open, panelOf, run, tap } = await servedWorld({
    own: (account) => {
      account.userMaxCupNum = 2000;
      account.secrets.standings.rooms!.played = 25;
    },
  });
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  const { commonGotTips, drawCard, pvpMall, pvpMallChoosePopup } = PanelConfigs;
  for (const panel of [commonGotTips, pvpMallChoosePopup]) await gg.panelRouter.loadAsync(panel);
  const shop = await open(pvpMall, {});
  const isOpen = (page: Node): boolean => page.descendant('_btBox#1')!.need('open').active;
  const tree = await open(drawCard);
  tree.needComponent(DrawCard).showIndex(2);
  await run(2);
  expect([isOpen(shop), isOpen(tree)]).toEqual([true, true]);
  tap(tree.descendant('_btBox#1')!);
  await run(1);
  tap(panelOf(pvpMallChoosePopup).descendant('plants')!.need('view/content').children[0]!);
  tap(panelOf(pvpMallChoosePopup).descendant('_btConfirm')!);
  await run(1);
  for (const panel of [commonGotTips, drawCard]) gg.panelRouter.hide({ panel });
  await run(1);
  expect(isOpen(shop)).toBe(false);
  tap(shop.descendant('_goods')!.getComponentsInChildren(PriceButton)[0]!.node);
  await run(1);
  expect(PVPMallRequest.getInstance().pvpShopHasRed()).toBe(false);
});

test('the arena’s shop no longer sells a talent that the pass above it has brought', async () => {
  const { open, panelOf, run, tap } = await servedWorld({
    own: ({ secrets }) => {
      secrets.passes.rooms!.level = 10;
    },
  });
  const { commonGotTips, pvpGatePass, pvpMall, ValuableBookEntrance } = PanelConfigs;
  for (const panel of [commonGotTips, pvpGatePass]) await gg.panelRouter.loadAsync(panel);
  const shop = await open(pvpMall, { index: 1 });
  await run(1);
  const first = (): Offer | null => shop.descendant('_goods')!.getComponentsInChildren(PriceButton)[0]!.offer;
  expect(first()).toBe('exchange');
  const hub = await open(ValuableBookEntrance, BookType.GatePass);
  await run(3);
  tap(hub.descendant('_btGet')!);
  await run(3);
  panelOf(commonGotTips).needComponent(CommonGotTips).onBtClose1();
  expect(first()).toEqual({ locked: '已拥有' });
});

test.each([
  ['plants', 0, 1, []],
  ['items', 3, 0, ['nomalTipWIndow']],
])('without the coins for %s, the arena’s shop says so', async (_goods, index, place, question) => {
  const { catchOpenings, open, run, tap, toasts } = await servedWorld();
  const shop = await open(PanelConfigs.pvpMall, { index });
  await run(2);
  const asked = catchOpenings();
  tap(shop.descendant('_goods')!.getComponentsInChildren(PriceButton)[place]!.node);
  expect(asked.map(({ panel }) => panel)).toEqual(question.map((name) => PanelConfigs[name as 'nomalTipWIndow']));
  (asked[0]?.data as { fn(): void } | undefined)?.fn();
  expect(toasts).toEqual(['竞技币不足']);
});

test('a tap anywhere on an item asks whether the player wants to buy it', async () => {
  const { catchOpenings, open, run, tap } = await servedWorld();
  const shop = await open(PanelConfigs.pvpMall, { index: 3 });
  await run(2);
  const asked = catchOpenings();
  tap(shop.descendant('_goods')!.descendant('_price')!);
  expect(asked.map(({ panel }) => panel)).toEqual([PanelConfigs.nomalTipWIndow]);
});

test('levels of the pass that are sold without a limit are never sold out', async () => {
  const { open } = await servedWorld();
  const { allConfigData } = serverTables;
  const shopConfig = allConfigData.shopConfig.map((row) => ({ ...row, limit: 0 }));
  serverTables.allConfigData = { ...allConfigData, shopConfig };
  const home = { bought: { 25: '3' } } as unknown as PassHome;
  const popup = await open(PanelConfigs.pvpGatePassLevel, { home, changed() {}, levelsLeft: 5, ask: async () => null });
  expect(popup.descendant('_btPay')!.needComponent(PriceButton).offer).toHaveProperty('yuan');
});

import { expect, test, vi } from 'vitest';
import { serverTables } from '#content/serverTables';
import { Button, type ClickEvent, Label, type Node, ScrollView, Toggle } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { newAccount } from '#localserver/accounts/newAccount';
import { grant } from '#localserver/accounts/rewards';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE, UnlockKind } from '#src/enums/run';
import { FoodType } from '#src/enums/skill';
import { MotaBookTc } from '#src/features/modes/books/MotaBookTc';
import { BookBoard } from '#src/features/shop/cards/BookBoard';
import { cardOf, GoodsCard, type GoodsCell } from '#src/features/shop/mall/GoodsCard';
import type { DailyGoods } from '#src/features/shop/mall/Mall';
import { MallMgr } from '#src/features/shop/mall/MallMgr';
import type { SlotData } from '#src/features/shop/mall/SlotPopup';
import { MallCard } from '#src/features/shop/mall/sections/MallCard';
import { MallCustom } from '#src/features/shop/mall/sections/MallCustom';
import { MallPay } from '#src/features/shop/mall/sections/MallPay';
import { MallSection } from '#src/features/shop/mall/sections/MallSection';
import { MallShop } from '#src/features/shop/mall/sections/MallShop';
import { SlotKind } from '#src/features/shop/mall/slots';
import type { PanelRecord } from '#src/framework/contracts';
import type { ServerReward } from '#src/framework/data/rewards';
import { DAY, dayOf } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { FreePath, Told } from '#src/network/messages/requests/index';
import type { DailyPick, RandomShopSlot } from '#src/network/messages/requests/shop';
import { vq_common } from '#src/platform/vq_common';
import type { I_UserServerData } from '#src/player/record/ServerRecord';
import { serverTables as loaded, type SkinRow } from '#src/tables/server/index';
import { goMall } from '#src/ui/popups/ways/jumps';
import { BookType, EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

interface Seller {
  _onBtBuy(event: { target: Node }): unknown;
}

/** Somebody in the open shop, and the server behind it. */
async function customer(entranceType = ShopType.ShopNormal) {
  const world = await servedWorld({ save: regular });
  const { answer } = world.game;
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const account = () => (answer('userInfo/login', { nickName: '', avatar: '' }) as { data: Account }).data;
  // Modules take real time to load.
  const { CommonChosePlantPopup, DiscountPopup, GbaGifts, mall, mallCustomPopup } = PanelConfigs;
  for (const panel of [
    mall,
    GbaGifts,
    CommonChosePlantPopup,
    DiscountPopup,
    mallCustomPopup,
    PanelConfigs.commonGotTips,
  ])
    await gg.panelRouter.loadAsync(panel as PanelRecord);
  const shop = await world.open(PanelConfigs.ShopEntrance, { entranceType });
  await world.run(2);
  const { isOpen, panelOf, run } = world;

  /** Buys what a card offers, after choosing what it leaves open. Returns what its cells showed at the purchase. */
  async function buy(button: Node, seller: Seller): Promise<readonly GoodsCell[]> {
    const cells = cardOf(button).$('_cells', CustomList)!;
    let shown: readonly GoodsCell[] = [];
    for (const _ of ['choose', 'buy']) {
      shown = cells.data as readonly GoodsCell[];
      void seller._onBtBuy({ target: button });
      await run(1);
      const choice = [
        PanelConfigs.CommonChosePlantPopup,
        PanelConfigs.DiscountPopup,
        PanelConfigs.mallCustomPopup,
      ].find(isOpen);
      if (!choice) break;
      const rows = panelOf(choice).descendant('plants')!.need('view/content').children;
      world.tap(rows[0]!);
      world.tap(panelOf(choice).descendant('_btConfirm')!);
      await run(1);
    }
    return shown;
  }
  async function thank(): Promise<void> {
    if (isOpen(PanelConfigs.commonGotTips)) gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
    await run(1);
  }
  return { ...world, shop, account, buy, thank };
}

const held = ({ diamonds, diamondsOneDrawTicket, goldCoin, userCardMap, userGoldSeed, userSunshineCard }: Account) => ({
  diamonds,
  diamondsOneDrawTicket,
  goldCoin,
  userGoldSeed,
  userSunshineCard,
  plants: Object.fromEntries(Object.entries(userCardMap).map(([id, text]) => [id, JSON.parse(text)])),
});

test.each([
  ['MallDay', ShopType.ShopNormal],
  ['MallCustom', ShopType.ShopNormal],
  ['GbaGifts', ShopType.ShopGba],
])('the goods that %s shows are those that arrive', async (section, shopType) => {
  const { account, buy, shop, thank } = await customer(shopType);
  const holder = section === 'GbaGifts' ? shop.descendant('_packs')!.parent! : shop.descendant(section)!;
  const seller = holder.components.find((part) => '_onBtBuy' in part) as unknown as Seller;
  const count = holder.getComponentsInChildren(GoodsCard).filter(({ node }) => node.activeInTree).length;
  expect(count).toBeGreaterThan(0);
  for (let i = 0; i < count; i++) {
    const button = holder.descendant('_goods')!.children[i]!.descendant('_btBuy')!;
    // The login's reply has no secrets, which `grant` needs.
    const before = { ...account(), secrets: newAccount(0).secrets };
    const rewards = (await buy(button, seller)).flatMap(({ reward }) => reward ?? []);
    expect(rewards.length).toBeGreaterThan(0);
    grant(before, rewards);
    expect(held(account())).toEqual(held(before));
    await thank();
    expect(held(gg.userMgr.getServerData() as Account)).toEqual(held(account()));
  }
});

test('a monthly card asks for its bonus, pays at once, and again after midnight without a new login', async () => {
  const { account, buy, clock, run, shop, tap, thank, toasts } = await customer();
  const section = shop.descendant('MallDiscount')!;
  const seller = section.components.find((part) => '_onBtBuy' in part) as unknown as Seller;
  const button = section.descendant('_goods')!.children[1]!.descendant('_btBuy')!;
  const offer = () => button.needComponent(PriceButton).offer;
  const press = async () => {
    await buy(button, seller);
    await thank();
  };
  expect(offer()).toEqual({ yuan: 12 });
  await press();
  expect(offer()).toBe('claim');
  tap(
    cardOf(button)
      .node.getComponentsInChildren(Button)
      .find(({ node }) => node.active && node.name === '_btChoose')!.node,
  );
  expect(toasts.at(-1)).toBe('已经购买了月卡');
  await press();
  expect(offer()).toBe('taken');
  clock.advance(DAY);
  void gg.userMgr.hearDay(dayOf(vq_common.servertime.now));
  await run(1);
  expect(offer()).toBe('claim');
  expect(gg.userMgr.isCanNormalCardAward()).toBe(true);
  await press();
  expect(held(gg.userMgr.getServerData() as Account)).toEqual(held(account()));
  expect(account().monthlyCardState.monthlyCardRecDailyRewardState).toBe(1);
});

test('the adventure book is offered with all its rewards, and the shop closes when it is bought', async () => {
  const { account, isOpen, run, shop } = await customer();
  const book = shop.descendant('_book')!;
  // Whoever buys it may open it at once, also before their fifth run.
  expect(book.activeInTree).toBe(true);
  const rewards = book.descendant('_rewards')!.needComponent(CustomList).data as readonly ServerReward[];
  const paid = serverTables.meleeBookConfig.rewardsConfig.flatMap(({ payRewardInfo }) => payRewardInfo ?? []);
  const sum = (all: readonly ServerReward[]): number => all.reduce((total, { rewardNum }) => total + rewardNum, 0);
  expect(sum(rewards)).toBe(sum(paid));
  expect(new Set(rewards.map(({ detailRewardType, rewardType }) => `${rewardType}|${detailRewardType}`)).size).toBe(
    rewards.length,
  );
  void book.needComponent(BookBoard)._onBtBook();
  await run(1);
  expect([PanelConfigs.ShopEntrance, PanelConfigs.commonGotTips].filter(isOpen)).toEqual([]);
  expect(account().monthlyCardState.meleeBookPayState).toBe(1);
  const levelsOf = ({ meleeBookLevel, meleeBookMagicCrystal }: I_UserServerData): number[] => [
    meleeBookLevel,
    meleeBookMagicCrystal,
  ];
  expect(levelsOf(gg.userMgr.getServerData())).toEqual(levelsOf(account() as unknown as I_UserServerData));
});

test('what leads to plants stands first among the rewards of the book and the cards', async () => {
  const { shop } = await customer();
  const { battleProps, card, props } = ERewardTypes;
  const ordered: readonly [ERewardTypes, number][] = [
    [card, ActionPlant.juzi],
    [battleProps, FoodType.goldenbellcover],
    [battleProps, FoodType.pifeng],
    [battleProps, FoodType.sanjitou],
    [battleProps, FoodType.xiguazi],
    [props, EAwardType.GOLDSEE],
    [props, EAwardType.DiamondTenDrawTicket],
    [props, EAwardType.JEWEL],
    [battleProps, FoodType.shiZiJia],
  ];
  const level = serverTables.meleeBookConfig.rewardsConfig[0]!;
  const rewardsConfig = ordered.toReversed().map(([rewardType, detailRewardType]) => ({
    ...level,
    payRewardInfo: { rewardType, detailRewardType, rewardNum: 1 },
  }));
  loaded.allConfigData = {
    ...loaded.allConfigData,
    meleeBookConfig: { ...serverTables.meleeBookConfig, rewardsConfig },
  };
  const book = shop.descendant('_book')!;
  book.needComponent(BookBoard).draw();
  const inBook = book.descendant('_rewards')!.needComponent(CustomList).data as readonly ServerReward[];
  expect(inBook.map(({ detailRewardType, rewardType }) => [rewardType, detailRewardType])).toEqual(ordered);
  const lifetime = shop.descendant('MallDiscount')!.descendant('_goods')!.children[0]!;
  const daily = lifetime.descendant('_cells')!.needComponent(CustomList).data as readonly GoodsCell[];
  expect(daily.map(({ reward }) => reward!.itemId)).toEqual([EAwardType.GOLDSEE, EAwardType.JEWEL]);
});

test.each([
  ['MallDay', EShopMenuIndex.day],
  ['MallCard', EShopMenuIndex.card],
  ['MallPay', EShopMenuIndex.pay],
])('a tap anywhere on a card in %s begins the payment, as one on its price does', async (name, section) => {
  const { run, shop, tap } = await customer();
  MallMgr.Inst.instance!.scrollToIndex(section, 0);
  await run(1);
  tap(shop.descendant(name)!.descendant('_goods')!.children[0]!.descendant('_plate')!);
  await run(1);
  expect(vq_common.platform.requestGamePayment).toHaveBeenCalledTimes(1);
});

test('a window of the random shop closes when the assortment changes, and sells its goods at their price', async () => {
  const { account, buy, clock, isOpen, panelOf, run, shop, thank } = await customer();
  // A plant that is new to the player has a window of its own.
  const windows = [PanelConfigs.mallPayPlanted, PanelConfigs.mallPayPlant];
  for (const panel of windows) await gg.panelRouter.loadAsync(panel);
  const opened = () => windows.find(isOpen);
  const packs = shop.descendant('MallDay')!;
  const withGold = packs.descendant('_goods')!.children[2]!.descendant('_btBuy')!;
  await buy(withGold, packs.components.find((part) => '_onBtBuy' in part) as unknown as Seller);
  await thank();
  const section = shop.descendant('MallShop')!;
  const seller = section.components.find((part) => '_onBtBuy' in part) as unknown as Seller;
  const look = async () => {
    void seller._onBtBuy({ target: section.descendant('_goods')!.children[1]!.descendant('_btBuy')! });
    await run(1);
  };
  await look();
  expect(opened()).toBeDefined();
  clock.advance(DAY / 2);
  for (let i = 0; i < 20 && opened(); i++) {
    // Chance may bring the same plant again.
    clock.advance(DAY / 2);
    await run(2);
  }
  expect(opened()).toBeUndefined();

  await look();
  const before = held(account());
  const window = panelOf(opened()!);
  const button = window.descendant('_btBuy')!;
  const { num } = button.needComponent(PriceButton).offer as { num: number };
  void (window.components.find((part) => '_onBtBuy' in part) as unknown as Seller)._onBtBuy({ target: button });
  await run(1);
  await thank();
  expect(account().goldCoin).toBe(before.goldCoin - num);
  expect(held(gg.userMgr.getServerData() as Account)).toEqual(held(account()));

  // What is sold can still be looked at.
  await look();
  const sold = panelOf(opened()!).descendant('_btBuy')!;
  expect(sold.need('label').needComponent(Label).text).toBe('已购买');
  expect(sold.needComponent(Button).interactable).toBe(false);
});

/** Holds back the next reply to the path until the returned function is called. */
function holdBack(path: FreePath): () => void {
  const { serverdata } = vq_common;
  const post = serverdata.post.bind(serverdata);
  let tell: (() => void) | null = null;
  vi.spyOn(serverdata, 'post').mockImplementation((asked, fields, ok, ...rest) => {
    const isLate = asked === path && !tell;
    if (isLate) tell = () => {};
    post(asked, fields, isLate ? (text) => void (tell = () => ok?.(text)) : ok, ...rest);
  });
  return () => tell!();
}

test('the shop shows its goods once it knows them, and nothing before', async () => {
  const { open, run } = await servedWorld({ save: regular });
  const tellLate = holdBack('shop/dailyGoodsHomePageV1');
  const shop = await open(PanelConfigs.mall);
  const isSeen = () => shop.getComponentsInChildren(MallSection).some(({ node }) => node.opacity > 0);
  const before = isSeen();
  tellLate();
  await run(1);
  expect([before, isSeen()]).toEqual([false, true]);
});

test.each([
  ['MallCard', EShopMenuIndex.card, 'shop/dailyGoodsHomePageV1'],
  ['MallShop', EShopMenuIndex.shop, 'shop/getRandomShopInfoV1'],
] as const)(
  '%s calls nothing used up while its goods aren’t known, and asks for them again',
  async (name, at, path) => {
    const { open, run, tap, toasts } = await servedWorld({ save: regular });
    const { serverdata } = vq_common;
    const post = serverdata.post.bind(serverdata);
    const lost = vi.spyOn(serverdata, 'post').mockImplementation((asked, fields, ok, fail, ...rest) => {
      if (asked === path) fail?.(null);
      else post(asked, fields, ok, fail, ...rest);
    });
    const shop = await open(PanelConfigs.mall);
    MallMgr.Inst.instance!.scrollToIndex(at, 0);
    const section = shop.descendant(name)!;
    const known = () => section.descendant('_left')!.needComponent(Label).text;
    const before = known();
    lost.mockRestore();
    tap(section.descendant('_btRefresh')!);
    await run(1);
    expect([before, toasts, known()]).toEqual(['', ['网络错误'], expect.stringMatching(/^今日还可刷新 [1-9]/)]);
  },
);

test('the arena’s shop stays on the tab that the player has chosen before its goods are there', async () => {
  const { open, run, tap } = await servedWorld();
  const tellLate = holdBack('pvp/pvpShopHomePageV1');
  const shop = await open(PanelConfigs.pvpMall, {});
  tap(shop.descendant('talent')!);
  await run(0.5);
  tellLate();
  await run(0.5);
  expect(shop.descendant('talent')!.needComponent(Toggle).checked).toBe(true);
});

test.each<[string, (shop: Node, clock: { sleep(ms: number): void }, fill: () => void) => void]>([
  [
    'opens the mall as midnight passes',
    (_shop, clock, fill) => {
      clock.sleep(DAY);
      fill();
    },
  ],
  [
    'looks at another shop as midnight passes',
    (shop, clock, fill) => {
      const mall = shop.descendant('MallCard')!.needComponent(MallCard).mall.node;
      mall.active = false;
      clock.sleep(DAY);
      fill();
      mall.active = true;
    },
  ],
  [
    'has a video bring others',
    (shop) => {
      vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation((ad) => void ad.reward?.());
      void shop.descendant('MallCard')!.needComponent(MallCard)._onBtRefresh();
    },
  ],
])('a player who %s sees the plants that a purchase would bring', async (_who, happen) => {
  const { clock, run, server, shop } = await customer();
  const tellLate = holdBack('shop/dailyGoodsHomePageV1');
  const fill = (): void => gg.eventManager.emit('TransskyUpdate');
  fill();
  await run(0.5);
  happen(shop, clock, fill);
  await run(1);
  tellLate();
  await run(1);
  const buttons = [...shop.descendant('MallCard')!.walk()].filter(({ name }) => name === '_btBuy');
  const { userDailyPicksGoodsInfos: picks } = server.game!('shop/dailyGoodsHomePageV1', {}) as DailyGoods;
  expect(buttons.map((button) => JSON.stringify(cardOf(button).getData()))).toEqual(Object.values(picks!));
});

test.each([
  ['tells only them', {}],
  ['lists no chosen pack', { customizedGoodsInfoBeans: [] }],
])('a video that brings other plants changes nothing else, also where its answer %s', async (_where, told) => {
  const { run, server, shop } = await customer();
  const answer = server.game!;
  server.game = (path, body) => {
    const reply = answer(path, body);
    if (path !== 'shop/refreshDailyPicksV1') return reply;
    const { customizedGoodsInfoBeans, dailyGiftPackPurchasedTagMap, ...plants } = reply as DailyGoods;
    return { ...plants, ...told };
  };
  const { customizedGoodsInfoBeans: packs, userDailyPicksGoodsInfos: before } =
    MallMgr.Inst.instance!.dailyGoodsHomePage!;
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation((ad) => void ad.reward?.());
  void shop.descendant('MallCard')!.needComponent(MallCard)._onBtRefresh();
  await run(1);
  expect(MallMgr.Inst.instance!.dailyGoodsHomePage!.userDailyPicksGoodsInfos).not.toEqual(before);
  expect(packs).not.toEqual([]);
  expect(shop.descendant('MallCustom')!.needComponent(MallCustom).$('_goods', CustomList)!.data).toEqual(packs);
});

test('a bought pack is gone at once, and what was chosen in another one stays', async () => {
  const { buy, panelOf, run, shop, tap } = await customer();
  const mall = MallMgr.Inst.instance!;
  const [pack] = mall.dailyGoodsHomePage!.customizedGoodsInfoBeans!;
  const other = { groupId: pack!.groupId === 1 ? 2 : 1, createTime: pack!.createTime };
  mall.dailyGoodsHomePage = { ...mall.dailyGoodsHomePage, customizedGoodsInfoBeans: [pack!, other] };
  const section = shop.descendant('MallCustom')!.needComponent(MallCustom);
  section.onShowView();
  const cards = () => section.$('_goods', CustomList)!.node.children.filter(({ active }) => active);
  void section._onBtBuy({ target: cards()[1]!.descendant('_btBuy')! } as ClickEvent);
  await run(1);
  const choice = panelOf(PanelConfigs.mallCustomPopup);
  tap(choice.descendant('plants')!.need('view/content').children[0]!);
  tap(choice.descendant('_btConfirm')!);
  await run(1);
  holdBack('shop/dailyGoodsHomePageV1');
  await buy(cards()[0]!.descendant('_btBuy')!, section as unknown as Seller);
  const left = cards().map((card) => [card.data, card.descendant('_cells')!.needComponent(CustomList).data]);
  expect(left).toMatchObject([[other, [{ reward: { itemNum: expect.any(Number) } }]]]);
});

test('after a refresh by video, a late answer doesn’t show the random shop’s old goods again', async () => {
  const { run, server, shop } = await customer();
  const section = shop.descendant('MallShop')!;
  const seller = section.needComponent(MallShop);
  const tellLate = holdBack('shop/getRandomShopInfoV1');
  void seller.onShowView();
  await run(0.5);
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation((ad) => void ad.reward?.());
  void seller._onBtRefresh();
  await run(1);
  tellLate();
  await run(1);
  const shown = section.getComponentsInChildren(GoodsCard).flatMap((card) => card.getData<RandomShopSlot>() ?? []);
  const { userRandomShopInfo: slots } = server.game!(
    'shop/getRandomShopInfoV1',
    {},
  ) as Told<'shop/getRandomShopInfoV1'>;
  expect(shown).toEqual(slots);
});

test('a player pays for nothing in the random shop that they haven’t seen, though its next goods come late', async () => {
  const { account, clock, game, isOpen, panelOf, run, shop, tap, toasts } = await customer();
  const windows = [PanelConfigs.mallPayPlanted, PanelConfigs.mallPayPlant];
  for (const panel of windows) await gg.panelRouter.loadAsync(panel);
  game.own((account) => Object.assign(account, { goldCoin: 100_000 }));
  const section = shop.descendant('MallShop')!;
  const press = (place: number): Promise<void> => {
    const target = section.descendant('_goods')!.children[place]!.descendant('_btBuy')!;
    void section.needComponent(MallShop)._onBtBuy({ target } as ClickEvent);
    return run(1);
  };
  await press(1);
  holdBack('shop/getRandomShopInfoV1');
  clock.advance(DAY / 3);
  await run(1.5);
  tap(panelOf(windows.find(isOpen)!).descendant('_btBuy')!);
  await run(1);
  expect([account().goldCoin, toasts.at(-1)]).toEqual([100_000, '商品已更新']);
  // Free gold is the same in each assortment.
  await press(0);
  expect(account().goldCoin).toBeGreaterThan(100_000);
});

test('a window of the random shop that opens late doesn’t sell what has come in place of its goods', async () => {
  const { account, catchOpenings, clock, game, run, shop, toasts } = await customer();
  game.own((account) => Object.assign(account, { goldCoin: 100_000 }));
  const section = shop.descendant('MallShop')!;
  const target = section.descendant('_goods')!.children[1]!.descendant('_btBuy')!;
  const windows = catchOpenings();
  void section.needComponent(MallShop)._onBtBuy({ target } as ClickEvent);
  clock.advance(DAY / 3);
  await run(1.5);
  void (windows[0]!.data as SlotData).buy(() => {});
  await run(1);
  expect([account().goldCoin, toasts.at(-1)]).toEqual([100_000, '商品已更新']);
});

test('a plant of the day isn’t sold in place of the one that the player still sees', async () => {
  const { account, clock, run, server, shop, toasts } = await customer();
  const section = shop.descendant('MallCard')!;
  const target = section.descendant('_btBuy')!;
  const { goodsId, reward } = cardOf(target).getData<DailyPick>()!;
  const isSame = (): boolean => {
    const { userDailyPicksGoodsInfos: picks } = server.game!('shop/dailyGoodsHomePageV1', {}) as DailyGoods;
    return (JSON.parse(picks![goodsId]!) as DailyPick).reward[0]!.itemId === reward[0]!.itemId;
  };
  // The answers with the plants of the next days get lost. Chance may bring the same plant again.
  do clock.sleep(DAY);
  while (isSame());
  const before = held(account());
  void section.needComponent(MallCard)._onBtBuy({ target } as ClickEvent);
  await run(1);
  expect([held(account()), toasts.at(-1)]).toEqual([before, '商品已更新']);
});

test('a double tap on a price in the random shop opens the goods’ window, but doesn’t buy them', async () => {
  const { isOpen, panelOf, run, server, shop, tap } = await customer();
  const windows = [PanelConfigs.mallPayPlanted, PanelConfigs.mallPayPlant];
  for (const panel of windows) await gg.panelRouter.loadAsync(panel);
  const section = shop.descendant('MallShop')!;
  void section.needComponent(MallShop)._onBtBuy({
    target: section.descendant('_goods')!.children[1]!.descendant('_btBuy')!,
  } as ClickEvent);
  for (const count of [0, 1]) {
    await run(0.3);
    tap(panelOf(windows.find(isOpen)!).descendant('_btBuy')!);
    await run(0.05);
    expect(server.to('shop/buyRandomShopGoodsV1')).toHaveLength(count);
  }
});

test('goods that bring diamonds tell how many, also where a plant stands before them', async () => {
  const { run, shop } = await customer();
  const section = shop.descendant('MallPay')!.needComponent(MallPay);
  const counts = () =>
    section.node.getComponentsInChildren(GoodsCard).map((card) => card.$('_count')!.needComponent(Label).text);
  const before = counts();
  const plant = { itemType: ERewardTypes.card, itemId: 3, itemNum: 1 };
  const shopConfig = serverTables.shopConfig.map((row) => ({ ...row, reward: [plant, ...row.reward] }));
  loaded.allConfigData = { ...loaded.allConfigData, shopConfig };
  void section.onShowView();
  await run(1);
  expect(counts()).toEqual(before);
});

test('diamonds that were just bought no longer promise to count double, though the server’s answer is slow', async () => {
  const { buy, shop, thank } = await customer();
  const section = shop.descendant('MallPay')!;
  const [card] = section.getComponentsInChildren(GoodsCard);
  expect(card!.$('_sign')!.active).toBe(true);
  holdBack('shop/getDiamondsShopStateV1');
  await buy(card!.$('_btBuy')!, section.needComponent(MallPay));
  await thank();
  expect(card!.$('_sign')!.active).toBe(false);
});

test('a look in the random shop has its own name, not that of the item with the same id', async () => {
  const { run, server, shop } = await customer();
  const [{ id, name }] = serverTables.skinConfig as [SkinRow];
  expect(serverTables.itemConfig.some(({ itemId }) => itemId === id)).toBe(true);
  const look = {
    rewardType: SlotKind.skin,
    detailRewardType: id,
    rewardNum: 1,
    payType: 2,
    payNum: 60,
    rewardState: 0,
  };
  const answer = server.game!;
  server.game = (path, body) =>
    path === 'shop/getRandomShopInfoV1' ? { ...answer(path, body), userRandomShopInfo: [look] } : answer(path, body);
  const section = shop.descendant('MallShop')!.needComponent(MallShop);
  void section.onShowView();
  await run(1);
  const [card] = section.node.getComponentsInChildren(GoodsCard);
  expect(card!.$('_plate')!.need('label').needComponent(Label).text).toBe(name);
});

test('a place of the random shop that is still closed shows nothing but what opens it', async () => {
  const { run, shop } = await customer();
  const { shopPlace5, shopPlace6 } = GlobalSetting;
  const locks = [
    { id: shopPlace5, unlockType: UnlockKind.trophies, unlock: 9000 },
    { id: shopPlace6, unlockType: UnlockKind.level, unlock: 90 },
  ];
  const globalConfig = serverTables.globalConfig.filter(({ id }) => id !== shopPlace5 && id !== shopPlace6);
  loaded.allConfigData = { ...loaded.allConfigData, globalConfig: [...globalConfig, ...locks] };
  const section = shop.descendant('MallShop')!;
  void section.needComponent(MallShop).onShowView();
  await run(1);
  const textsOf = ({ node }: GoodsCard): string[] =>
    [...node.walk()].flatMap((each) => (each.activeInTree && each.getComponent(Label)?.text) || []);
  const closed = section
    .getComponentsInChildren(GoodsCard)
    .filter((card) => card.node.active)
    .slice(4);
  expect(closed.map(textsOf)).toEqual([['x9000解锁'], ['90级解锁']]);
});

test('the card of a new plant counts the copies that come while the shop is open, and calls it new no longer', async () => {
  const { shop } = await customer();
  const card = cardOf(shop.descendant('MallCard')!.descendant('_goods')!.descendant('_btBuy')!);
  const { reward } = card.getData<DailyPick>()!;
  const count = () => card.node.descendant('_labText')!.needComponent(Label).text.split('/')[0];
  const sign = card.node.descendant('_sign')!;
  expect(sign.active).toBe(true);
  for (const copies of [3, 4]) gg.userMgr.addPlantCards(reward[0]!.itemId, copies);
  // The first one is the plant itself.
  expect([count(), sign.active]).toEqual(['6', false]);
  // Hidden, as the shop is below a page.
  shop.active = false;
  gg.userMgr.addPlantCards(reward[0]!.itemId, 2);
  shop.active = true;
  expect(count()).toBe('8');
});

test.each([
  ['the mall', ShopType.ShopNormal],
  ['the packs for styles', ShopType.ShopGba],
])('in %s a tapped tab stays chosen, wherever the strip ends', async (_page, shopType) => {
  const { run, shop, tap } = await customer(shopType);
  const tabs = shop.descendant('_tabs')!;
  const captionOf = (face: Node): string => face.need('label').needComponent(Label).text;
  const chosen = (): string[] =>
    tabs.children
      .map((cell) => cell.descendant('_chosen')!)
      .filter(({ activeInTree }) => activeInTree)
      .map(captionOf);
  for (const tab of tabs.children.toReversed()) {
    tap(tab.descendant('_btTab')!);
    await run(1.5);
    expect(chosen()).toEqual([captionOf(tab.descendant('_plain')!)]);
  }
});

test('the chosen packs share the tab of the plants of the day when the player scrolls to them', async () => {
  const { run, shop } = await customer();
  const strip = shop.descendant('_strip')!.needComponent(ScrollView);
  MallMgr.Inst.instance!.scrollToIndex(EShopMenuIndex.custom, 0);
  // From the left edge to the middle.
  strip.scrollTo({ x: -strip.offset.x - strip.view.width / 2 + 100 }, 0.2);
  await run(1);
  const tabs = shop.descendant('_pages')!.descendant('_tabs')!.children;
  const chosen = tabs.map((tab) => tab.descendant('_chosen')!).filter(({ activeInTree }) => activeInTree);
  expect(chosen.map((face) => face.need('label').needComponent(Label).text)).toEqual(['精灵圣殿']);
});

test('a player who wants more diamonds is led to where they are sold, whatever is open', async () => {
  const { open, run, shop, tap } = await customer(ShopType.ShopGba);
  plug({ mall: MallMgr.Inst });
  const { drawCard, ShopEntrance } = PanelConfigs;
  await gg.panelRouter.loadAsync(drawCard);
  /** The tabs at which the player sees the shop and its mall. */
  const seen = () =>
    [...shop.walk()]
      .filter(({ activeInTree, name }) => activeInTree && name === '_chosen')
      .map((tab) => tab.descendant('label')!.needComponent(Label).text);
  expect(seen()).toContain('派系礼包');
  tap(shop.descendant('diamonds')!);
  await run(2);
  expect(seen().toSorted()).toEqual(['充值', '商城']);

  const tree = await open(drawCard);
  expect(seen()).toEqual([]);
  goMall(EShopMenuIndex.day);
  await run(2);
  expect([seen().toSorted(), tree.activeInTree]).toEqual([['商城', '每日礼包'], false]);
  gg.panelRouter.hide({ panel: ShopEntrance });
  await run(1);
  expect(tree.activeInTree).toBe(true);
});

test('a player who may enter ranked rooms is led to the season’s boxes within the open shop', async () => {
  const { isOpen, open, panelOf, run, shop, tap, toasts, user } = await customer();
  plug({ mall: MallMgr.Inst });
  const { commonPlantInfo, pvpMall } = PanelConfigs;
  await gg.panelRouter.loadAsync(pvpMall);
  Object.assign(user.getServerData(), { userCupNum: 100, userMaxCupNum: 100 });
  await open(commonPlantInfo, { cardId: ActionPlant.agave });
  tap(panelOf(commonPlantInfo).descendant('_labWay')!);
  await run(2);
  const boxes = shop.descendant('_season');
  expect([boxes?.activeInTree, isOpen(pvpMall), isOpen(commonPlantInfo), toasts]).toEqual([true, false, false, []]);
});

test.each([
  ['the card for life', PanelConfigs.lifetime, '_btBuy', PanelConfigs.ShopEntrance],
  ['a pack for trophies', PanelConfigs.chapterGifts, '_btPay', PanelConfigs.ShopEntrance],
  ['the tower’s book', PanelConfigs.MotaBookTc, '_btPayBook', PanelConfigs.ValuableBookEntrance],
])('a window no longer offers %s after a page above it has sold that', async (_what, window, button, page) => {
  const own = (account: Account) => Object.assign(account, { userMaxCupNum: 200 });
  const { isOpen, open, panelOf, run, tap } = await servedWorld({ save: regular, own });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { commonGotTips, mall, MotaBook } = PanelConfigs;
  for (const panel of [commonGotTips, mall, MotaBook]) await gg.panelRouter.loadAsync(panel as PanelRecord);
  const offer = (panel: PanelRecord): Node => panelOf(panel).descendant(button)!;
  await open(window as PanelRecord);
  await open(page as PanelRecord, page === PanelConfigs.ShopEntrance ? {} : BookType.MotaBook);
  await run(2);
  tap(offer(page));
  await run(2);
  for (const panel of [commonGotTips, page]) gg.panelRouter.hide({ panel: panel as PanelRecord });
  await run(1);
  const price = isOpen(window) ? offer(window).need('label').needComponent(Label).text : '';
  expect(price).not.toContain('￥');
});

test('the offer of the tower’s book names all that it brings, also the plant that is left to the player', async () => {
  const own = (account: Account) => Object.assign(account, { userMaxCupNum: 200 });
  const { open, panelOf, run } = await servedWorld({ save: regular, own });
  await open(PanelConfigs.MotaBookTc);
  await run(1);
  const rows = panelOf(PanelConfigs.MotaBookTc).needComponent(MotaBookTc).list.node.children;
  const names = rows.map((row) => row.descendant('_labName')!.needComponent(Label).text);
  expect(names).toContain('自选精灵');
  expect(names).not.toContain('');
});

test('a look is shown on the plant as the player owns it, not as the ranked rooms lend it', async () => {
  const [skinInfo] = serverTables.skinConfig;
  const upper = { pvp: { editor_isTryPlant: () => true, editor_getTryUseStarLevel: () => 5 } };
  const world = await panelWorld({ tables: serverTables, mode: GAMEMODE.pvp, upper });
  const plain = (await world.open(PanelConfigs.mallPaySkin, { skinInfo: skinInfo! })).descendant('_plain')!;
  const strength = ['attack', 'health'].map((name) => plain.need(name).getComponentsInChildren(Label)[0]!.text);
  expect(strength.join('|')).toBe(serverTables.cardConfig.find(({ id }) => id === skinInfo!.cardId)!.attackHp1);
});

import { expect, test, vi } from 'vitest';
import { director, Label, type Node, services, toWorld } from '#engine';
import type { Offer } from '#localserver/market/Offer';
import { LEASE } from '#localserver/market/terms';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { MarketMgr } from '#src/features/collection/market/MarketMgr';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { WAITING } from '#src/ui/kit/hubs';
import { plug } from '#src/upper/index';
import { canvasPointer } from '#tests/kit/canvasPointer';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

const { GageChoosePlantListing, GageChoosePop, GageMarket, GageMarketFilter, nomalTipWIndow } = PanelConfigs;
const HOME = 'bossChallengeLease/homePageV1';
const PAGE = 'bossChallengeLease/getRentalStoreInfoPage';

const isBlocked = (): boolean => director.scene?.descendant('_bkNode_block')?.active ?? false;

async function market() {
  const world = await servedWorld({ save: regular, own: (account) => (account.diamonds = 1000) });
  const press = async (node: Node | null | undefined) => {
    world.tap(node!);
    await world.run(0.3);
    await vi.dynamicImportSettled();
    await world.run(0.7);
  };
  const enter = async () => {
    const page = await world.open(GageMarket);
    const part = (name: string): Node => page.descendant(name)!;
    const text = (name: string): string => (part(name).child('label') ?? part(name)).needComponent(Label).text;
    const cells = (): Node[] => part('_cells').children.filter(({ active }) => active);
    const chooseRental = async (place = 1) => {
      await press(part('Borrow'));
      await press(cells()[place]);
      const popup = world.panelOf(GageChoosePop);
      return { popup, price: Number(popup.descendant('_price')!.needComponent(Label).text) };
    };
    return { cells, chooseRental, part, text };
  };
  return { ...world, enter, press };
}

function endLease(): void {
  for (const lease of Object.values(MarketMgr.Inst.marketHomeData!.userLeaseCardMap!)) lease.leaseExpirationTime = 1;
}

test('a market without an answer frees the screen, and loads at the next tap on refresh', async () => {
  const { enter, press, run, server } = await market();
  server.spoil(HOME, 'refuse', 'refuse');
  const { cells, part } = await enter();
  await run(10);
  expect([isBlocked(), MarketMgr.Inst.marketHomeData, cells().length]).toEqual([false, null, 0]);
  await press(part('_btRefresh'));
  expect([isBlocked(), cells().length]).toEqual([false, 10]);
});

test('the market opens though a server leaves out what is 0 or empty', async () => {
  const { enter, press, server } = await market();
  const rentalCardInfo = { id: 7, cardId: 1, cardStar: 3 };
  server.answer(HOME, { data: { rentalCardInfo } });
  const { cells, part, text } = await enter();
  await press(part('Subscribe'));
  expect([cells().length > 0, text('_counterValue')]).toEqual([true, '0/3']);
  await press(part('hire'));
  expect([text('_leaseCount'), text('_btDelist')]).toEqual(['该精灵出租总次数：0', '预约中']);
  expect(part('_holders').active).toBe(false);
});

test('once the server is back, the market loads the tab that is open by then', async () => {
  const { enter, press, run, server } = await market();
  const RESERVED = 'bossChallengeLease/getBookStoreInfoPage';
  const back = async () => {
    server.troubles.length = 0;
    const asked = () => ([HOME, PAGE, RESERVED] as const).map((path) => server.to(path).length);
    const before = asked();
    gg.eventManager.emit('ServerIsBack');
    await run(1);
    return asked().map((times, i) => times - before[i]!);
  };
  server.spoil(HOME, 'refuse', 'refuse');
  const { cells, part } = await enter();
  await run(1);
  expect([cells().length, await back(), cells().length]).toEqual([0, [1, 1, 0], 10]);
  await press(part('Subscribe'));
  server.spoil(PAGE, 'refuse', 'refuse');
  await press(part('Borrow'));
  await press(part('Subscribe'));
  expect(await back()).toEqual([0, 0, 0]);
  server.spoil(PAGE, 'refuse', 'refuse');
  await press(part('Borrow'));
  gg.panelRouter.hide({ panel: GageMarket });
  expect(await back()).toEqual([0, 0, 0]);
});

test('without a network the market says that it is waiting, and can be closed', async () => {
  const { enter, press, run } = await market();
  const check = vi.spyOn(gg.gameMgr, 'checkIsLoginOut').mockImplementation((_go, later) => later?.());
  const away = await enter();
  await run(20);
  expect([isBlocked(), away.text('_empty')]).toEqual([false, WAITING]);
  await press(away.part('hire'));
  expect([away.text('_empty'), away.part('_market').active, away.part('_hire').active]).toEqual([WAITING, true, false]);
  await press(away.part('_btClose'));
  expect(gg.panelRouter.isShow({ panel: GageMarket })).toBe(false);
  check.mockRestore();
  const { cells } = await enter();
  await run(5);
  expect(cells()).toHaveLength(10);
});

test('a player who rents a plant gets it once, and loses their reservations', async () => {
  const { enter, panelOf, press, run, server, tap, user } = await market();
  const { cells, chooseRental, part, text } = await enter();
  await press(part('Subscribe'));
  await press(cells()[0]);
  await press(panelOf(GageChoosePop).descendant('_btConfirm'));
  expect([text('_counterValue'), user.getServerData().diamonds < 1000]).toEqual(['1/3', true]);

  const { popup, price } = await chooseRental();
  server.spoil('bossChallengeLease/lease', 'lose');
  await press(popup.descendant('_btConfirm'));
  await press(panelOf(nomalTipWIndow).descendant('leftButton'));
  for (let presses = 0; presses < 3; presses++) {
    tap(popup.descendant('_btConfirm')!);
    await run(0.3);
  }
  await run(20);
  expect([user.getServerData().diamonds, MarketMgr.Inst.marketHomeData!.dailyLeaseCount]).toEqual([1000 - price, 1]);
  await press(part('Subscribe'));
  // The reservation is gone, but still counts for today.
  expect([MarketMgr.Inst.marketHomeData!.userBookedCards, text('_counterValue')]).toEqual([[], '1/3']);
  await press(part('myHire'));
  expect(text('_counterValue')).toBe('1/1');
  // The lease ends while the player looks at it.
  endLease();
  await run(1.2);
  expect([part('_myHireEmpty').active, MarketMgr.Inst.getUserLeaseCardMap()]).toEqual([true, {}]);
});

test('a plant can be rented again once its lease is over, also if that ends behind another tab', async () => {
  const { enter, press, run } = await market();
  const { chooseRental } = await enter();
  await press((await chooseRental()).popup.descendant('_btConfirm'));
  const offer = async () => (await chooseRental()).popup.descendant('_btConfirm')!.child('label')!.needComponent(Label);
  expect((await offer()).text).toBe('已租赁');
  gg.panelRouter.hide({ panel: GageChoosePop });
  endLease();
  await run(1.2);
  expect((await offer()).text).toBe('租赁');
});

test.each([
  ['the diamonds that the server tells, if it tells nothing else', { diamonds: 940 }, 940],
  ['no diamonds left where the server leaves out a 0', {}, 0],
])('a player who rents a plant has %s', async (_what, told, left) => {
  const { server, run, user } = await market();
  server.answer('bossChallengeLease/lease', { data: { ...told, userLeaseCardMap: {}, canLeaseTime: 0 } });
  MarketMgr.Inst.borrowPlant({ leaserCardId: 1, customId: 57 }, () => {});
  await run(1);
  expect(user.getServerData()).toMatchObject({ diamonds: left, marketRefunds: 0 });
});

test('the road of bosses knows of a rented plant once the server is back', async () => {
  const { enter, open, press, run, server } = await market();
  await press((await (await enter()).chooseRental()).popup.descendant('_btConfirm'));
  gg.panelRouter.hide({ panel: GageMarket });
  MarketMgr.Inst.marketHomeData = null;
  server.spoil(HOME, 'refuse', 'refuse');
  const road = await open(PanelConfigs.gageTask1);
  const isKnown = () => [road.descendant('_rented')!.active, Object.keys(MarketMgr.Inst.getUserLeaseCardMap()).length];
  expect(isKnown()).toEqual([false, 0]);
  server.troubles.length = 0;
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect(isKnown()).toEqual([true, 1]);
});

test('the player reads how long a rental lasts before paying for it', async () => {
  const { enter } = await market();
  const { popup } = await (await enter()).chooseRental();
  expect(popup.descendant('_note')!.needComponent(Label).text).toContain(`${LEASE / HOUR}小时`);
});

test('players who tap a plant again and again don’t rent it, though the button for that comes under the finger', async () => {
  const { enter, panelOf, press, run, server } = await market();
  vi.spyOn(performance, 'now').mockImplementation(() => services.wall.now());
  const { cells } = await enter();
  await press(cells()[7]);
  const place = toWorld(panelOf(GageChoosePop).descendant('_btConfirm')!);
  gg.panelRouter.hide({ panel: GageChoosePop });
  await run(1);
  const does = canvasPointer('touch');
  const tap = async (pause: number) => {
    for (const type of ['pointerdown', 'pointerup']) does(type, place, services.wall.now());
    await run(pause);
    return server.to('bossChallengeLease/lease').length;
  };
  for (const pause of [0.15, 0.3, 0.4]) for (let taps = 0; taps < 5; taps++) expect(await tap(pause)).toBe(0);
  await run(0.6);
  expect(await tap(1)).toBe(1);
});

test('a player whose new rental would cost the old one and the reservations is warned of both', async () => {
  const { enter, panelOf, press } = await market();
  const { cells, chooseRental, part } = await enter();
  await press((await chooseRental()).popup.descendant('_btConfirm'));
  await press(part('Subscribe'));
  await press(cells()[0]);
  await press(panelOf(GageChoosePop).descendant('_btConfirm'));
  const { popup } = await chooseRental(2);
  MarketMgr.Inst.marketHomeData!.canLeaseTime = 0;
  await press(popup.descendant('_btConfirm'));
  const { components } = panelOf(nomalTipWIndow).descendant('message')!;
  expect(components.map((part) => 'text' in part && part.text).join()).toMatch(/替换.*取消预约/);
});

test('a player who owns the plant with as many stars is asked before renting it, and pays only on consent', async () => {
  const { enter, isOpen, panelOf, press, user } = await market();
  const { chooseRental } = await enter();
  const { popup, price } = await chooseRental();
  const { cardId, cardLevel } = MarketMgr.Inst.borrowData!.contentList[1]!;
  user.updateMyPlantData(cardId);
  user.updateMyPlantData(cardId, { id: cardId, level: cardLevel, excessCardsNum: 0 });
  const home = MarketMgr.Inst.marketHomeData!;
  home.canLeaseTime = Number.POSITIVE_INFINITY;
  await press(popup.descendant('_btConfirm'));
  expect(isOpen(nomalTipWIndow)).toBe(false);
  home.canLeaseTime = 0;
  await press(popup.descendant('_btConfirm'));
  await press(panelOf(nomalTipWIndow).descendant('rightButton'));
  expect([isOpen(GageChoosePop), user.getServerData().diamonds]).toEqual([true, 1000]);
  // The same question also names what else the player would lose.
  home.userBookedCards = [1];
  await press(popup.descendant('_btConfirm'));
  await press(panelOf(nomalTipWIndow).descendant('leftButton'));
  expect([isOpen(GageChoosePop), user.getServerData().diamonds]).toEqual([false, 1000 - price]);
});

test('diamonds that were earned while a rental waited for its answer are kept', async () => {
  const { enter, game, press, run, server, user } = await market();
  const { chooseRental } = await enter();
  const { popup, price } = await chooseRental();
  server.spoil('bossChallengeLease/lease', 'lose');
  await press(popup.descendant('_btConfirm'));
  game.own((account) => (account.diamonds += 50));
  user.changeCurrency(50, Ecurrency.Jewel);
  await run(20);
  expect(user.getServerData().diamonds).toBe(1050 - price);
});

const won: Offer = {
  id: 'won',
  cardId: 1,
  cardLevel: 12,
  cardPrice: 30,
  name: '小苗',
  since: 0,
  leases: 2,
  heat: 3,
  isReserved: true,
};

test('a player whose reservation has won is told once, and has the plant from then on', async () => {
  const { enter, game, toasts } = await market();
  game.own(({ secrets }) => secrets.renting.waiting.push(won));
  await enter();
  await new Promise<unknown>((done) => MarketMgr.Inst.getCBMarketHomeData(done));
  expect(toasts.filter((text) => text.startsWith('恭喜预约到'))).toHaveLength(1);
  expect(MarketMgr.Inst.getBorrowPlantStarLevel(1)).toBe(12);
});

test.each(['_btRefresh', 'myHire'])(
  'a plant that is won while the market stands open waits until the player taps %s',
  async (button) => {
    const { clock, enter, game, press, run, toasts } = await market();
    const { part } = await enter();
    const pass = async (hours: number) => {
      clock.advance(hours * HOUR);
      vq_common.servertime.setServertime(services.wall.now());
      await run(2);
    };
    const leases = () => Object.values(MarketMgr.Inst.getUserLeaseCardMap());
    game.own(({ secrets }) => secrets.renting.waiting.push(won, { ...won, id: 'next', cardId: 2 }));
    // Over a draw and a midnight, with nobody there.
    await pass(13);
    gg.eventManager.emit('TransskyUpdate');
    await pass(13);
    expect([leases(), toasts.filter((text) => text.startsWith('恭喜预约到'))]).toEqual([
      [],
      [expect.stringContaining('点击刷新即可使用')],
    ]);
    await press(part(button));
    expect(leases()).toMatchObject([{ id: 1 }]);
    expect(leases()[0]!.leaseExpirationTime - services.wall.now()).toBeGreaterThan(5.9 * HOUR);
    expect(toasts.slice(-2)).toEqual([expect.stringContaining('现在开始'), expect.stringContaining('当前租赁到期后')]);
  },
);

test('the lending tab shows that the player’s plant was rented while the market was open', async () => {
  const { enter, game, press, server } = await market();
  const { part, text } = await enter();
  const { data } = game.answer(HOME, {}) as { data: object };
  const listing = { id: 'own', cardId: 1, cardStar: 1, state: 1, bookCount: 0, canDelisting: false };
  const rentalCardInfo = { ...listing, leaseCount: 1, leaseHolders: [{ name: '小苗' }] };
  server.answer(HOME, { data: { ...data, rentalCardInfo } });
  await press(part('hire'));
  expect([text('_btDelist'), text('_holders')]).toEqual(['租赁中', expect.stringContaining('小苗')]);
});

test('a withdrawn plant is gone, also if the market was loaded anew while the player was asked', async () => {
  const { enter, panelOf, press, server } = await market();
  server.answer(HOME, { data: { rentalCardInfo: { id: 7, cardId: 1, cardStar: 3, state: 1, canDelisting: true } } });
  server.answer('bossChallengeLease/delisting', { data: {} });
  const { part } = await enter();
  await press(part('hire'));
  await press(part('_btDelist'));
  await new Promise<unknown>((done) => MarketMgr.Inst.getCBMarketHomeData(done));
  await press(panelOf(nomalTipWIndow).descendant('leftButton'));
  expect([part('_hireInfo').active, part('_hireEmpty').active]).toEqual([false, true]);
});

test('a plant is lent with the player’s own stars, also while they rent it with more', async () => {
  const { enter, open, press, user } = await market();
  await press((await (await enter()).chooseRental()).popup.descendant('_btConfirm'));
  plug({ market: MarketMgr.Inst });
  gg.gameMgr.setGameMode(GAMEMODE.chanllenge);
  const { id, level } = Object.values(MarketMgr.Inst.getUserLeaseCardMap())[0]!;
  user.updateMyPlantData(id);
  const row = gg.gameMgr.allConfigData.cardConfig.find((card) => card.id === id)!;
  const tile = (await open(GageChoosePlantListing, row)).descendant('_listed')!;
  expect([level > 1, tile.descendant('_level')!.needComponent(Label).text]).toEqual([true, '0']);
});

test('a tap on the open tab loads its first page anew', async () => {
  const { enter, press, server } = await market();
  const { part, text } = await enter();
  await press(part('_btRight'));
  const before = server.to(PAGE).length;
  await press(part('Borrow'));
  expect([server.to(PAGE).length - before, text('_pageNum')[0]]).toEqual([1, '1']);
});

test('a filter counts once it is confirmed, and not before', async () => {
  const { enter, panelOf, press, server } = await market();
  const { cells, part, text } = await enter();
  const choose = async (...choices: string[]) => {
    await press(part('_btMarketFilter'));
    for (const choice of choices) await press(panelOf(GageMarketFilter).find(choice));
  };
  await choose('content/row3/_group3/choice2', 'content/_btConfirm');
  expect([text('_filters'), server.to(PAGE).at(-1)!.body.starRange]).toEqual(['1', [6, 10]]);
  const before = cells().length;
  await choose('content/row3/_group3/choice1', 'content/_btClose');
  await press(part('_btRefresh'));
  expect([cells().length, server.to(PAGE).at(-1)!.body.starRange]).toEqual([before, [6, 10]]);
});

test.each(['the field', 'all filters'])('a player who clears %s no longer searches for a plant', async (what) => {
  const { enter, isOpen, panelOf, press, server } = await market();
  const { part } = await enter();
  const { name } = gg.gameMgr.allConfigData.cardConfig.find(({ id }) => id > 0)!;
  await press(part('_btMarketFilter'));
  const filter = panelOf(GageMarketFilter);
  const field = filter.descendant('_search')!;
  field.emit('textEnded', name);
  if (what === 'the field') field.emit('textEnded', '');
  else await press(filter.descendant('_btClear'));
  await press(filter.descendant('_btConfirm'));
  expect([isOpen(GageMarketFilter), server.to(PAGE).at(-1)!.body.plantId]).toEqual([false, null]);
});

test('after a draw, the market asks for the time of the next one until it knows, and shows its first page', async () => {
  const { clock, enter, press, run, server } = await market();
  const { part, text } = await enter();
  await press(part('_btRight'));
  const first = MarketMgr.Inst.marketHomeData!.nextUpdateBookTime;
  server.spoil(HOME, 'refuse', 'refuse');
  clock.advance(13 * HOUR);
  vq_common.servertime.setServertime(services.wall.now());
  await run(2);
  expect(MarketMgr.Inst.marketHomeData!.nextUpdateBookTime).toBe(first);
  await run(20);
  expect(MarketMgr.Inst.marketHomeData!.nextUpdateBookTime).toBeGreaterThan(first);
  expect(text('_pageNum')).toMatch('1/');
  expect([isBlocked(), gg.panelRouter.isShow({ panel: GageMarket })]).toEqual([false, true]);
});

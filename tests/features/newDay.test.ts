import { expect, test, vi } from 'vitest';
import { runeShopConfig } from '#content/modes/tower/shop';
import { BOOK_DAY } from '#content/shop/meleeBook';
import { Label, services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { dayAt, seasonAt } from '#localserver/calendar';
import { toReserve } from '#localserver/market/people';
import { nextDraw } from '#localserver/market/terms';
import { passOf } from '#localserver/standings/passes';
import { ActionPlant } from '#src/enums/ActionPlant';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { GAMEMODE } from '#src/enums/run';
import { MarketMgr } from '#src/features/collection/market/MarketMgr';
import { ArenaMainMgr } from '#src/features/modes/arena/hub/ArenaMainMgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { roomsPass } from '#src/features/modes/rooms/season/roomsPass';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { renewRecords } from '#src/features/newDay';
import { ERisingStarType } from '#src/features/rewards/contest/RisingStarActivity';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { lifetimeCard, sellCard } from '#src/features/shop/cards/cardOffers';
import { MallCardAward } from '#src/features/shop/cards/MallCardAward';
import { GetDiamond } from '#src/features/shop/packs/videos/GetDiamond';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY, dayOf } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import type { RequestPath, Told } from '#src/network/messages/requests/index';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { vq_common } from '#src/platform/vq_common';
import { DAY_GIFT } from '#src/tables/rows/runes';
import { serverTables } from '#src/tables/server/index';
import { BookType, ShopType } from '#src/ui/popups/ways/menus';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { plug } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { textsOn } from '#tests/kit/pages';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

/** Somebody who is still there at midnight, or at the end of a season, and the game's own server. */
async function evening(change: (account: Account) => void = () => {}, spanAt = dayAt) {
  const game = gameServer(() => services.wall.now());
  const world = await panelWorld({ save: regular, server: {} });
  const { clock, run, server, user } = world;
  const midnight = spanAt(clock.now()).end;
  clock.sleep(midnight - 2000 - clock.now());
  vq_common.servertime.setServertime(clock.now());
  // The first visit of the day resets what belongs to a day, so the change comes after it.
  game.own(() => {});
  user.initServerData(game.own(change));
  server.game = game.answer;
  vq_common.platform.showRewardedVideoAd = ({ reward }) => reward?.();
  gg.eventManager.on('TransskyUpdate', renewRecords);
  /** The game hears of the new day with its next check of the session. */
  const wakeUp = async (): Promise<void> => {
    void user.hearDay(dayOf(clock.now()));
    await run(1);
  };
  return { ...world, game, wakeUp };
}

/** Troubles that delay a request's first reply until after midnight. */
const late = ['lose', 'refuse', 'refuse'] as const;

test.each<[string, RequestPath, string]>([
  ['free diamonds', 'item/buyDiamondsByAdV1', '_btDiamonds'],
  ['the box of the day', 'sevenDayActivity/getWatchVideoActivityRewardV1', '_btBox'],
])('%s: a claim from before midnight doesn’t count for the new day', async (_what, path, button) => {
  const { game, open, run, server, user, wakeUp } = await evening((account) => {
    account.userDailyVideoNum = 50;
    account.adBuyDiamondsRemainderNum = 1;
  });
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const panel = (await open(PanelConfigs.getDiamond)).needComponent(GetDiamond);
  server.spoil(path, ...late);
  void (button === '_btBox' ? panel._onBtBox() : panel._onBtDiamonds());
  await run(3);
  await wakeUp();
  await run(12);
  // the request has reached the server twice
  expect(server.to(path)).toHaveLength(2);
  const { data } = game.answer('userInfo/getDayFactsV1', {}) as { data: Account };
  expect(user.getServerData()).toMatchObject({
    adBuyDiamondsRemainderNum: data.adBuyDiamondsRemainderNum,
    userDailyVideoNum: 0,
    watchVideoSevenDayRewardMap: data.watchVideoSevenDayRewardMap,
  });
  expect(data.adBuyDiamondsRemainderNum).toBeGreaterThan(1);
  user.getServerData().userDailyVideoNum = 50;
  await run(300);
  gg.eventManager.emit('VideoTotalUpdate');
  expect(panel.$(button, PriceButton)!.offer).toEqual(button === '_btBox' ? 'claim' : { video: 15 });
});

test.each([
  ['the card for life', 'lifeTimeCard', (): void => void sellCard(lifetimeCard, { redraw() {} }, { isValid: true })],
  [
    'the monthly cards',
    'normalMC',
    (): void => void gg.panelRouter.getPanel(PanelConfigs.mallCardAward)!.needComponent(MallCardAward)._onBtTouch(),
  ],
] as const)('%s: a reward of yesterday that arrives late doesn’t replace today’s', async (_what, card, claim) => {
  const { game, open, run, server, user, wakeUp } = await evening((account) => {
    account.monthlyCardState[`${card}State`] = 1;
  });
  const canTake = () => user.isCanLifeCardAward() || user.isCanNormalCardAward();
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  await open(PanelConfigs.mallCardAward);
  server.spoil('monthlyCard/getDailyRewardV1', ...late);
  claim();
  await run(3);
  await wakeUp();
  await run(12);
  expect(canTake()).toBe(true);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
  await open(PanelConfigs.mallCardAward);
  claim();
  await run(1);
  const { data } = game.answer('userInfo/login', { nickName: '', avatar: '' }) as { data: Account };
  const { lifeTimeCardDailyRewardState, monthlyCardRecDailyRewardState } = data.monthlyCardState;
  expect([canTake(), lifeTimeCardDailyRewardState! + monthlyCardRecDailyRewardState!]).toEqual([false, 1]);
});

test('a player who has earned all crystals of a day can earn more on the next', async () => {
  const { run, wakeUp } = await evening((account) => {
    passOf(account, 'adventure').today = BOOK_DAY;
  });
  const hasAll = async (): Promise<boolean> => {
    const answer = LuanDouBookRequest.getInstance().isExpLimit(false);
    await run(1);
    return answer;
  };
  expect(await hasAll()).toBe(true);
  await run(3);
  await wakeUp();
  expect(await hasAll()).toBe(false);
});

test('a player who is online when a day begins has done its login task', async () => {
  const { open, run, wakeUp } = await evening();
  TaskMgr.Inst.completeDailyLoginTask();
  const done = (): number => TaskMgr.Inst.getTaskCompleteNum(101);
  expect(done()).toBe(1);
  await run(3);
  expect(done()).toBe(0);
  const page = await open(PanelConfigs.task);
  await wakeUp();
  expect([done(), page.descendant('_btGet')!.activeInTree]).toEqual([1, true]);
});

test('the new day’s login task is done, too, where a slow login has made the clock late', async () => {
  const { clock, run, wakeUp } = await evening();
  vq_common.servertime.setServertime(clock.now() - 5000);
  const tasks = TaskMgr.Inst;
  tasks.completeDailyLoginTask();
  tasks.receiveTaskReward(101);
  await run(3);
  await wakeUp();
  await run(10);
  expect(tasks.isWaiting(tasks.getDataBykey(101)!)).toBe(true);
});

test('a new season lowers the trophies, and open pages show it though one was updated before midnight', async () => {
  const { game, open, run, server, user, wakeUp } = await evening((account) => {
    account.userCupNum = 1500;
    account.secrets.seasonEnd = seasonAt(services.wall.now()).end;
  }, seasonAt);
  await ArenaMainMgr.Inst.askSeasons();
  const hub = await open(PanelConfigs.arenaMain);
  const season = (): string => hub.descendant('_roomsSeason')!.needComponent(Label).text;
  const before = season();
  await run(3);
  await PVPMgr.Inst.requestPVPHomePage();
  await wakeUp();
  await run(2);
  expect(server.to('userInfo/getDayFactsV1')).toHaveLength(1);
  const { data } = game.answer('userInfo/getDayFactsV1', {}) as { data: Account };
  expect(data.userCupNum).toBeLessThan(1500);
  expect([user.getCup(), season()]).toEqual([data.userCupNum, `第${data.seasonId}赛季`]);
  expect(season()).not.toBe(before);
});

test.each([
  ['the adventure’s pass', BookType.LuandouBook, 'adventure', PanelConfigs.luanDouBook],
  ['the rooms’ pass', BookType.GatePass, 'rooms', PanelConfigs.pvpGatePass],
] as const)(
  '%s shows the new season, though a claim of the last one is answered late',
  async (_what, book, pass, page) => {
    const { open, run, server, tap, wakeUp } = await evening((account) => {
      account.userMaxCupNum = 9000;
      Object.assign(passOf(account, pass), { level: 5, season: seasonAt(services.wall.now()).number });
    }, seasonAt);
    await gg.panelRouter.loadAsync(page as never);
    await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
    const hub = await open(PanelConfigs.ValuableBookEntrance, book);
    await run(1);
    const level = () => hub.descendant('_labLevel')!.needComponent(Label).text;
    expect(level()).toBe('5');
    for (const path of ['meleeBook/getRewardsV1', 'pvpGamePass/getRewardsV1'] as const) server.spoil(path, ...late);
    tap(hub.descendant('_btGet')!);
    await run(3);
    await wakeUp();
    expect(level()).toBe('0');
    await run(12);
    expect([gg.panelRouter.isShow({ panel: PanelConfigs.commonGotTips }), level()]).toEqual([true, '0']);
  },
);

test('a plant that was chosen in the last season’s pass isn’t chosen in the new one, though the answer is late', async () => {
  const { open, panelOf, run, server, tap, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
    passOf(account, 'rooms').season = seasonAt(services.wall.now()).number;
  }, seasonAt);
  const { pvpGatePass, pvpGatePassChoosePopup } = PanelConfigs;
  for (const panel of [pvpGatePass, pvpGatePassChoosePopup]) await gg.panelRouter.loadAsync(panel as never);
  const hub = await open(PanelConfigs.ValuableBookEntrance, BookType.GatePass);
  await run(0.5);
  const choice = () => hub.descendant('_pay')!.descendant('_btChoose')!;
  const caption = () => choice().descendant('label')!.needComponent(Label).text;
  expect(caption()).toBe('选择');
  tap(choice());
  await run(0.2);
  const popup = panelOf(pvpGatePassChoosePopup);
  tap(popup.descendant('plants')!.descendant('content')!.children[0]!);
  server.spoil('pvpGamePass/chooseCardV1', ...late);
  tap(popup.descendant('_btConfirm')!);
  await run(3);
  await wakeUp();
  await run(12);
  expect([server.to('pvpGamePass/chooseCardV1').length, caption()]).toEqual([2, '选择']);
});

test.each([
  ['the rooms’ pass', BookType.GatePass, 'rooms', PanelConfigs.pvpGatePass, PanelConfigs.pvpGatePassPay],
  ['the arena’s pass', BookType.SoloGatePass, 'arena', PanelConfigs.soloGatePass, PanelConfigs.soloGatePassPay],
] as const)('%s: a window that offers its upgrade sells the new season’s pass after midnight', async (...row) => {
  const [, book, pass, page, sale] = row;
  const { open, panelOf, run, tap, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
    Object.assign(passOf(account, pass), { paid: PassState.gold, season: seasonAt(services.wall.now()).number });
  }, seasonAt);
  for (const panel of [page, sale]) await gg.panelRouter.loadAsync(panel as never);
  const hub = await open(PanelConfigs.ValuableBookEntrance, book);
  await run(1);
  tap(hub.descendant('_btWatch')!);
  await run(0.5);
  const offers = () => ['_gold', '_luxury', '_upgrade'].filter((name) => panelOf(sale).descendant(name)!.active);
  expect(offers()).toEqual(['_upgrade']);
  await run(3);
  await wakeUp();
  expect(offers()).toEqual(['_gold', '_luxury']);
});

test('once a season is over, neither its pass nor levels are sold: they would be those of the next one', async () => {
  const { open, run, tap, toasts } = await evening((account) => {
    const season = seasonAt(services.wall.now()).number;
    Object.assign(passOf(account, 'rooms'), { season, pay: { claimed: [], chosen: { 0: ActionPlant.juzi } } });
  }, seasonAt);
  const { allConfigData } = serverTables;
  const { end: seasonEndTime } = seasonAt(services.wall.now());
  const pvpGamePassConfig = { ...allConfigData.pvpGamePassConfig, seasonEndTime };
  serverTables.allConfigData = { ...allConfigData, pvpGamePassConfig };
  const home = (await roomsPass.ask())!;
  const panel = await open(PanelConfigs.pvpGatePassPay, { home, changed() {} });
  const pay = vi.spyOn(vq_common.platform, 'requestGamePayment').mockReturnValue();
  await run(3);
  tap(panel.descendant('_btBuy#gold')!);
  await run(1);
  const sale = { home, levelsLeft: 99, changed() {}, ask: async () => null };
  tap((await open(PanelConfigs.pvpGatePassLevel, sale)).descendant('_btPay')!);
  await run(1);
  expect([pay.mock.calls.length, toasts]).toEqual([0, ['赛季已结束', '赛季已结束']]);
});

test('past seasons, the levels that a pass sells and the tower’s ranks are told anew when a season ends', async () => {
  const { open, run, tap, wakeUp } = await evening((account) => {
    account.secrets.boughtToday = { 25: 1 };
    const season = seasonAt(services.wall.now()).number;
    Object.assign(account.secrets.standings.arena!, { season, played: 1 });
  }, seasonAt);
  const { pvpGatePass, pvpGatePassLevel, seasonTrip, towerRankTip } = PanelConfigs;
  const windows: readonly PanelRecord[] = [pvpGatePassLevel, seasonTrip, towerRankTip];
  const told = () => windows.map(textsOn);
  await gg.panelRouter.loadAsync(pvpGatePassLevel);
  const pass = await open(pvpGatePass);
  const visit = async () => {
    tap(pass.descendant('_btAddLevel')!);
    await open(seasonTrip);
    await open(towerRankTip);
    return told();
  };
  const before = await visit();
  await run(3);
  await wakeUp();
  await run(1);
  const after = told();
  for (const panel of windows) gg.panelRouter.hide({ panel });
  expect(after).toEqual(await visit());
  for (const [i, texts] of after.entries()) expect(texts).not.toEqual(before[i]);
});

test('a new season resets the trial team and the choice of a team, and says so', async () => {
  const { run, toasts, user, wakeUp } = await evening(() => {}, seasonAt);
  const { pvp } = GAMEMODE;
  plug({ pvp: PVPMgr.Inst });
  await PVPMgr.Inst.requestPVPHomePage();
  user.setCurrTeamIndex(pvp, 3);
  await run(3);
  await wakeUp();
  await PVPMgr.Inst.requestPVPHomePage();
  expect(toasts.filter((text) => text.includes('试用'))).toEqual(['已重置试用队伍!']);
  expect(user.getCurrTeamIndex(pvp)).toBe(1);
});

test('the road of the bosses and the market stay open over midnight, with the rented plant', async () => {
  const { isOpen, open, run, server, wakeUp } = await evening();
  const asked = (): number => server.to('bossChallengeLease/homePageV1').length;
  await open(PanelConfigs.gageTask1);
  await run(2);
  const [before, home] = [asked(), MarketMgr.Inst.marketHomeData];
  await wakeUp();
  // The market isn't asked: that would begin a lease that was won, though perhaps nobody is there.
  expect([isOpen(PanelConfigs.gageTask1), asked()]).toEqual([true, before]);
  expect(home).not.toBeNull();
  expect(MarketMgr.Inst.marketHomeData).toBe(home);
  await open(PanelConfigs.GageMarket);
  await run(1);
  const opened = asked();
  gg.eventManager.emit('TransskyUpdate');
  await run(1);
  expect([isOpen(PanelConfigs.GageMarket), asked()]).toEqual([true, opened + 1]);
});

test('the new day refunds a lost reservation of the market, and the market doesn’t refund it again', async () => {
  const { game, run, user, wakeUp } = await evening();
  plug({ market: MarketMgr.Inst });
  const { diamonds } = user.getServerData();
  game.own((account) => {
    account.diamonds += 40;
    account.marketRefunds += 40;
  });
  await run(3);
  await wakeUp();
  expect(user.getServerData().diamonds).toBe(diamonds + 40);
  await new Promise<unknown>((known) => MarketMgr.Inst.getCBMarketHomeData(known));
  expect(user.getServerData().diamonds).toBe(diamonds + 40);
});

test('an open page shows the refund for a lost reservation soon after the draw', async () => {
  const { clock, game, user } = await evening(({ secrets }) => {
    const now = services.wall.now();
    const offer = { ...toReserve(now)[0]!, cardPrice: 40, heat: 1e9 };
    secrets.renting.reserved = [{ offer, drawnAt: nextDraw(now) }];
  });
  const { diamonds } = user.getServerData();
  const heartbeat = (): number => {
    const { refunded } = game.answer('userInfo/getSessionKey', {}) as Told<'userInfo/getSessionKey'>;
    MarketMgr.Inst.hearRefunds(refunded!);
    return user.getServerData().diamonds - diamonds;
  };
  const before = heartbeat();
  clock.sleep(nextDraw(clock.now()) - clock.now());
  expect([before, heartbeat(), heartbeat()]).toEqual([0, 40, 40]);
});

test('after midnight an open page has the new day’s tries in the endless mode', async () => {
  const { game, run, wakeUp } = await evening(({ secrets }) => {
    secrets.endlessRuns = 3;
  });
  const home = () => gg.gameMgr.getPveHomeData()!;
  gg.gameMgr.setPveHomeData(game.answer('pve/homePageV1', {}) as ReturnType<typeof home>);
  await run(3);
  expect(home().pveEndlessDailyNum).toBe(3);
  await wakeUp();
  expect(home().pveEndlessDailyNum).toBe(0);
});

test('the arena’s shop has a new present each day, also while it stays open', async () => {
  const { open, run, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
    account.secrets.arenaShop.today = { 1: 1 };
  });
  const shop = await open(PanelConfigs.pvpMall, {});
  await run(3);
  const first = () => shop.descendant('_goods')!.descendant('_btBuy')!.needComponent(PriceButton).offer;
  const isWaiting = () => PVPMallRequest.getInstance().pvpShopHasRed();
  expect([first(), isWaiting()]).toEqual(['taken', false]);
  await wakeUp();
  expect([first(), isWaiting()]).toEqual([{ video: eVideoPoint.pvpMallSoloReward }, true]);
});

test('the arena’s shop has its new present, though yesterday’s is answered late', async () => {
  const { open, run, server, tap, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
  });
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const shop = await open(PanelConfigs.pvpMall, {});
  const present = () => shop.descendant('_goods')!.descendant('_btBuy')!;
  server.spoil('pvp/exchangeShopV1', ...late);
  tap(present());
  await run(3);
  await wakeUp();
  await run(12);
  expect(server.to('pvp/exchangeShopV1')).toHaveLength(2);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
  await run(1);
  expect(present().needComponent(PriceButton).offer).toEqual({ video: eVideoPoint.pvpMallSoloReward });
});

test('a page that waited below the mall at midnight offers the new day’s free pack', async () => {
  const { open, run, wakeUp } = await evening(({ secrets }) => {
    secrets.hasDayPack = true;
  });
  const { MeleeWeekGifts, RisingStarActivity, ShopEntrance } = PanelConfigs;
  const contest = { isOpen: true, loopPhase: 3, resetTime: services.wall.now() + 2 * DAY };
  MeleeRankActivityMgr.INST.risingStarData = contest;
  await gg.panelRouter.loadAsync(MeleeWeekGifts as never);
  const hub = await open(RisingStarActivity, { showPage: ERisingStarType.Gift });
  await run(1);
  const offer = () => hub.descendant('_list')!.descendant('_btBuy')!.needComponent(PriceButton).offer;
  const before = offer();
  await open(ShopEntrance, { entranceType: ShopType.ShopNormal });
  await run(3);
  await wakeUp();
  gg.panelRouter.hide({ panel: ShopEntrance });
  await run(1);
  expect([before, offer()]).toEqual(['taken', { video: eVideoPoint.meleeWeekGifts_dayReward }]);
});

test('the adventure’s page tells the new day’s tries, though the teams covered it at midnight', async () => {
  const { open, run, wakeUp } = await evening(({ secrets }) => {
    secrets.endlessRuns = 2;
  });
  const page = await open(PanelConfigs.adventure);
  const tries = () => page.descendant('_tries')!.getComponentInChildren(Label)!.text;
  const before = tries();
  await open(PanelConfigs.teamEditorChoose, { gameMode: GAMEMODE.nomal });
  await run(3);
  await wakeUp();
  gg.panelRouter.hide({ panel: PanelConfigs.teamEditorChoose });
  await run(1);
  expect([before, tries()]).toEqual(['剩余次数：1', '剩余次数：3']);
});

test('after an outage the endless mode and the arena’s shop are updated for the new day', async () => {
  const { game, run, server, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
    account.secrets.arenaShop.today = { 1: 1 };
    account.secrets.endlessRuns = 3;
  });
  const { gameMgr } = gg;
  const shop = PVPMallRequest.getInstance();
  gameMgr.setPveHomeData(game.answer('pve/homePageV1', {}) as ReturnType<typeof gameMgr.getPveHomeData>);
  await shop.renew();
  const renewed = () => [gameMgr.getPveHomeData()!.pveEndlessDailyNum, shop.pvpShopHasRed()];
  for (const path of ['pve/homePageV1', 'pvp/pvpShopHomePageV1'] as const) server.spoil(path, 'refuse');
  await run(3);
  await wakeUp();
  expect(renewed()).toEqual([3, false]);
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect(renewed()).toEqual([0, true]);
});

test.each([
  ['arenas', 'soloArena/homePageV1', PanelConfigs.arenaMain],
  ['solo arena', 'soloArena/homePageV1', PanelConfigs.prepareMain],
  ['ranked rooms', 'pvp/homePageV1', PanelConfigs.pvpView],
] as const)(
  '%s: an open page shows the new season, though the first answer about it is lost',
  async (_page, path, panel: PanelRecord) => {
    const { open, run, server, wakeUp } = await evening((account) => (account.userMaxCupNum = 9000), seasonAt);
    await ArenaMainMgr.Inst.askSeasons();
    await open(panel, {});
    const seasons = () => textsOn(panel).filter((text) => /第\d+赛季/.test(text));
    const before = seasons();
    server.spoil(path, 'refuse');
    await run(3);
    await wakeUp();
    await run(6);
    expect(seasons()).toHaveLength(before.length);
    expect(before.filter((text) => seasons().includes(text))).toEqual([]);
  },
);

test('the arena’s road begins anew with the season, though the first answer about it is lost', async () => {
  const { open, run, server, wakeUp } = await evening(({ secrets }) => {
    Object.assign(secrets.standings.arena!, { season: seasonAt(services.wall.now()).number, score: 900 });
  }, seasonAt);
  const road = await open(PanelConfigs.LevelAward1v1, {});
  const score = () => Number(road.descendant('_labBarLevel')!.needComponent(Label).text);
  expect(score()).toBe(900);
  server.spoil('soloArenaScore/homePageV1', 'refuse');
  await run(3);
  await wakeUp();
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect(score()).toBeLessThan(900);
});

test('the tower has its new gift, though its record was asked for before midnight', async () => {
  const { clock, game, run, wakeUp } = await evening();
  game.answer('demonTower/runeShopBuyV1', { shopId: runeShopConfig.find(({ itemType }) => itemType === DAY_GIFT)!.id });
  const tower = TowerGameMgr.INST;
  const asked = tower.requestHomePage();
  clock.sleep(3000);
  await run(1);
  await asked;
  expect(tower.hasDayGift).toBe(false);
  await wakeUp();
  await tower.requestHomePage();
  expect(tower.hasDayGift).toBe(true);
});

test('the hub of the challenges marks the tower’s new gift', async () => {
  const { game, open, run, wakeUp } = await evening((account) => {
    account.userMaxCupNum = 9000;
  });
  game.answer('demonTower/runeShopBuyV1', { shopId: runeShopConfig.find(({ itemType }) => itemType === DAY_GIFT)!.id });
  const hub = await open(PanelConfigs.CopyActivityEntrance);
  await run(3);
  const red = hub.need('content/tower').descendant('red')!;
  expect(red.active).toBe(false);
  await wakeUp();
  expect(red.active).toBe(true);
});

import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { PackKind } from '#src/enums/PackKind';
import { ArenaMainMgr } from '#src/features/modes/arena/hub/ArenaMainMgr';
import { TimeLimitActivityMgr } from '#src/features/rewards/activities/TimeLimitActivityMgr';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { newPlant } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { inLobby, type Visit } from './fixture';

/** Stored for a player who has seen every greeting that comes before the offers of the day. */
const greeted = {
  pvp_IsPop_S1: '1',
  pvp_IsPop_Season: '1',
  popBattle1v1Invite: '1',
  popPeakInvite: '1',
  popWorldBossInvite: '1',
  motoInvitePop: '1',
};

type Prepare = () => void;
const gainLevel: Prepare = () => gg.gameMgr.addLvUpNum(1);
const announce: Prepare = () => void vi.spyOn(vq_common.config, 'ums_GongGaoContent', 'get').mockReturnValue('新版本');
const announceAgain: Prepare = () => {
  announce();
  gg.userMgr.setPopGongGaoVersion(platform.version);
};

const runLimits: Prepare = () => {
  vi.spyOn(TimeLimitActivityMgr.prototype, 'isOpenLimitTimeAcitvity').mockReturnValue(true);
  vi.spyOn(TimeLimitActivityMgr.prototype, 'isOpenActivity').mockReturnValue(true);
  // Chapter gifts would greet the player first.
  vi.spyOn(gg.userMgr, 'getChapterGifts').mockReturnValue([]);
};

test.each<[what: string, visit: Visit, prepare: Prepare | null, afterRun: boolean, panels: string[]]>([
  [
    'a plant whose trial has ended comes first',
    { cups: 900 },
    () => gg.gameMgr.putToExpireTimeCard(8),
    true,
    ['firstCharge'],
  ],
  [
    'a plant that the player owns by now isn’t offered',
    { cups: 9, server: { userCardMap: { 8: JSON.stringify(newPlant(8)) } } },
    () => gg.gameMgr.putToExpireTimeCard(8),
    true,
    [],
  ],
  ['then the arena that has just opened', { cups: 900 }, null, true, ['pvpInviteBook']],
  ['modes invite nobody before they open', { cups: 9 }, null, true, []],
  ['a new season', { cups: 900, stored: { ...greeted, pvp_IsPop_Season: '7' } }, null, false, ['pvpNewSeason']],
  ['news, when somebody arrives', { runs: 5, cups: 9, stored: greeted }, announce, false, ['gongGao']],
  ['but not after a run', { runs: 5, cups: 9, stored: greeted }, announce, true, []],
  ['nor to beginners', { runs: 4, cups: 9, stored: greeted }, announce, false, []],
  ['nor twice', { runs: 5, cups: 9, stored: greeted }, announceAgain, false, []],
  ['one offer a day', { cups: 600, stored: greeted }, null, false, ['firstCharge']],
  [
    'the ranked weeks, before the offer of the day',
    { cups: 600, stored: greeted },
    () => void vi.spyOn(MeleeRankActivityMgr.INST, 'isWeekOpen', 'get').mockReturnValue(true),
    false,
    ['RisingWeekStart', 'firstCharge'],
  ],
  ['none to newcomers', { cups: 499, stored: greeted }, null, false, []],
  ['a new level', { stored: greeted }, gainLevel, true, ['levelUp']],
  ['none after the eighth run before limited activities open', { runs: 8, stored: greeted }, null, true, []],
  ['an offer after the twelfth run', { runs: 12, cups: 200, stored: greeted }, runLimits, true, ['plantAscendBuy']],
])('%s', async (_what, visit, prepare, afterRun, panels) => {
  const { lobby, opened, run } = await inLobby(visit, prepare ?? undefined);
  lobby._isGameOverBack = afterRun;
  lobby._mainShowEdCb(!afterRun, afterRun);
  await run(1);
  expect(opened()).toEqual(panels);
});

test('a level that was reached just before the game was closed is celebrated once, also on another device', async () => {
  let save: object = {};
  const visit = async (userRating: number) => {
    const server = { userExpInfo: { userRating, userExp: 0, needExp: 9 } };
    const world = await inLobby({ server, stored: greeted }, () => Object.assign(gg.userMgr.data, save));
    save = gg.userMgr.data;
    world.lobby._mainShowEdCb(true, false);
    await world.run(1);
    return world;
  };
  expect((await visit(3)).opened()).toEqual([]);
  const { open, opened } = await visit(4);
  expect(opened()).toEqual(['levelUp']);
  vi.mocked(ViewMgr.Inst.showResViewWindow).mockRestore();
  await open(PanelConfigs.levelUp);
  expect((await visit(4)).opened()).toEqual([]);
});

test('each return to the lobby opens the next offer, and each offer once a day', async () => {
  const { lobby, opened, run } = await inLobby({ cups: 600, stored: greeted });
  const arrive = async () => {
    lobby._mainShowEdCb(true, false);
    await run(0.5);
  };
  for (let i = 0; i < 4; i++) await arrive();
  expect(opened()).toEqual(['firstCharge', 'normalCardPopup', 'lifetime']);
  vq_common.servertime.setServertime(vq_common.servertime.now + DAY);
  await arrive();
  expect(opened().at(-1)).toBe('firstCharge');
});

test('what the player has bought is not offered again', async () => {
  const { lobby, opened, run } = await inLobby({ cups: 600, stored: greeted }, () =>
    Object.assign(gg.userMgr.getServerData().monthlyCardState, {
      normalMCState: 1,
      lifeTimeCardState: 1,
      firstChargeGiftPackOpenTimeMap: Object.fromEntries(packsOf(PackKind.firstCharge).map(({ id }) => [id, 1])),
      firstPurchaseGiftPackStateMap: Object.fromEntries(packsOf(PackKind.firstPurchase).map(({ id }) => [id, '1'])),
    }),
  );
  for (let i = 0; i < 3; i++) {
    lobby._mainShowEdCb(true, false);
    await run(0.5);
  }
  expect(opened()).toEqual([]);
});

test('after the eighth run offers take turns, and leave out what was bought', async () => {
  const visit = { runs: 8, stored: { ...greeted, TimeLimit7Index: '1' } } as const;
  const { asked, lobby, run, server } = await inLobby(visit, runLimits);
  const comeBack = async () => {
    lobby._isGameOverBack = true;
    lobby._mainShowEdCb(false, true);
    await run(0.5);
    return asked.splice(0).map(({ data }) => data);
  };
  const fiveDays = (bought: object) =>
    server.answer('commercialActivity/xsFiveDayActivityHomePageV1', {
      error: 0,
      fiveDayDailyPurchasedStateMap: bought,
      fiveDayActivityDayPurchasedMap: {},
      fiveDayActivityPlayerState: 0,
      fiveDayActivitySelfCardMap: {},
    });
  server.answer('commercialActivity/xsBoxHomePageV1', {
    error: 0,
    xsBoxPlayerState: 0,
    xsBoxBuyPackId: [1081],
    xsBoxCardIdArrayIndexArray: [0, 1, 2],
  });
  fiveDays({ 2: 1 });
  expect([await comeBack(), await comeBack(), await comeBack()]).toEqual([[], [{ type: 10005 }], [{ id: 2 }]]);
  fiveDays({ 1: 1 });
  expect(await comeBack()).toEqual([{ type: 10001 }]);
});

/** Whatever happens in a step of the arrival, it ends with the pointer that helps newcomers on. */
test.each<[what: string, visit: Visit, prepare: (asked: Awaited<ReturnType<typeof inLobby>>) => void]>([
  ['nothing waits', {}, () => {}],
  ['the level window can’t be loaded', {}, gainLevel],
  ['the server doesn’t tell what was paid', {}, ({ server }) => server.spoil('shop/getUnissuedOrderV1', 'refuse')],
  ['payments are closed', {}, () => void vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(false)],
])('the arrival ends when %s', async (_what, visit, prepare) => {
  const world = await inLobby({ stored: greeted, ...visit });
  prepare(world);
  world.lobby._mainShowEdCb(true, false);
  await world.run(0.2);
  for (const { closed } of world.asked) closed?.();
  await world.run(6);
  expect(world.lobby.at('finger').active).toBe(true);
});

test('purchases that were paid for but never arrived are fetched, at most every ten seconds', async () => {
  const { run } = await inLobby({ stored: greeted });
  const mall = MallRequest.getInstance();
  vi.spyOn(mall, 'getPayFinishOrder').mockImplementation((ok) => ok([{ orderId: 'a_1137' }]));
  const fetched = vi.spyOn(mall, 'requestPayFinishOrderAward').mockResolvedValue();
  const comeBack = () => vq_common.event.event('EVT_PLATFORM_ONSHOW');
  comeBack();
  comeBack();
  comeBack();
  expect(fetched).toHaveBeenCalledTimes(1);
  await run(6);
  expect(fetched).toHaveBeenCalledTimes(2);
});

test('a player who left a ranked room during a match is led back there once', async () => {
  let refuse = (): void => {};
  const enterPVP = vi.fn(() => new Promise<void>((done) => (refuse = done)));
  const { lobby, run } = await inLobby({ server: { battleState: 1 } }, () => void (upper.pvp.enterPVP = enterPVP));
  expect(enterPVP).toHaveBeenCalledTimes(1);
  expect(gg.userMgr.getServerData().battleState).toBe(0);
  // The activities come back if the player stays.
  expect(lobby.at('leftBox').active).toBe(false);
  refuse();
  await run(0.1);
  expect(lobby.at('leftBox').active).toBe(true);
});

test('the runtime’s button lies over the player’s picture, and never over a panel', async () => {
  const button = { show: vi.fn(), hide: vi.fn(), destroy: vi.fn(), onTap() {} };
  let place: object = {};
  const { lobby, node, run } = await inLobby({}, () => {
    services.screen.fit(640, 360);
    vi.spyOn(vq_common.mpsdk, 'userinfo', 'get').mockReturnValue(null);
    vi.spyOn(vq_common.platform, 'authPlatform').mockImplementation(({ callBackWxBtn, pos, size }) => {
      place = { ...pos, ...size };
      callBackWxBtn?.(button);
    });
  });
  expect(place).toEqual({ x: 8.5, y: 7, w: 40, h: 40 });
  gg.eventManager.emit('showWXRankBtn');
  expect(button.show).toHaveBeenCalledTimes(1);
  lobby.clearFigerTimer();
  expect(button.hide).toHaveBeenCalledTimes(1);
  node.destroy();
  await run(0.1);
  expect(button.destroy).toHaveBeenCalledTimes(1);
});

test('the account on the platform knows how many plants its player has', async () => {
  const told = vi.fn();
  const userCardMap = Object.fromEntries([3, 8, -2].map((id) => [id, JSON.stringify(newPlant(id))]));
  await inLobby({ server: { userCardMap } }, () => Object.assign(mpsdk.Account, { setAccountParameter1: told }));
  expect(told).toHaveBeenLastCalledWith(2);
});

test.each([PanelConfigs.pvpInviteBook, PanelConfigs.pvpSoloInviteBook])(
  'a player who follows an invitation isn’t greeted or taught by the lobby on the way',
  async (invitation) => {
    const { lobby, open, run, tap } = await inLobby();
    const entrance = vi.spyOn(ArenaMainMgr.prototype, 'enterArena').mockResolvedValue();
    const greets = vi.spyOn(lobby, '_mainShowEdCb');
    vi.mocked(ViewMgr.Inst.showResViewWindow).mockRestore();
    const letter = await open(invitation);
    await run(1);
    tap(letter.descendant('_btGo')!);
    await run(1);
    expect(entrance).toHaveBeenCalledTimes(1);
    expect(greets).not.toHaveBeenCalled();
  },
);

test('the lobby neither greets nor teaches the player while a panel is still loading', async () => {
  const { isOpen, lobby, run } = await inLobby();
  const greets = vi.spyOn(lobby, '_mainShowEdCb').mockReturnValue();
  vi.mocked(ViewMgr.Inst.showResViewWindow).mockRestore();
  ViewMgr.Inst.showResViewWindow(PanelConfigs.task);
  gg.eventManager.emit('backMain');
  expect(greets).not.toHaveBeenCalled();
  await vi.dynamicImportSettled();
  await run(1);
  gg.panelRouter.hide({ panel: PanelConfigs.task });
  await run(1);
  expect([isOpen(PanelConfigs.task), greets.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  ['waits', 10, {}, 0, true],
  ['is there', 10, { 1: '1' }, 1, true],
  ['was used, though another reward waits', 20, { 1: '1' }, 0, false],
])('players without diamonds are taught to draw with their ticket: it %s', async (_is, wins, taken, tickets, isDue) => {
  const { lobby, server } = await inLobby({ runs: 4, cups: 100, server: { diamondsTenDrawTicket: tickets } });
  vi.spyOn(gg.userMgr, 'hasGuide').mockImplementation((lesson) => lesson !== GUIDETYPE.LOTTERYCARD);
  server.answer('commercialActivity/flRaffleTicketHomePageV1', {
    flRaffleTicketActivityRewardMap: taken,
    flRaffleTicketActivityProgress: wins,
  });
  await WelfareCenterMgr.Inst.getFlRaffleTicketHomePage();
  expect(lobby.needGuidNew(true)).toBe(isDue);
});

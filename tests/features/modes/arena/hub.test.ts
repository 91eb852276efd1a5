import { expect, test, vi } from 'vitest';
import { director, instantiate, Label, type Node, VirtualList } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ItemWay } from '#src/enums/rewards';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { battleTalentID } from '#src/enums/talents';
import { prepare1v1Mgr } from '#src/features/modes/arena/home/prepare1v1Mgr';
import { ArenaMainMgr } from '#src/features/modes/arena/hub/ArenaMainMgr';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { SegmentUiCom } from '#src/features/modes/seasons/SegmentUiCom';
import { segment } from '#src/features/modes/seasons/segment';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { vq_common } from '#src/platform/vq_common';
import { battke1V1SeasonReward_Config, battle1v1Talent_Config } from '#src/tables/configs';
import type { SeasonRewardRow } from '#src/tables/rows/index';
import { followItemWay } from '#src/ui/popups/ways/itemWays';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

test.each([
  ['waits', {}, true],
  ['was taken', { 1: 1 }, false],
])('the lobby knows whether the day’s present of the ranked shop %s', async (_what, exchangeDailyNumMap, expected) => {
  const { server } = await panelWorld({ server: { userMaxCupNum: 100 } });
  vi.spyOn(PVPMgr.Inst, 'lookAtSeason').mockResolvedValue({ score: 10, division: 1, isWaiting: false });
  server.answer('pvp/pvpShopHomePageV1', {
    error: 0,
    exchangeDailyNumMap,
    exchangeSeasonNumMap: {},
    arenaCoin: 0,
    pvpDrawCardNum: 0,
    pvpChooseGiftProgress: 0,
    pvpChooseGiftRewardStateMap: {},
    pvpChooseGiftRewardCardMap: {},
  });
  expect((await ArenaMainMgr.Inst.lookAtSeason())?.isWaiting).toBe(expected);
});

test('the lobby shows no lower score while the higher one is missing', async () => {
  await servedWorld({ own: (account) => (account.userMaxCupNum = 2000) });
  const rooms = vi.spyOn(PVPMgr.Inst, 'lookAtSeason').mockResolvedValue({ score: 900, division: 3, isWaiting: false });
  expect((await ArenaMainMgr.Inst.lookAtSeason())?.score).toBe(900);
  rooms.mockResolvedValue(null);
  expect(await ArenaMainMgr.Inst.lookAtSeason()).toBe(null);
});

async function withMatch(mode: GAMEMODE) {
  const world = await panelWorld({ server: { userMaxCupNum: 2000 }, mode });
  const match = Battle1v1Mgr.Inst;
  vi.spyOn(match, 'look').mockResolvedValue(PeakFinalsState.battle);
  const home = vi.spyOn(prepare1v1Mgr.INST, 'requestGameHomePageAndCfg').mockResolvedValue(true);
  return { ...world, home, match, enter: vi.spyOn(match, 'toGameplay').mockImplementation(() => {}) };
}

test('a player who is busy elsewhere is led back to their match as soon as they are free', async () => {
  const { enter, match, run } = await withMatch(GAMEMODE.nomal);
  await ArenaMainMgr.Inst.resume();
  await run(3);
  expect(enter).not.toHaveBeenCalled();
  gg.gameMgr.setGameMode(GAMEMODE.main);
  await run(1);
  expect(enter).toHaveBeenCalledOnce();
  await run(3);
  expect(match.look).toHaveBeenCalledTimes(2);
});

test('a match that goes on doesn’t begin below a page that the player has just asked for', async () => {
  const { enter, run } = await withMatch(GAMEMODE.main);
  let answer = (_isKnown: boolean): void => {};
  vi.spyOn(ArenaMainMgr.Inst, 'askSeasons').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  void ArenaMainMgr.Inst.enterArena();
  await ArenaMainMgr.Inst.resume();
  expect(enter).not.toHaveBeenCalled();
  answer(false);
  await run(3);
  expect(enter).toHaveBeenCalledOnce();
});

test.each([1, -3])('a season that the server refuses with %i isn’t called a network error', async (error) => {
  const { server, toasts } = await panelWorld();
  server.answer('soloArena/getConfigV1', { error: 0, segmentConfig: {} });
  server.answer('soloArena/homePageV1', { error });
  expect([await prepare1v1Mgr.INST.enterGame1v1(), toasts]).toEqual([false, [`获取1v1主页信息失败:${error}`]]);
});

test('a lost answer keeps no player from their match', async () => {
  const { enter, home, run } = await withMatch(GAMEMODE.main);
  home.mockResolvedValueOnce(false);
  void ArenaMainMgr.Inst.resume();
  await run(2);
  expect(enter).toHaveBeenCalledOnce();
});

test('the hub shows which trophies open the arena while only the ranked rooms are open', async () => {
  const { open } = await panelWorld({ server: { userCupNum: 100, userMaxCupNum: 100 } });
  const hub = await open(PanelConfigs.arenaMain);
  const closed = (door: string): Node => hub.descendant(door)!.need('closed');
  expect([closed('_btSolo').active, closed('_btRooms').active]).toEqual([true, false]);
  const { show } = gg.gameMgr.checkProUnlock(ProStuck.BattleSolo);
  expect(closed('_btSolo').need('plate/why').needComponent(Label).text).toBe(show);
});

const { arenaMain, prepareMain, pvpMall, pvpMallChoosePopup, pvpView } = PanelConfigs;

test('the door of the ranked rooms shows that rewards wait behind it, until they are taken', async () => {
  const { open } = await servedWorld({ own: (account) => (account.userMaxCupNum = 2000) });
  await ArenaMainMgr.Inst.askSeasons();
  const hub = await open(arenaMain);
  const isRed = (): boolean => hub.descendant('_btRooms')!.need('red').active;
  expect(isRed()).toBe(true);
  PVPMgr.Inst.pvpPlayerData!.pvpScoreGetList = [];
  gg.eventManager.emit('pvpRewardsNotReceived');
  expect(isRed()).toBe(false);
});

test('the door of the shop shows that played rooms have opened a box there, until its plant is taken', async () => {
  const { game, open, panelOf, run, tap } = await servedWorld({
    own: (account) => {
      account.userMaxCupNum = 2000;
      account.secrets.arenaShop.today = { 1: 1 };
    },
  });
  await gg.panelRouter.loadAsync(pvpMallChoosePopup);
  await ArenaMainMgr.Inst.askSeasons();
  const hub = await open(arenaMain);
  const isRed = (): boolean => hub.descendant('_btMall')!.need('red').active;
  expect(isRed()).toBe(false);
  game.own(({ secrets }) => {
    secrets.standings.rooms!.played = 25;
  });
  gg.eventManager.emit('TransskyUpdate');
  await run(1);
  expect(isRed()).toBe(true);
  tap((await open(pvpMall, {})).descendant('_btBox#1')!);
  await run(1);
  tap(panelOf(pvpMallChoosePopup).descendant('plants')!.need('view/content').children[0]!);
  tap(panelOf(pvpMallChoosePopup).descendant('_btConfirm')!);
  await run(1);
  expect(isRed()).toBe(false);
});

test('a division is heard on the arena’s own page, but not on the hub, which shows two', async () => {
  const { open } = await servedWorld({ own: (account) => (account.userMaxCupNum = 2000) });
  const playEffect = vi.fn();
  gg.audioMgr = { playEffect, playBgm() {} } as unknown as typeof gg.audioMgr;
  await ArenaMainMgr.Inst.askSeasons();
  const division = 'pvp/enterPvpView';
  const hub = await open(arenaMain);
  expect(hub.descendant('_solo')!.need('place/name/divisionName').needComponent(Label).text).toBe('青铜');
  expect(playEffect).not.toHaveBeenCalledWith(division);
  await open(prepareMain);
  expect(playEffect).toHaveBeenCalledWith(division);
});

test('the arena’s music begins once the shield of the division has come in', async () => {
  const { open, run } = await servedWorld({ own: (account) => (account.userMaxCupNum = 2000) });
  const playBgm = vi.fn();
  gg.audioMgr = { playEffect() {}, playBgm } as unknown as typeof gg.audioMgr;
  await ArenaMainMgr.Inst.askSeasons();
  const page = await open(prepareMain);
  const shield = page.descendant('_segment')!.need('shield');
  const seen = () => [shield.scale === 1, playBgm.mock.calls.flat()];
  expect(seen()).toEqual([false, []]);
  await run(1.2);
  expect(seen()).toEqual([true, ['game1v1/game1v1bgm']]);
});

test.each([
  ['_btSolo', prepareMain, [arenaMain]],
  // After a match, the player comes home to that page.
  ['_btSolo', prepareMain, []],
  ['_btRooms', pvpView, []],
] as const)(
  'a player who is led from the page of %s to the hub can open that page again',
  async (door, page, below) => {
    const { open, panelOf, run, tap } = await panelWorld({ server: { userMaxCupNum: 2000 } });
    vi.spyOn(ArenaMainMgr.Inst, 'askSeasons').mockResolvedValue(true);
    vi.spyOn(prepare1v1Mgr.INST, 'requestGameHomePageAndCfg').mockResolvedValue(true);
    vi.spyOn(PVPMgr.Inst, '_ask').mockResolvedValue(null);
    await gg.panelRouter.loadAsync(arenaMain);
    for (const panel of [...below, page]) await open<unknown>(panel);
    void ArenaMainMgr.Inst.enterArena();
    await run(0.6);
    tap(panelOf(arenaMain).descendant(door)!);
    await run(2);
    expect(gg.panelRouter.isSeen({ panel: page })).toBe(true);
  },
);

test.each([
  ['the arena', prepareMain],
  ['their own page', pvpView],
])('the source 竞技场 of an item leads to the ranked rooms, also from %s', async (_from, page) => {
  const { open, run } = await panelWorld({ server: { userMaxCupNum: 2000 } });
  plug({ pvp: PVPMgr.Inst });
  vi.spyOn(PVPMgr.Inst, '_ask').mockResolvedValue(null);
  await gg.panelRouter.loadAsync(pvpView);
  await open<unknown>(page);
  followItemWay(ItemWay.arena);
  await run(2);
  expect(gg.panelRouter.isSeen({ panel: pvpView })).toBe(true);
});

test('the rewards of a season are listed though the table has a single place as a number', async () => {
  const { open } = await panelWorld();
  const row = { ID: 4, Highest: 1, SeasonReward: '1;100' };
  const rows = [4, '5|10'].map((SeasonRank) => ({ ...row, SeasonRank }) as SeasonRewardRow);
  battke1V1SeasonReward_Config.InitDataWith(rows);
  const panel = await open(PanelConfigs.SoloAward);
  const places = [...panel.walk()].filter(({ activeInTree, name }) => activeInTree && name === '_place');
  expect(places.map((place) => place.need('label').needComponent(Label).text)).toEqual(['第4名：', '第5-10名：']);
});

test('on the hub, a score beyond the first band fills the bar twice, and the stars light up in between', async () => {
  const { run } = await panelWorld();
  const node = instantiate(segment('place'));
  director.scene!.addChild(node);
  const bands = [0, 1, 2, 3].map((i) => ({
    id: i,
    sectionId: 1,
    lowest: 100 * i,
    highest: 100 * i + 99,
    maxReward: 0,
  }));
  node.needComponent(SegmentUiCom).show({ score: 250, bands, series: 0, results: [] }, null, true);
  const seen = () => [
    node.need('place/score').needComponent(Label).text,
    node.need('stars').children.filter((star) => star.need('on').active).length,
  ];
  await run(1.75);
  expect([Number(seen()[0]) > 80, seen()[1]]).toEqual([true, 0]);
  await run(0.15);
  // Only the last star that lights up is seen to do so.
  expect(node.need('stars').children.map(({ scale }) => scale === 1)).toEqual([true, false, true, true, true]);
  await run(1.35);
  expect(seen()).toEqual(['250', 2]);
});

test('a talent tapped in the catalogue is the one that is told about, and whose levels are unlocked', async () => {
  const { catchOpenings, open, tap } = await panelWorld();
  const page = await open(PanelConfigs.game1v1TalentMap);
  const asked = catchOpenings();
  const { id, name } = battle1v1Talent_Config.GetDataList()[7]!;
  tap(page.descendant('_list')!.needComponent(VirtualList).rowAt(7)!);
  tap(page.descendant('_btUp')!);
  expect(page.descendant('_talentName')!.needComponent(Label).text).toBe(name);
  expect(asked.map(({ data }) => data)).toEqual([{ talentId: id }]);
});

test('the talents that come with the gold pass are unlocked as soon as it is bought', async () => {
  const { open, panelOf, run, tap } = await servedWorld({
    save: regular,
    own: ({ secrets }) => (secrets.passes.arena!.pay.chosen[0] = ActionPlant.juzi),
  });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { soloGatePass, soloGatePassPay } = PanelConfigs;
  await gg.panelRouter.loadAsync(soloGatePassPay);
  await prepare1v1Mgr.INST.getSoloHomePage();
  const page = await open(soloGatePass);
  await run(1);
  tap(page.descendant('_btWatch')!);
  await run(1);
  const level = () => prepare1v1Mgr.INST.game1v1TalentUnlockLevel(battleTalentID.bys);
  expect(level()).toBe(0);
  tap(panelOf(soloGatePassPay).descendant('_btBuy#gold')!);
  await run(1);
  expect(level()).toBe(1);
});

test('a level that was paid for stays unlocked when the answer for an earlier one comes later', async () => {
  const { open, run, server, tap } = await servedWorld({
    save: regular,
    own: (account) => {
      account.goldCoin = 1_000_000;
      account.secrets.standings.arena!.score = 100_000;
    },
  });
  const arena = prepare1v1Mgr.INST;
  await arena.getSoloHomePage();
  const levelOf = (id: number) => arena.game1v1TalentUnlockLevel(id);
  const ids = battle1v1Talent_Config.GetDataList().map(({ id }) => id);
  const talents = ids.filter((id) => levelOf(id) === 1).slice(0, 2);
  server.spoil('soloArenaTalent/unlockTalentV1', 'lose');
  for (const talentId of talents) {
    const page = await open(PanelConfigs.game1v1TalentUpLevel, { talentId });
    tap(page.descendant('_btUnlock#2')!);
    await run(0.5);
    gg.panelRouter.hide({ panel: PanelConfigs.game1v1TalentUpLevel });
  }
  await run(10);
  expect(talents.map(levelOf)).toEqual([2, 2]);
});

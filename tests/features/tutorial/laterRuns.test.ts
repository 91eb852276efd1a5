import { expect, test, vi } from 'vitest';
import { plants } from '#content/battle/plants';
import { director, hits, services, touches, toWorld, VirtualList } from '#engine';
import { settled } from '#src/engine/headless/Headless';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { MainUI } from '#src/features/lobby/MainUI';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { GuideNew } from '#src/features/tutorial/GuideNew';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { SyncStatus } from '#src/network/proto/messages';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { regular } from '#tools/regular';

const { BOSSOPEN, CULCARDLEVEL, JBSHENGDIANREWARD, LOTTERYCARD, MOTAOPEEN, NEWTASK1, NEWUSER } = GUIDETYPE;
const { PLAYERLEVEL2, TEAMEDIT, TEAMEDITCHOOSE, WINGETLOTTERYTICKACTIVE } = GUIDETYPE;

/** Least width of the ring around what a lesson points at. */
const SMALLEST = 50;

type Replies = Readonly<Record<string, object>>;

/** Comes home from a run and does what the tutorial asks for, as long as it asks. */
async function comeHome(
  lessons: readonly GUIDETYPE[],
  server: object = {},
  { runs = 1, replies = {} as Replies, save = {}, beside = [] as readonly PanelRecord[] } = {},
) {
  const guide = regular.guide.filter((type) => !lessons.includes(type as GUIDETYPE));
  const { answer, data } = gameServer(() => services.wall.now());
  const world = await panelWorld({
    save: { ...regular, guide, roundAllNum: runs, ...save },
    server: { ...data, ...server },
  });
  plug({ guide: new Tutorial(), tower: TowerGameMgr.INST });
  world.server.game = (path, body) => (path in replies ? { error: 0, ...replies[path] } : answer(path, body));
  // Modules take real time to load.
  const {
    CopyActivityEntrance,
    dispatch,
    gageTask1,
    GageMarket,
    GuideNew: overlay,
    cultivateInfo,
    cultivateNew,
    mainUiPanel,
    teamEditorChoose,
    towerHomePage,
    trophyReward,
    commonGotTips,
  } = PanelConfigs;
  for (const panel of [
    CopyActivityEntrance,
    dispatch,
    gageTask1,
    GageMarket,
    overlay,
    cultivateInfo,
    cultivateNew,
    teamEditorChoose,
    towerHomePage,
    trophyReward,
    commonGotTips,
    ...beside,
  ])
    await gg.panelRouter.loadAsync(panel);
  const lobby = await world.open(mainUiPanel, { muteEmitBackMain: true });
  ViewMgr.Inst.MainUINode = lobby;
  lobby.needComponent(MainUI).needGuidNew();
  await world.run(1);
  const seen: string[] = [];
  for (let taps = 0; taps < 30; taps++) {
    if (world.isOpen(commonGotTips)) world.tap(world.panelOf(commonGotTips).descendant('confirm')!);
    const guide = world.isOpen(overlay) && world.panelOf(overlay).needComponent(GuideNew);
    if (guide) {
      const step = `${GUIDETYPE[guide.getGuideType()]} ${guide.getGuideStep()}`;
      if (!seen.includes(step)) seen.push(step);
      const { ring } = guide.maskGuideNode;
      if (ring.activeInTree && ring.width < SMALLEST) throw new Error(`${step} points at nothing that is seen`);
      world.tap(guide.senceBtnNode.active ? guide.senceBtnNode : guide.maskGuideNode.hole);
    }
    await world.run(1.5);
    // What is still loading takes real time.
    await vi.dynamicImportSettled();
  }
  return { ...world, seen };
}

test('after the first run the player is led to their teams', async () => {
  const { isOpen, seen } = await comeHome([TEAMEDIT, TEAMEDITCHOOSE]);
  expect(seen).toEqual(['TEAMEDIT 0', 'TEAMEDIT 1', 'TEAMEDITCHOOSE 0']);
  expect(isOpen(PanelConfigs.teamEditorChoose)).toBe(true);
});

async function taughtInLobby() {
  const world = await panelWorld({ save: { ...regular, guide: [] } });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  ViewMgr.Inst.showGudieNew(TEAMEDIT);
  await world.run(1);
  expect(world.isOpen(PanelConfigs.GuideNew)).toBe(true);
  return world;
}

test('a newcomer who turned back before the first run is shown the way to it again', async () => {
  const { open, panelOf, run } = await panelWorld({ save: { ...regular, guide: [], roundAllNum: 0 } });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  const lobby = await open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  ViewMgr.Inst.MainUINode = lobby;
  // The adventure's page has already pointed at its button to start.
  gg.userMgr.setGuideTypeStep(NEWUSER, 3);
  lobby.needComponent(MainUI).needGuidNew();
  await run(1);
  const { ring } = panelOf(PanelConfigs.GuideNew).needComponent(GuideNew).maskGuideNode;
  expect([ring.activeInTree, hits(lobby.descendant('btnMaoXian')!, toWorld(ring))]).toEqual([true, true]);
});

test('the lesson about newcomers’ tasks follows a player who goes home before the reward has come', async () => {
  const { mainUiPanel, newPlayerTaskNew } = PanelConfigs;
  const save = {
    ...regular,
    guide: [],
    roundAllNum: 1,
    newPlayerTaskDataNew: { genreId: 0, taskId: 2, completeNum: 0 },
  };
  const { open, run, server, tap } = await panelWorld({ save });
  plug({ guide: new Tutorial(), newPlayerTasks: NewPlayerTaskNewMgr.Inst });
  ViewMgr.Inst.MainUINode = await open(mainUiPanel, { muteEmitBackMain: true });
  const guide = (await open(PanelConfigs.GuideNew, { g_Type: NEWTASK1, g_step: 0, isTemp: true })).needComponent(
    GuideNew,
  );
  const page = await open(newPlayerTaskNew);
  await run(2);
  server.spoil('task/getNewPlayerTaskRewardV2', 'delay');
  tap(page.descendant('_tasks')!.needComponent(VirtualList).rowAt(0)!.descendant('_btGet')!);
  tap(page.descendant('_btClose')!);
  await run(0.1);
  expect(guide.getGuideStep()).toBe(3);
});

test('a lesson of the lobby ends when a run begins', async () => {
  const { isOpen, run } = await taughtInLobby();
  vi.spyOn(gg.gameMgr, 'getGamePlayCom').mockReturnValue({ isValid: true } as never);
  await run(0.2);
  expect(isOpen(PanelConfigs.GuideNew)).toBe(false);
});

test('a lesson of the lobby ends when the player is called to a match of the tournament', async () => {
  const { isOpen } = await taughtInLobby();
  gg.gameMgr.setGameMode(GAMEMODE.main);
  const peak = PeakBattleMgr.Inst;
  peak.init();
  peak.isOpenMain = true;
  const obj = new SyncStatus({ id: 1, rounds: 1, round: 1, allStopTime: 9, status: PeakFinalsState.downTime });
  gg.eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
  expect(isOpen(PanelConfigs.GuideNew)).toBe(false);
});

test('a lesson ends when the page that it leads to can’t be loaded', async () => {
  const { isOpen, open, run, toasts } = await panelWorld({ save: regular });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  const lobby = await open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  gg.userMgr.data.guide = [];
  ViewMgr.Inst.showGudieNew(PLAYERLEVEL2);
  await run(1);
  expect(isOpen(PanelConfigs.GuideNew)).toBe(true);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValue(new Error('nobody there'));
  lobby.needComponent(MainUI).onBtDispatchTask();
  await run(1);
  expect([toasts.at(-1), isOpen(PanelConfigs.GuideNew)]).toEqual(['网络差或资源加载失败', false]);
});

test('a player who can raise a plant is led to the button for it', async () => {
  const apple = JSON.stringify({ id: 1, level: 1, excessCardsNum: 9 });
  const { seen, server } = await comeHome([CULCARDLEVEL], { userCardMap: { 1: apple }, goldCoin: 9999 });
  expect(seen).toEqual([0, 1, 2, 3].map((step) => `CULCARDLEVEL ${step}`));
  expect(server.to('card/cardUpgradeV1')).toHaveLength(1);
});

test('a player who has reached the second step of the trophy road is led to its reward', async () => {
  const rewards = [{ rewardType: 1, detailRewardType: 1, rewardNum: 30 }];
  const home = { score: 20, maxScore: 20, pveScorePayState: 0, pveScoreRewardStateMap: {}, resetTime: 9e12 };
  const { isOpen, seen, server, user } = await comeHome(
    [JBSHENGDIANREWARD],
    { userCupNum: 20, userMaxCupNum: 20 },
    {
      runs: 3,
      replies: {
        'cup/homePageV1': home,
        'cup/getCupFreeRewardV2': { rewards, pveScoreRewardStateMap: { 2: '[1]' }, cupFreeRewardsNotReceived: false },
      },
    },
  );
  expect(seen).toEqual([0, 1, 2].map((step) => `JBSHENGDIANREWARD ${step}`));
  expect(server.to('cup/getCupFreeRewardV2').map(({ body }) => [body.id, body.rewardId])).toEqual([[2, 1]]);
  expect([isOpen(PanelConfigs.trophyReward), user.hasGuide(JBSHENGDIANREWARD)]).toEqual([true, true]);
});

test.each([
  ['in a run', [{ name: 'hg', eatNum: 3 }]],
  ['in several runs', []],
])('a player who has won ten times %s is led to the ticket, and draws with it', async (_when, tenWin_teamArr) => {
  const { CommonCardDetails, drawCard, newPlayerTaskNew, TenWin, welfareCenter } = PanelConfigs;
  const home = (taken: object) => ({
    flRaffleTicketActivityType: 1,
    flRaffleTicketActivityRewardMap: taken,
    flRaffleTicketActivityProgress: 10,
    flRaffleTicketActivityPayState: 0,
  });
  const ticket = { rewardType: 1, detailRewardType: EAwardType.DiamondTenDrawTicket, rewardNum: 1 };
  const { isOpen, seen, server, toasts, user } = await comeHome(
    [LOTTERYCARD],
    { diamonds: 250 },
    {
      runs: 4,
      save: { tenWin_teamArr },
      beside: [CommonCardDetails, drawCard, newPlayerTaskNew, TenWin, welfareCenter],
      replies: {
        'commercialActivity/flRaffleTicketHomePageV1': home({}),
        'commercialActivity/getFlRaffleTicketRewardV1': { ...home({ 1: '1' }), reward: ticket },
      },
    },
  );
  expect(seen).toEqual([1, 2, 3, 4, 5, 6].map((step) => `LOTTERYCARD ${step}`));
  // The server knows of no ticket, and the player can't pay: a step that is out of reach doesn't stop the lesson.
  expect(server.to('card/drawCardV1').map(({ body }) => body.drawCardNum)).toEqual([1, 10]);
  expect([toasts.includes('钻石不足'), isOpen(PanelConfigs.nomalTipWIndow)]).toEqual([true, false]);
  expect(user.hasGuide(LOTTERYCARD)).toBe(true);
});

test.each([
  [4, [1, 2], '再获得6次胜利'],
  [10, [], ''],
])('a player with %i victories is told how many are missing for the ticket, if any', async (wins, steps, words) => {
  const show = vi.spyOn(GuideNew.prototype, 'showMaskGuide');
  const home = { flRaffleTicketActivityRewardMap: {}, flRaffleTicketActivityPayState: 0 };
  const { seen, user } = await comeHome(
    [WINGETLOTTERYTICKACTIVE],
    {},
    {
      runs: 3,
      beside: [PanelConfigs.TenWin, PanelConfigs.welfareCenter],
      replies: {
        'commercialActivity/flRaffleTicketHomePageV1': {
          ...home,
          flRaffleTicketActivityType: 1,
          flRaffleTicketActivityProgress: wins,
        },
      },
    },
  );
  expect(seen).toEqual(steps.map((step) => `WINGETLOTTERYTICKACTIVE ${step}`));
  expect(show.mock.calls[0]?.[0].text ?? '').toContain(words);
  expect(user.hasGuide(WINGETLOTTERYTICKACTIVE)).toBe(true);
});

test('once the bosses are open, the player is led to the market where plants can be rented', async () => {
  const { isOpen, seen, user } = await comeHome([BOSSOPEN], { userCupNum: 90, userMaxCupNum: 90 });
  expect(seen).toEqual([0, 1, 2, 3].map((step) => `BOSSOPEN ${step}`));
  expect([isOpen(PanelConfigs.GageMarket), user.hasGuide(BOSSOPEN)]).toEqual([true, true]);
});

test('a player who has played some runs is led to the missions', async () => {
  const level = { userExpInfo: { userRating: 9, userExp: 0, needExp: 99 } };
  const { isOpen, seen, user } = await comeHome([PLAYERLEVEL2], level, { runs: 6 });
  // For the server the player is a newcomer, who has no mission to begin: the lesson ends there.
  expect(seen).toEqual([0, 1].map((step) => `PLAYERLEVEL2 ${step}`));
  expect([isOpen(PanelConfigs.dispatch), user.hasGuide(PLAYERLEVEL2)]).toEqual([true, true]);
});

/** Opens a page with a list in the middle of the lesson about it, as far as the list's first rows. */
async function listOf(type: GUIDETYPE, page: PanelRecord, name: string) {
  const game = gameServer(() => services.wall.now());
  const data = game.own((account) => {
    account.userExpInfo.userRating = 6;
    for (const { id } of plants)
      account.userCardMap[id] = JSON.stringify({ id, level: 1, excessCardsNum: id === ActionPlant.apple ? 99 : 0 });
  });
  const world = await panelWorld({ save: { ...regular, guide: [] }, server: data });
  const { open, panelOf, run, server } = world;
  server.game = game.answer;
  plug({ guide: new Tutorial() });
  const guide = (await open(PanelConfigs.GuideNew, { g_Type: type, g_step: 0, isTemp: true })).needComponent(GuideNew);
  // The player has just tapped the button that opens the page.
  guide.setGuideStep(1);
  guide.hideALl();
  await gg.panelRouter.loadAsync(page);
  ViewMgr.Inst.showResViewWindow(page);
  await run(0.02);
  const list = panelOf(page).descendant(name)!.needComponent(VirtualList);
  for (let i = 0; i < 100 && list.count === 0; i++) await run(0.02);
  return { ...world, guide, list };
}

test.each([
  ['mission', PLAYERLEVEL2, PanelConfigs.dispatch, 'New ScrollView', { x: 0, y: 360 }],
  ['plant', CULCARDLEVEL, PanelConfigs.cultivateNew, '_plants', { x: 640, y: 720 }],
] as const)('a lesson points at the right %s even if the player has just scrolled the list', async (...row) => {
  const [_what, type, page, name, to] = row;
  const { drag, guide, list, run } = await listOf(type, page, name);
  drag(list.node, to);
  expect(list.rowAt(0)).toBeNull();
  await run(3);
  expect(list.scroll.offset).toEqual({ x: 0, y: 0 });
  expect(hits(list.rowAt(0)!, toWorld(guide.maskGuideNode.ring))).toBe(true);
});

test('a player who leaves the missions before their lesson goes on isn’t left with its button to skip', async () => {
  const { isOpen, panelOf, run, tap, user } = await listOf(PLAYERLEVEL2, PanelConfigs.dispatch, 'New ScrollView');
  tap(panelOf(PanelConfigs.dispatch).descendant('_btClose')!);
  await run(3);
  const { dispatch, GuideNew: overlay } = PanelConfigs;
  expect([isOpen(dispatch), isOpen(overlay), user.hasGuide(PLAYERLEVEL2)]).toEqual([false, false, false]);
});

test('the missions’ lesson doesn’t count as done when another page covers them before it goes on', async () => {
  const { guide, isOpen, open, run, user } = await listOf(PLAYERLEVEL2, PanelConfigs.dispatch, 'New ScrollView');
  await open(PanelConfigs.cultivateNew);
  guide.showNextGuide();
  await run(0.2);
  expect([isOpen(PanelConfigs.GuideNew), user.hasGuide(PLAYERLEVEL2)]).toEqual([false, false]);
});

test('a finger that lies on another plant when the lesson begins to point doesn’t open that plant', async () => {
  const { drag, guide, list, run } = await listOf(CULCARDLEVEL, PanelConfigs.cultivateNew, '_plants');
  const other = list.rowAt(0)!.need('cards').children[3]!;
  drag(other, other, { holds: true });
  await run(0.2);
  touches.up(toWorld(other));
  await run(1);
  expect([guide.getGuideStep(), guide.maskGuideNode.ring.activeInTree]).toEqual([2, true]);
});

test('on a slow phone, too, nothing leads away from a plant to be raised before the lesson goes on', async () => {
  const { cultivateInfo, cultivateNew } = PanelConfigs;
  const { clock, guide, run, server, tap } = await listOf(CULCARDLEVEL, cultivateNew, '_plants');
  await gg.panelRouter.loadAsync(cultivateInfo);
  const blocked: boolean[] = [];
  for (const step of [2, 3]) {
    for (let frame = 0; frame < 50 && guide.getGuideStep() < step; frame++) {
      blocked.push(gg.tzUtils.isBlocked());
      // The game counts a long frame for less time than it takes.
      clock.advance(300);
      director.step(0.1);
      await settled();
    }
    await run(1);
    tap(guide.maskGuideNode.hole);
    await run(0.1);
  }
  expect(blocked).not.toContain(false);
  expect(server.to('card/cardUpgradeV1').map(({ body }) => body.cardId)).toEqual([ActionPlant.apple]);
});

test('when the tower has opened, the player is led to its page', async () => {
  const { isOpen, seen, user } = await comeHome([MOTAOPEEN], { userCupNum: 900, userMaxCupNum: 900 });
  expect(seen).toEqual([0, 1, 2].map((step) => `MOTAOPEEN ${step}`));
  expect([isOpen(PanelConfigs.towerHomePage), user.hasGuide(MOTAOPEEN)]).toEqual([true, true]);
  expect(isOpen(PanelConfigs.GuideNew)).toBe(false);
});

import { expect, test, vi } from 'vitest';
import { type ClickEvent, director, Label, type Node, services, VirtualList, WHITE } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { adventureBook } from '#src/features/modes/books/adventureBook';
import { MotaBook } from '#src/features/modes/books/MotaBook';
import { PassBook } from '#src/features/modes/books/PassBook';
import { towerBook } from '#src/features/modes/books/towerBook';
import { BossBookMgr } from '#src/features/modes/bosses/book/BossBookMgr';
import { ChallengeBossMgr } from '#src/features/modes/bosses/ChallengeBossMgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import type { SeasonRecord } from '#src/features/modes/rooms/PvpState';
import { PrizeCell } from '#src/features/modes/seasons/PrizeCell';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { ERisingStarType } from '#src/features/rewards/contest/RisingStarActivity';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { deliveryPath } from '#src/features/shop/buying/goods';
import { BookBoard } from '#src/features/shop/cards/BookBoard';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ResCode, ResCodeMap } from '#src/network/messages/NSErrorCode';
import { vq_common } from '#src/platform/vq_common';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { reportFacts } from '#src/start/reports/reportFacts';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { serverTables } from '#src/tables/server/index';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { goPassBook } from '#src/ui/popups/ways/jumps';
import { BookType, ShopType } from '#src/ui/popups/ways/menus';
import { plug } from '#src/upper/index';
import { gameServer } from '#tests/kit/gameServer';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';
import { passHome } from './rooms/samples';

/** The first places of the boss challenge with all their levels. */
const levels = [1, 2, 3, 4, 5, 6].flatMap((place) =>
  (place === 1 ? [1000, 1100] : [1000, 1100, 1200]).map((from) => from + place),
);

/** Somebody with 17 stars and many trophies, in the hub of all passes. */
async function reader(first: BookType) {
  const { answer } = gameServer(() => services.wall.now());
  for (const id of levels) answer('levelRank/updateBossStarV1', { id });
  const account = () => (answer('userInfo/login', { nickName: '', avatar: '' }) as { data: Account }).data;
  const world = await panelWorld({ save: regular, server: { ...account(), userMaxCupNum: 9000, userCupNum: 9000 } });
  world.server.game = answer;
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { ChallengeBossBook, commonGotTips, luanDouBook, MotaBook, pvpGatePassChoosePopup } = PanelConfigs;
  await Promise.all([luanDouBook, ChallengeBossBook, MotaBook].map((panel) => gg.panelRouter.loadAsync(panel)));
  await Promise.all([commonGotTips, pvpGatePassChoosePopup].map((panel) => gg.panelRouter.loadAsync(panel as never)));
  const hub = await world.open(PanelConfigs.ValuableBookEntrance, first);
  await world.run(1);
  const page = (): Node => hub.descendant('_pages')!.children.find(({ active }) => active)!;
  const press = async (node: Node): Promise<void> => {
    world.tap(node);
    await world.run(1);
    await vi.dynamicImportSettled();
    await world.run(1);
  };
  const turnTo = (tab: number) => press(hub.descendant('_tabs')!.children[tab]!.descendant('_btTab')!);
  /** The cells that can be seen. */
  const cells = (): PrizeCell[] =>
    [...page().walk()].flatMap((node) => (node.activeInTree && node.getComponent(PrizeCell)) || []);
  const closeRewards = async (): Promise<void> => {
    if (world.isOpen(commonGotTips)) gg.panelRouter.hide({ panel: commonGotTips });
    await world.run(1);
  };
  return { ...world, account, answer, cells, closeRewards, page, press, turnTo };
}

test.each([
  [130, [5, 20]],
  [131, [5]],
  [145, [5]],
  [146, []],
  [150, []],
])('at level %i of the rooms’ pass, packs of %j levels are sold: never more than are left', async (level, packs) => {
  const own = ({ secrets }: Account) => Object.assign(secrets.passes.rooms!, { level });
  const world = await servedWorld({ save: regular, own });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  const { commonGotTips, pvpGatePass, pvpGatePassLevel } = PanelConfigs;
  const page = await world.open(pvpGatePass);
  await world.run(1);
  const more = page.descendant('_btAddLevel')!;
  expect(more.active).toBe(packs.length > 0);
  if (!more.active) return;
  await gg.panelRouter.loadAsync(pvpGatePassLevel);
  await gg.panelRouter.loadAsync(commonGotTips);
  world.tap(more);
  await world.run(1);
  const goods = () =>
    world
      .panelOf(pvpGatePassLevel)
      .descendant('_goods')!
      .children.filter(({ active }) => active);
  expect(goods().map((cell) => cell.descendant('_item')!.needComponent(MallAwardItem).data?.num)).toEqual(packs);
  world.tap(goods()[0]!.descendant('_btPay')!);
  await world.run(5);
  expect(world.toasts).toEqual(['购买成功']);
  expect(page.descendant('_labLevel')!.needComponent(Label).text).toBe(String(level + 5));
  expect([world.isOpen(pvpGatePassLevel), more.active]).toEqual(level < 145 ? [true, true] : [false, false]);
});

test('a player who plays on after the last level of the arena’s pass stays on that level', async () => {
  const own = ({ secrets }: Account) => Object.assign(secrets.passes.arena!, { level: 165 });
  const world = await servedWorld({ save: regular, own });
  const page = await world.open(PanelConfigs.soloGatePass);
  await world.run(1);
  expect(page.descendant('_labLevel')!.needComponent(Label).text).toBe('150');
});

test('operators hear which plant of a pass was looked at, and what was claimed', async () => {
  const world = await servedWorld({ save: regular });
  const plant = { rewardType: ERewardTypes.card, detailRewardType: ActionPlant.pitaya, rewardNum: 1 };
  const gold = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 300 };
  const rewardsConfig = [gold, plant].map((freeRewardInfo, id) => ({
    id,
    level: 5 * id,
    freeRewardInfo,
    payRewardInfo: null,
  }));
  const { allConfigData } = serverTables;
  serverTables.allConfigData = { ...allConfigData, pvpGamePassConfig: { rewardsConfig, seasonEndTime: 0 } };
  const maps = { pvpGamePassFreeLevelMap: {}, pvpGamePassPayLevelMap: {} };
  world.server.answer('pvpGamePass/getRewardsV1', { error: 0, rewards: [gold, plant], ...maps });
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const page = await world.open(PanelConfigs.pvpGatePass);
  await world.run(1);
  const cells = [...page.walk()].filter(({ activeInTree, name }) => activeInTree && name === '_free');
  world.tap(cells[1]!.need('_btCell'));
  world.tap(page.descendant('_btGet')!);
  await world.run(1);
  const { ReportPvp202, ReportPvp203 } = ReportDef;
  for (const [id, told] of [
    [ReportPvp203, `_${plant.detailRewardType}_3$`],
    [ReportPvp202, `_\\[1_${EAwardType.GOLD}_300,2_${plant.detailRewardType}_1,\\]$`],
  ] as const)
    expect(reports).toHaveBeenCalledWith(id, expect.anything(), expect.stringMatching(told));
});

test('the steps of a season’s pass sweep in, and once a reward is taken the page shows the player’s level again', async () => {
  const own = ({ secrets }: Account) => Object.assign(secrets.passes.rooms!, { level: 60 });
  const { open, run, server, tap } = await servedWorld({ save: regular, own });
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const page = await open(PanelConfigs.pvpGatePass);
  const list = page.descendant('_scrollView')!.needComponent(VirtualList);
  const away = () => list.scroll.content.children.map((row) => row.x - list.positionOf(list.indexOf(row)).x);
  const claims = () => server.to('pvpGamePass/getRewardsV1').length;
  expect(Math.max(...away())).toBeGreaterThan(0);
  tap(page.descendant('_btGet')!);
  await run(1);
  expect([Math.max(...away()), claims()]).toEqual([0, 0]);
  const { x } = list.scroll.offset;
  list.scrollToRow(0);
  tap(page.descendant('_btGet')!);
  await run(1);
  expect([list.scroll.offset.x, claims()]).toEqual([x, 1]);
  tap(page.descendant('_btGet')!);
  await run(1);
  expect(claims()).toBe(1);
});

test('everything that a season’s pass brings at once has a name, also its head frame', async () => {
  const { open, run } = await servedWorld();
  const panel = await open(PanelConfigs.pvpGatePassPay, { home: passHome(), changed() {} });
  await run(1);
  const goods = ['_goldGoods', '_luxuryGoods'].map((name) =>
    panel
      .descendant(name)!
      .getComponentsInChildren(MallAwardItem)
      .map((cell) => cell.$('_labName', Label)!.text),
  );
  expect(goods).toEqual([
    ['金叶', '钻石'],
    ['金叶', '木瓜船长', '牺牲者', '罐头大师', '钻石'],
  ]);
});

test('a gold pass can be made a luxury one at once, also where the server tells no end of the season', async () => {
  const { isOpen, open, press } = await reader(BookType.LuandouBook);
  expect(serverTables.allConfigData.pvpGamePassConfig.seasonEndTime).toBe(0);
  const home = passHome({ paid: { claimed: {}, chosen: { 0: '7' } } });
  const panel = await open(PanelConfigs.pvpGatePassPay, { home, changed() {} });
  await press(panel.descendant('_btBuy#gold')!);
  expect([home.state, isOpen(PanelConfigs.pvpGatePassPay)]).toEqual([1, true]);
});

test('a player who is led to a book sees that one, though another one is open below the current page', async () => {
  const { open, panelOf, run } = await reader(BookType.MotaBook);
  await open(PanelConfigs.drawCard);
  goPassBook(BookType.LuandouBook);
  await run(2);
  const hub = panelOf(PanelConfigs.ValuableBookEntrance);
  const chosen = [...hub.walk()].filter(({ activeInTree, name }) => activeInTree && name === '_chosen');
  expect(chosen.map((tab) => tab.descendant('label')!.needComponent(Label).text)).toEqual(['乱斗']);
});

test('a plant that is chosen in one book isn’t chosen in another', async () => {
  const { cells, panelOf, press, run, server, turnTo } = await reader(BookType.LuandouBook);
  const chosen = () =>
    cells().filter(({ node }) => node.child('_btChoose')?.descendant('label')?.needComponent(Label).text === '更换');
  await turnTo(1);
  await press(
    cells()
      .find(({ node }) => node.child('_btChoose')?.active)!
      .node.need('_btChoose'),
  );
  const popup = panelOf(PanelConfigs.pvpGatePassChoosePopup);
  await press(popup.descendant('plants')!.descendant('content')!.children[0]!);
  server.spoil('bossChallengePass/chooseCardV1', 'refuse');
  await press(popup.descendant('_btConfirm')!);
  // The screen isn't blocked while the server doesn't answer.
  expect([chosen(), director.scene!.descendant('_bkNode_block')?.active ?? false]).toEqual([[], false]);
  await run(3);
  expect(chosen()).toHaveLength(1);
  expect(server.to('bossChallengePass/chooseCardV1')).toHaveLength(1);
  await turnTo(0);
  expect([chosen(), server.to('meleeBook/chooseCardV1')]).toEqual([[], []]);
});

test.each([
  ['the tower’s book', 'book', '_btGet', 'demonTower/getPassRewardV1'],
  ['its tasks', 'tasks', '_btTake', 'demonTower/getTaskRewardV1'],
  ['a task, after which the book loads again,', 'tasks', '_btTake', 'demonTower/passHomePageV1'],
] as const)(
  'once the reward of %s is taken, the tower no longer calls for it, though the player has left before the answer',
  async (_what, tab, button, path) => {
    const own = (account: Account): void => {
      const { passes, tower } = account.secrets;
      account.userMaxCupNum = 9000;
      if (tab === 'book') passes.tower!.level = 3;
      else tower.progress = { 2: 1000 };
    };
    const { open, run, server, tap } = await servedWorld({ save: regular, own });
    const { commonGotTips, MotaBook, towerHomePage, ValuableBookEntrance } = PanelConfigs;
    await Promise.all([commonGotTips, MotaBook].map((panel) => gg.panelRouter.loadAsync(panel as never)));
    gg.storage.setItem('MotaBookAutoPopTime', String(services.wall.now()));
    const home = await open(towerHomePage);
    const isCalling = () => home.descendant('_btBaodian')!.need('red').active;
    const hub = await open(ValuableBookEntrance, BookType.MotaBook);
    await run(1);
    const seen = (name: string) => [...hub.walk()].find((node) => node.name === name && node.activeInTree)!;
    tap(seen('_bookTabs').need(tab));
    await run(1);
    expect(isCalling()).toBe(true);
    server.spoil(path, 'lose');
    tap(seen(button));
    await run(1);
    gg.panelRouter.hide({ panel: ValuableBookEntrance });
    await run(12);
    expect(isCalling()).toBe(false);
  },
);

test('a choice in the tower’s book is sent until the server answers', async () => {
  const { run, server } = await reader(BookType.LuandouBook);
  const path = 'demonTower/chooseCardV1';
  server.answer(path, {});
  server.spoil(path, 'refuse');
  const tracks = towerBook.choose(true, 10, 7);
  await run(4);
  expect(server.to(path)).toHaveLength(1);
  expect(await tracks).toHaveLength(2);
});

test.each([null, { rewardType: 0, detailRewardType: 0, rewardNum: 0 }])(
  'a step that brings nothing on a track (%j) shows no reward there, and none waits',
  async (nothing) => {
    const { cells, page, server, turnTo } = await reader(BookType.MotaBook);
    const gold = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 300 };
    const step = { id: 1, level: 1, energy: 1, awardBgType1: 1, awardBgType2: 1 };
    server.answer('bossChallengePass/getConfigV1', {
      bossPassConfig: [{ ...step, rewards1: nothing, rewards2: gold }],
    });
    await turnTo(1);
    expect(cells().map(({ node }) => node.name)).toEqual(['_pay']);
    expect([page().descendant('_spRedpot')!.active, BossBookMgr.Inst.bookRewardsNotReceived]).toEqual([false, false]);
    BossBookMgr.Inst.updateReceivedState();
    expect(BossBookMgr.Inst.bookRewardsNotReceived).toBe(false);
  },
);

test('a bought book brings both tracks, each reward once', async () => {
  const { account, closeRewards, page, press, server } = await reader(BookType.LuandouBook);
  const { diamonds } = account();
  await press(page().descendant('_btGet')!);
  expect(server.to('meleeBook/getRewardsV1')).toEqual([]);
  // The purchase itself brings two levels.
  await press(page().descendant('_btPayBook')!);
  await closeRewards();
  await press(page().descendant('_btGet')!);
  await closeRewards();
  expect(account().diamonds - diamonds).toBe(60);
  expect(gg.userMgr.getServerData().diamonds).toBe(account().diamonds);
  await press(page().descendant('_btGet')!);
  expect(server.to('meleeBook/getRewardsV1')).toHaveLength(1);
});

test('a tap on a reward that is ready tells what it is, and takes nothing', async () => {
  const { cells, closeRewards, isOpen, page, press, server } = await reader(BookType.LuandouBook);
  // The purchase itself brings two levels.
  await press(page().descendant('_btPayBook')!);
  await closeRewards();
  const ready = cells().find((cell) => cell.$('_spLing')!.active)!;
  await press(ready.node);
  expect([isOpen(PanelConfigs.commonItemInfo), server.to('meleeBook/getRewardsV1')]).toEqual([true, []]);
});

test.each(['in the shop', 'on its page'])('a book that is bought %s is offered nowhere any more', async (where) => {
  const { closeRewards, open, panelOf, press, run } = await reader(BookType.LuandouBook);
  gg.userMgr.updatePlayData(5);
  await gg.panelRouter.loadAsync(PanelConfigs.mall);
  const shop = await open(PanelConfigs.ShopEntrance, { entranceType: ShopType.ShopNormal });
  await run(1);
  const board = shop.descendant('_book')!.needComponent(BookBoard);
  const inShop = board.$('_btBook')!;
  // Both are open, one below the other.
  if (where === 'on its page') goPassBook(BookType.LuandouBook);
  await run(2);
  const onPage = panelOf(PanelConfigs.ValuableBookEntrance).descendant('_btPayBook')!;
  if (where === 'on its page') await press(onPage);
  else void board._onBtBook();
  await run(1);
  await closeRewards();
  expect([inShop.active, onPage.active]).toEqual([false, false]);
});

test('a book that can’t refresh after a purchase or a claim does so once the server is back', async () => {
  const { closeRewards, page, press, run, server } = await reader(BookType.LuandouBook);
  const pressUnanswered = async (button: Node) => {
    // Several errors, since the reports to the operators ask for this path, too.
    server.spoil('meleeBook/homepageV1', 'error', 'error', 'error', 'error');
    await press(button);
    await closeRewards();
    server.troubles.length = 0;
    gg.eventManager.emit('ServerIsBack');
    await run(1);
  };
  const offer = page().descendant('_btPayBook')!;
  await pressUnanswered(offer);
  expect(offer.active).toBe(false);
  const mark = page().descendant('_spRedpot')!;
  expect(mark.active).toBe(true);
  await pressUnanswered(page().descendant('_btGet')!);
  expect(mark.active).toBe(false);
});

test('operators hear why a book couldn’t be bought', async () => {
  const { page, press, server } = await reader(BookType.LuandouBook);
  plug({ reportFacts });
  server.answer(deliveryPath(EShopChannel.mall)!, { error: ResCode.PURCHASED_MELEE_BOOK });
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  await press(page().descendant('_btPayBook')!);
  const reason = ResCodeMap[ResCode.PURCHASED_MELEE_BOOK];
  expect(reports).toHaveBeenCalledWith(ReportDef.P20415, expect.stringMatching(/^\d+_$/), reason);
});

test.each([0, 1])('a book (bought: %i) asks for a plant that is still open before it pays any reward', async (paid) => {
  const { isOpen, page, press, server, turnTo } = await reader(BookType.LuandouBook);
  server.answer('bossChallengePass/homePageV1', {
    bossChallengePayState: paid,
    bossChallengeStarNum: 15,
    bossPassFreeLevelMap: {},
    bossPassPayLevelMap: {},
    bossPassFreeChooseMap: {},
    bossPassPayChooseMap: {},
  });
  await turnTo(1);
  await press(page().descendant('_btGet')!);
  expect(isOpen(PanelConfigs.pvpGatePassChoosePopup)).toBe(true);
  expect(server.to('bossChallengePass/getRewardsV1')).toEqual([]);
});

test.each([
  ['chosen', {}],
  ['chosen anew', { 5: '7' }],
])('a plant of a book can be %s before the book is bought', async (_what, bossPassPayChooseMap) => {
  const { cells, isOpen, press, server, turnTo } = await reader(BookType.LuandouBook);
  server.answer('bossChallengePass/homePageV1', { bossChallengeStarNum: 9, bossPassPayChooseMap });
  await turnTo(1);
  const open = cells().find(({ node }) => node.name === '_pay' && node.need('_btChoose').active)!;
  await press(open.node.need('_btCell'));
  expect(isOpen(PanelConfigs.pvpGatePassChoosePopup)).toBe(true);
});

test('a book doesn’t offer a reward again that the server marks as claimed by a number', async () => {
  const { answer, page, server, turnTo } = await reader(BookType.ChallengeBossBook);
  const receivedFreeLevelMap = { 1: 1 };
  server.answer('meleeBook/homepageV1', { ...answer('meleeBook/homepageV1', {}), level: 1, receivedFreeLevelMap });
  await turnTo(0);
  expect(page().descendant('_labLevel')!.needComponent(Label).text).toBe('1');
  expect(page().descendant('_spRedpot')!.active).toBe(false);
});

test('a claim that brings nothing opens no empty window', async () => {
  const { isOpen, page, press, run, server, toasts, turnTo } = await reader(BookType.LuandouBook);
  server.answer('bossChallengePass/homePageV1', { bossChallengeStarNum: 3 });
  server.answer('bossChallengePass/getRewardsV1', {});
  await turnTo(1);
  await press(page().descendant('_btGet')!);
  server.answer('levelRank/getFirstRewardV1', { bossChallengeRewardRecordMap: {} });
  expect(await ChallengeBossMgr.Inst.takeReward({ ID: 1 } as LevelRobotRow)).toBe(true);
  await run(1);
  expect(server.to('bossChallengePass/getRewardsV1')).toHaveLength(1);
  expect(toasts).toEqual(['已全部领取']);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(false);
});

test('a book that fails to load blocks nothing, and loads at the next tap', async () => {
  const { page, press, server, turnTo, cells } = await reader(BookType.LuandouBook);
  server.spoil('bossChallengePass/homePageV1', 'error');
  await turnTo(1);
  const again = page().descendant('_btAgain')!;
  const offer = page().descendant('_btPayBook')!;
  expect([again.active, offer.active, cells()]).toEqual([true, false, []]);
  await press(again);
  expect([again.active, offer.active, cells().length > 0]).toEqual([false, true, true]);
});

test.each([
  ['goes on in a season’s pass', BookType.GatePass, 'tower/towerMain'],
  ['gives way to that of a book', BookType.MotaBook, 'main/luandoubookbgm'],
])('the music of the page below the passes %s, and is back when they close', async (_what, first, during) => {
  const { isOpen, open, run, tap } = await panelWorld();
  const sound = vi.spyOn(vq_common.sound, 'playBGM');
  gg.audioMgr = AudioMgr.Inst;
  gg.audioMgr.playBgm('tower/towerMain');
  const hub = await open(PanelConfigs.ValuableBookEntrance, first);
  await vi.dynamicImportSettled();
  await run(1);
  expect(gg.audioMgr.cururl).toBe(during);
  sound.mockClear();
  tap(hub.descendant('_btClose')!);
  await run(2);
  expect([isOpen(PanelConfigs.ValuableBookEntrance), gg.audioMgr.cururl]).toEqual([false, 'tower/towerMain']);
  // It had stopped while the screen faded.
  expect(sound).toHaveBeenCalledOnce();
});

test('the tab of the rooms’ pass has a red point until its rewards are taken', async () => {
  const own = (account: Account): void => {
    Object.assign(account, { userCupNum: 9000, userMaxCupNum: 9000 });
    account.secrets.passes.rooms!.level = 5;
  };
  const { open, run, tap } = await servedWorld({ save: regular, own });
  const { commonGotTips, pvpGatePass, ValuableBookEntrance } = PanelConfigs;
  for (const panel of [pvpGatePass, commonGotTips]) await gg.panelRouter.loadAsync(panel as never);
  const hub = await open(ValuableBookEntrance, BookType.GatePass);
  await run(1);
  const isRed = () => hub.descendant('_tabs')!.children[BookType.GatePass]!.descendant('_red')!.active;
  expect(isRed()).toBe(true);
  tap(hub.descendant('_btGet')!);
  await run(1);
  expect(isRed()).toBe(false);
});

test('the passes of arena and rooms take each other’s place, so each shows how it stands now', async () => {
  const { page, server, turnTo } = await reader(BookType.SoloGatePass);
  const asked = () => server.to('soloArenaGamePass/homepageV1').length;
  const times = asked();
  await turnTo(0);
  await turnTo(3);
  expect(asked()).toBe(times);
  await turnTo(4);
  await turnTo(3);
  expect([page().name, asked()]).toEqual(['SoloGatePass', times + 1]);
});

test('the contest’s page of a book has no red point once the rewards were taken in the hub above it', async () => {
  const { isOpen, open, run, tap } = await servedWorld({
    save: regular,
    own(account) {
      account.userMaxCupNum = 5000;
      account.secrets.passes.adventure!.level = 3;
    },
  });
  const { commonGotTips, luanDouBook, MeleeGatePass, RisingStarActivity, ValuableBookEntrance } = PanelConfigs;
  for (const panel of [commonGotTips, luanDouBook, MeleeGatePass] as PanelRecord[])
    await gg.panelRouter.loadAsync(panel);
  await MeleeRankActivityMgr.INST.getRisingStarStatus();
  const contest = await open(RisingStarActivity, { showPage: ERisingStarType.Pass });
  await run(1);
  const isRed = (): boolean => contest.descendant('_spRedpot')!.active;
  expect(isRed()).toBe(true);
  const hub = await open(ValuableBookEntrance, BookType.LuandouBook);
  await run(1);
  tap(hub.descendant('_btGet')!);
  await run(1);
  expect([isOpen(commonGotTips), isRed()]).toEqual([true, false]);
});

test('a book that takes long to load says so, until it is there or can be asked for again', async () => {
  const { page, run, server, turnTo } = await reader(BookType.LuandouBook);
  const told: string[] = [];
  vi.spyOn(gg.tzUtils, 'showWindowLoading').mockImplementation(() => void told.push('wait'));
  vi.spyOn(gg.tzUtils, 'hideWindowLoading').mockImplementation(() => void told.push('over'));
  server.spoil('bossChallengePass/homePageV1', 'drop');
  await turnTo(1);
  await run(0.5);
  expect([told, page().descendant('_btAgain')!.active]).toEqual([['wait'], false]);
  await run(10);
  expect([told, page().descendant('_btAgain')!.active]).toEqual([['wait', 'over'], true]);
  server.spoil('bossChallengePass/homePageV1', 'drop');
  void page().needComponent(PassBook)._onBtAgain();
  await run(3);
  gg.panelRouter.hide({ panel: PanelConfigs.ValuableBookEntrance });
  expect(told).toEqual(['wait', 'over', 'wait', 'over']);
});

test('after its season, a book is only sold once the player sees the next one', async () => {
  const { clock, page, press, run, server } = await reader(BookType.LuandouBook);
  server.spoil('meleeBook/homepageV1', 'drop');
  clock.sleep(Number(adventureBook.table.seasonEndTime) - services.wall.now());
  await run(4);
  const pay = vi.mocked(vq_common.platform.requestGamePayment);
  const left = () => page().descendant('_labLeftTime')!.needComponent(Label).text;
  await press(page().descendant('_btPayBook')!);
  expect([pay.mock.calls.length, left()]).toEqual([0, '本期剩余时间：27天23小时59分钟']);
  await press(page().descendant('_btPayBook')!);
  expect(pay).toHaveBeenCalledOnce();
});

test('the tower’s book shows its tasks and can be bought', async () => {
  const { account, closeRewards, page, press, turnTo } = await reader(BookType.LuandouBook);
  await turnTo(2);
  const [book, tasks] = page().descendant('_bookTabs')!.children;
  const shown = () => ['_tasks', '_btGet'].map((name) => page().descendant(name)!.activeInTree);
  expect([page().name, tasks!.need('red').active, ...shown()]).toEqual(['MotaBook', false, false, true]);
  await press(tasks!);
  expect(shown()).toEqual([true, false]);
  await press(book!);
  expect(shown()).toEqual([false, true]);
  await press(page().descendant('_btPayBook')!);
  await closeRewards();
  expect(gg.userMgr.getServerData().diamonds).toBe(account().diamonds);
  expect(page().descendant('_btPayBook')!.descendant('label')!.needComponent(Label).text).toBe('已购买');
});

test('rewards that can’t be taken yet are dark in the adventure’s book, but not in the tower’s', async () => {
  const { cells, turnTo } = await reader(BookType.LuandouBook);
  const ahead = () => cells().filter(({ node }) => node.need('_spLock').active);
  const areDark = () => new Set(ahead().map(({ node }) => node.need('_item').tint !== WHITE));
  expect(areDark()).toEqual(new Set([true]));
  await turnTo(2);
  expect(areDark()).toEqual(new Set([false]));
});

test('runes that a book brings are the player’s at once', async () => {
  const { answer, page, press, server, turnTo } = await reader(BookType.LuandouBook);
  // The boss levels have used up the stamina.
  answer('physicalStrength/adBuyPhysicalStrengthV1', {});
  answer('demonTower/victorySettlementV1', { layers: 10, plantIds: [] });
  const rune = { incrementId: 7, id: 1, level: 1, wornPlantId: -1 };
  server.answer('demonTower/getPassRewardV1', { rewards: [], runeList: [rune] });
  await turnTo(2);
  await press(page().descendant('_btGet')!);
  expect(RuneMgr.INST.getRuneByIncrementId(7)).toMatchObject({ id: 1 });
});

test.each([
  ['in time is on its owner’s card at once, and can be made a luxury one', 0, true],
  ['after its season leaves nothing to be bought', 2 * DAY, false],
])('a gold pass that is paid %s', async (_when, delay, isOffered) => {
  const { clock, isOpen, open, press } = await reader(BookType.LuandouBook);
  const { allConfigData } = serverTables;
  const pvpGamePassConfig = { ...allConfigData.pvpGamePassConfig, seasonEndTime: services.wall.now() + DAY };
  serverTables.allConfigData = { ...allConfigData, pvpGamePassConfig };
  const paid = { claimed: {}, chosen: { 0: '7' } };
  PVPMgr.Inst.pvpPlayerData = { pvpGamePassPayState: 0 } as unknown as SeasonRecord;
  const panel = await open(PanelConfigs.pvpGatePassPay, { home: passHome({ paid }), changed() {} });
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => {
    clock.sleep(delay);
    order.success?.();
  });
  await press(panel.descendant('_btBuy#gold')!);
  expect([isOpen(PanelConfigs.pvpGatePassPay), isOpen(PanelConfigs.commonGotTips)]).toEqual([isOffered, true]);
  expect(PVPMgr.Inst.pvpPlayerData.pvpGamePassPayState).toBe(Number(isOffered));
});

test('a gold pass that is paid while a day begins can be made a luxury one at once', async () => {
  const { open, press, run } = await reader(BookType.LuandouBook);
  const paid = { claimed: {}, chosen: { 0: '7' } };
  const panel = await open(PanelConfigs.pvpGatePassPay, { home: passHome({ paid }), changed() {} });
  const pay = vi.spyOn(vq_common.platform, 'requestGamePayment').mockReturnValue();
  await press(panel.descendant('_btBuy#gold')!);
  gg.eventManager.emit('TransskyUpdate');
  await run(1);
  pay.mock.calls[0]![0].success?.();
  await run(1);
  expect(['_gold', '_upgrade'].map((name) => panel.descendant(name)!.active)).toEqual([false, true]);
});

test('a task of the tower brings what its row says, if the server says nothing else', async () => {
  const { catchOpenings, page, server } = await reader(BookType.MotaBook);
  server.answer('demonTower/getTaskRewardV1', {});
  const opened = catchOpenings();
  await page()
    .getComponentInChildren(MotaBook)!
    ._onBtTake({ target: page().descendant('_btTake')! } as ClickEvent);
  const [task] = TowerGameMgr.INST.orderedMotaTasks;
  expect(opened).toMatchObject([{ panel: PanelConfigs.commonGotTips, data: { data: task!.reward } }]);
});

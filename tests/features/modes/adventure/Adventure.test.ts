import { expect, test, vi } from 'vitest';
import { Label, Node, RichText, services } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PVERequest } from '#src/network/requests/pve';
import { vq_common_mpsdk } from '#src/platform/account/vq_common_mpsdk';
import { ECustomSceneId } from '#src/platform/promotions/ExportData';
import { vq_common } from '#src/platform/vq_common';
import { isFree } from '#src/start/navigation/isFree';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';

const { won } = RoundResult;
const quiet = {
  error: 0,
  pveEndlessState: 0,
  pveRewardState: 1,
  pveEndLessRoundNum: 0,
  pveEndlessRobotList: [],
  challengeNum: 3,
  pveEndlessDailyNum: 0,
};
const endless = { ...quiet, pveEndlessState: 1, pveRewardState: 0, pveEndLessRoundNum: 4 };
const robot = (roundsIndex: number) => ({ roundsIndex, userSectionData: [], avatar: '', nick: '' });

const kept = (rounds: number, lifeNum = 5) => ({
  roundData: Array(rounds).fill(won),
  tempRoundData: Array(rounds).fill(won),
  lifeNum,
  jbNum: 4,
  plantLeftData: [{ name: 'hg' }],
});

const known = [GUIDETYPE.FRISTENTER, GUIDETYPE.NEWUSER];

/** The adventure's page, opened by a player who is about to tap on its start button. */
async function entered({
  home = quiet as object,
  run = null as object | null,
  runs = 9,
  isCut = false,
  isLate = false,
  loopPhase = 0,
  isTaught = false,
} = {}) {
  const world = await panelWorld({
    save: { dVer: '2.0.0', roundAllNum: runs, guide: isTaught ? [] : known, gameData: run },
  });
  plug({ meleeRank: { loopPhase }, ...(isTaught && { guide: new Tutorial() }) });
  const { server } = world;
  server.answer('pve/homePageV1', home);
  if (isCut) server.spoil('pve/homePageV1', 'refuse', 'refuse');
  if (isLate) server.spoil('pve/homePageV1', 'refuse');
  server.answer('pve/startBattleV1', { error: 0 });
  server.answer('cup/settlementV1', { error: 0, cupNum: -5 });
  server.answer('cup/getCupNumRankV1', { error: 0, userRankInfo: { score: 286 } });
  await gg.panelRouter.loadAsync(PanelConfigs.nomalTipWIndow);
  gg.tzUtils.showCommonAni = async (_reveal, done) => done?.();
  const roads: string[] = [];
  const note = (road: string) => () => void roads.push(`${road} ${GAMEMODE[gg.gameMgr.getGameMode()]}`);
  vi.spyOn(ViewMgr.Inst, 'goGame').mockImplementation(note('pays for'));
  vi.spyOn(ViewMgr.Inst, 'startGame').mockImplementation(note('goes on in'));
  vi.spyOn(ViewMgr.Inst, 'backMain').mockImplementation((shown) => shown?.());
  gg.gameMgr.nomalGameShowOver = async () => note('settles')();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  const panel = await world.open(PanelConfigs.adventure);
  const press = async (name: string) => {
    world.tap(panel.descendant(name)!);
    await world.run(1);
  };
  return { ...world, panel, press, roads };
}

test.each([
  ['an endless run goes on', { home: { ...endless, pveEndlessRobotList: [robot(5)] } }, ['goes on in forever']],
  ['without a next opponent it is settled', { home: endless }, ['settles forever']],
  [
    'an endless run whose reward is claimed stays over',
    { home: { ...endless, pveRewardState: 1, pveEndlessRobotList: [robot(5)] } },
    [],
  ],
  ['ten wins are settled', { run: kept(10) }, ['settles nomal']],
  ['a run without lives is settled', { run: kept(3, 0) }, ['settles nomal']],
  ['a newcomer’s run is settled with four wins', { run: kept(4), runs: 2 }, ['settles nomal']],
])('%s as soon as the page opens', async (_what, world, expected) => {
  expect((await entered(world)).roads).toEqual(expected);
});

test('an endless run that is settled above the page stays in its mode when the page closes', async () => {
  const { open, run } = await entered({ home: endless });
  await open(PanelConfigs.gameOver);
  gg.panelRouter.hide({ panel: PanelConfigs.adventure });
  await run(0.5);
  expect([gg.gameMgr.getGameMode(), isFree()]).toEqual([GAMEMODE.forever, false]);
});

test('operators hear how long after the start of the loading the player has come here', async () => {
  const began: number[] = [];
  vi.spyOn(vq_common_mpsdk.prototype, 'reportEvent').mockImplementation((id, passed) => {
    if (id === ReportDef.EnterAdventure) began.push(services.wall.now() - Number(passed));
  });
  await entered();
  expect(began).toEqual([ReportDef.P_NewLogin]);
});

test.each([
  ['a new run is paid for', {}, '开始战斗', ['pays for nomal']],
  ['a run starts where the server tells nothing of endless runs', { home: {} }, '开始战斗', ['pays for nomal']],
  [
    'what was given up on an earlier page isn’t offered again',
    { home: { ...quiet, isRunSettled: true }, run: kept(3) },
    '开始战斗',
    ['pays for nomal'],
  ],
  ['newcomers go on unasked, for nothing', { run: kept(3), runs: 4 }, '继续战斗', ['goes on in nomal']],
])('%s', async (_what, world, caption, expected) => {
  const { panel, press, roads } = await entered(world);
  const button = panel.descendant('_btStart')!;
  const isPriced = button.need('labCostVit').active;
  expect([roads, isPriced, button.need('label').needComponent(Label).text]).toEqual([
    [],
    caption === '开始战斗',
    caption,
  ]);
  await press('_btStart');
  expect([roads, panel.descendant('continueGame')?.active]).toEqual([expected, false]);
});

test.each([
  ['a newcomer’s run', 4, 2],
  ['an adventure', 10, 9],
])('%s that was settled on an earlier page counts, and can’t be continued', async (_what, wins, runs) => {
  const { isOpen, press, roads, run, server, toasts, user } = await entered({ run: kept(wins), runs, isCut: true });
  server.answer('pve/homePageV1', { ...quiet, isRunSettled: true });
  await run(5);
  await press('_btStart');
  expect([roads, toasts.at(-1), isOpen(PanelConfigs.adventure)]).toEqual([[], '本局已经结算', false]);
  expect([user.getAllRoundNum(), user.getGameData(GAMEMODE.nomal)]).toEqual([runs + 1, null]);
});

test('a run that was settled on an earlier page counts once, however often the player taps', async () => {
  const { press, run, server, user } = await entered({ run: kept(10), isCut: true });
  server.answer('pve/homePageV1', { ...quiet, isRunSettled: true });
  await run(5);
  const closing: (() => void)[] = [];
  gg.tzUtils.showCommonAni = (isOpening, done = () => {}) => (isOpening ? done() : void closing.push(done));
  await press('_btStart');
  await press('_btStart');
  for (const closed of closing) closed();
  expect([closing.length, user.getAllRoundNum()]).toEqual([2, 10]);
});

test('the screen stays blocked while a run is being settled, also after a tap on the start button', async () => {
  const { press, run } = await entered({ run: kept(10), isCut: true });
  await gg.tzUtils.showBlock();
  gg.tzUtils.hideBlock();
  gg.gameMgr.nomalGameShowOver = () => gg.tzUtils.showBlock();
  await run(5);
  await press('_btStart');
  expect(findCanvas()!.need('_bkNode_block').active).toBe(true);
});

test('a player who gave up without an answer sees later how many trophies it has cost', async () => {
  const { press, run, server, user } = await entered({ run: kept(1), isCut: true });
  const before = user.getCup();
  server.answer('pve/homePageV1', { ...quiet, isRunSettled: true, settledCups: -3 });
  await run(5);
  await press('_btStart');
  expect([user.getCup() - before, user.getGameData(GAMEMODE.nomal)]).toEqual([-3, null]);
});

test('a newcomer who taps the start button before the lesson gets the lesson first', async () => {
  const { press, roads, run, toasts } = await entered({ runs: 0, isTaught: true });
  const teach = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  await press('_btStart');
  await run(1);
  expect([roads, toasts, teach.mock.calls]).toEqual([[], ['请稍后'], [[GUIDETYPE.FRISTENTER]]]);
  await press('_btStart');
  expect(roads).toEqual(['pays for nomal']);
});

test('the button that leads back into the first run reads as the lesson calls it', async () => {
  const { panel } = await entered({ run: kept(1), runs: 0, isTaught: true });
  const button = panel.descendant('_btStart')!;
  expect([button.need('label').needComponent(Label).text, button.need('labCostVit').active]).toEqual([
    '开始战斗',
    false,
  ]);
});

test('a new run waits until the server has said whether another one is under way', async () => {
  const { press, roads, run, server, toasts } = await entered({ isCut: true });
  await press('_btStart');
  expect(toasts.at(-1)).toBe('请稍后');
  await run(5);
  expect([roads, server.to('pve/startBattleV1').length, toasts.at(-1)]).toEqual([[], 0, '网络错误']);
  await press('_btStart');
  expect(roads).toEqual(['pays for nomal']);
});

test('a waiting run doesn’t open once the player has closed the page', async () => {
  const { isOpen, press, roads, run } = await entered({ home: endless, isCut: true });
  await press('_btClose');
  await run(5);
  expect([roads, isOpen(PanelConfigs.adventure)]).toEqual([[], false]);
});

test('a player who waits for the server to open a run is told so, and can leave after a while', async () => {
  const { press, roads, run } = await entered();
  let begun = (): void => {};
  vi.spyOn(PVERequest.getInstance(), 'reqStartBattle').mockImplementation((ok) => {
    begun = () => ok!({ error: 0 });
  });
  const overlay = new Node('Loading');
  overlay.active = false;
  findCanvas()!.addChild(overlay);
  await press('_btStart');
  await run(0.5);
  expect([overlay.active, roads]).toEqual([true, []]);
  begun();
  await run(0.1);
  expect([overlay.active, roads]).toEqual([false, ['pays for nomal']]);

  await press('_btStart');
  await run(10);
  // The curtain takes a moment to fall.
  gg.tzUtils.showCommonAni = async () => {};
  await press('_btClose');
  begun();
  await run(0.1);
  expect(roads.length).toBe(1);
});

test('a run that has just begun doesn’t draw a finalist out of the match that calls them', async () => {
  const { press, roads, run } = await entered();
  let begun = (): void => {};
  vi.spyOn(PVERequest.getInstance(), 'reqStartBattle').mockImplementation((ok) => {
    begun = () => ok!({ error: 0 });
  });
  await press('_btStart');
  void gg.gameMgr.enterMode(() => new Promise(() => {}));
  begun();
  await run(0.1);
  expect(roads).toEqual([]);
});

test('a run that waits doesn’t draw a finalist out of their match, though the server tells of it late', async () => {
  const { roads, run } = await entered({ home: { ...endless, pveEndlessRobotList: [robot(5)] }, isLate: true });
  void gg.gameMgr.enterMode(() => new Promise(() => {}));
  await run(5);
  expect(roads).toEqual([]);
});

test('a run that the player left can be continued, or given up after a second question', async () => {
  const { panelOf, press, roads, run, tap, user } = await entered({ run: kept(3) });
  await press('_btStart');
  await press('_btNo');
  expect(roads).toEqual(['goes on in nomal']);
  await press('_btStart');
  await press('_btOK');
  expect(user.getGameData(GAMEMODE.nomal)).not.toBeNull();
  tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
  await run(1);
  expect([roads.length, user.getGameData(GAMEMODE.nomal)]).toEqual([1, null]);
  await press('_btStart');
  expect(roads.at(-1)).toBe('pays for nomal');
});

test('a player who gives a run up without an answer doesn’t continue it later', async () => {
  const { panelOf, press, roads, run, server, tap } = await entered({ run: kept(3) });
  server.spoil('cup/settlementV1', 'lose', 'lose');
  server.answer('pve/homePageV1', { ...quiet, isRunSettled: true });
  await press('_btStart');
  await press('_btOK');
  tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
  await run(30);
  await press('_btStart');
  expect(roads).toEqual(['pays for nomal']);
});

test('a run that is being given up can’t be continued by a player who has looked at another app', async () => {
  const { panelOf, press, roads, run, server, tap, user } = await entered({ run: kept(3) });
  server.spoil('cup/settlementV1', 'delay');
  await press('_btStart');
  await press('_btOK');
  tap(panelOf(PanelConfigs.nomalTipWIndow).descendant('leftButton')!);
  await run(0.5);
  vq_common.event.event('EVT_PLATFORM_ONSHOW');
  await press('_btNo');
  expect([roads, user.getGameData(GAMEMODE.nomal)]).toEqual([[], expect.anything()]);
  await run(10);
  expect(user.getGameData(GAMEMODE.nomal)).toBeNull();
});

test.each([
  [2, '放弃比赛将会扣分'],
  [3, '放弃后没有通关奖励'],
])(
  'a player who gives up a run with %i victories reads what it costs first, and the new trophies then',
  async (wins, price) => {
    const { panel, panelOf, press, run, server, tap } = await entered({ run: kept(wins) });
    await press('_btStart');
    await press('_btOK');
    const question = panelOf(PanelConfigs.nomalTipWIndow);
    expect(question.descendant('message')!.needComponent(RichText).text).toContain(price);
    server.answer('cup/getCupNumRankV1', { error: 0, userRankInfo: { score: 281 } });
    tap(question.descendant('leftButton')!);
    await run(1);
    expect(panel.descendant('_tenWinLabel')!.needComponent(Label).text).toBe('281');
  },
);

test('a newcomer who taps on the team reads that teams are still closed', async () => {
  const { press } = await entered({ runs: 1 });
  const toasts = vi.spyOn(gg.tzUtils, 'showToast');
  await press('_btTeamEditor');
  expect(toasts.mock.calls).toEqual([['编队未解锁']]);
});

test('while a season runs, a tap on its countdown tells what its end resets', async () => {
  const home = { ...quiet, seasonResetTime: 8e12 };
  const { panelOf, press } = await entered({ home, loopPhase: 4 });
  await gg.panelRouter.loadAsync(PanelConfigs.commonRuleTips);
  await press('_btMessage');
  expect(panelOf(PanelConfigs.commonRuleTips).descendant('title')!.needComponent(Label).text).toBe('赛季积分重置');
});

test('a template ad that is announced for the page is shown beside it, and goes with it', async () => {
  const { run } = await entered();
  const asked = vi.spyOn(gg.customAdMgr, 'showCustomAd').mockResolvedValue();
  const ad = { eventType: ECustomSceneId.Nomal, pos: { x: 7, y: 150 } };
  gg.eventManager.emit('CustomAdViewShow', ad);
  gg.panelRouter.hide({ panel: PanelConfigs.adventure });
  await run(0.3);
  expect(asked.mock.calls).toEqual([
    [true, ad],
    [false, ad],
  ]);
});

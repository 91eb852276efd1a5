import { expect, test, vi } from 'vitest';
import { trophiesByWins } from '#content/modes/runs';
import { assets, Label, RichText, services } from '#engine';
import type { Account } from '#localserver/accounts/Account';
import { newRun } from '#localserver/accounts/AdventureRun';
import { rewardOf } from '#localserver/accounts/runRewards';
import { emptySlot } from '#src/battle/core/side/slots';
import { RafflePop } from '#src/battle/prepare/adventure/RafflePop';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { NomalGamePlay } from '#src/battle/prepare/NomalGamePlay';
import { isPassExperience } from '#src/battle/run/passExperience';
import { ActionPlant } from '#src/enums/ActionPlant';
import { NewPlayerTaskType } from '#src/enums/activityTasks';
import { BuffCardType } from '#src/enums/BuffCardType';
import { EAwardType } from '#src/enums/EAwardType';
import { EnoughType } from '#src/enums/GameConfigs';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { withoutPassExperience } from '#src/features/modes/results/resultRewards';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PanelData } from '#src/framework/panels/PanelData';
import { BattleResult } from '#src/network/messages/requests/cup';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { plug, upper } from '#src/upper/index';
import { owned } from '#tests/player/fixture';
import { preparation } from './fixture';

const { won, lost } = RoundResult;
const wins = (count: number): RoundResult[] => Array<RoundResult>(count).fill(won);

test.each([
  ['goes on in the shop', { roundData: [...wins(3), lost], lifeNum: 5 }, 9, 'shop'],
  ['ends with the last life', { roundData: wins(3), lifeNum: 0 }, 9, 'over'],
  ['ends with the tenth win', { roundData: wins(10), lifeNum: 5 }, 9, 'over'],
  ['of a new player ends with the fourth', { roundData: wins(4), lifeNum: 5 }, 2, 'over'],
  ['of an experienced player goes on after it', { roundData: wins(4), lifeNum: 5 }, 5, 'shop'],
])('a run %s', async (_what, run, runs, next) => {
  const made = await preparation({ row: ['nut'], runs });
  const panel = made.panel as NomalGamePlay;
  gg.gameMgr.roundData = run.roundData;
  gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - run.lifeNum);
  expect(panel).toBeInstanceOf(NomalGamePlay);
  const went: string[] = [];
  panel._backToShopView = () => void went.push('shop');
  gg.gameMgr.nomalGameShowOver = async () => void went.push('over');
  panel.showReusltPanel({ type: won, failLose: 0 });
  expect(went).toEqual([next]);
});

test.each([
  [1, 'begins', { gameData: undefined }],
  [0, 'goes on with', {}],
])('the airship sounds %i times when a player %s a run', async (times, _way, save) => {
  const heard = vi.spyOn(NomalGamePlay.prototype, 'soundAirship');
  await preparation({ row: ['nut'], save });
  expect(heard).toHaveBeenCalledTimes(times);
});

test('no fight begins while lives or wins are explained, but half a second after the player has asked for it', async () => {
  const { panel, run, toasts } = await preparation({ row: ['nut'], run: { jbNum: 0 } });
  (panel as NomalGamePlay).onTopAXClick();
  panel.onBtStart();
  const begun = [panel._isClickStart];
  await run(0.6);
  panel.onBtStart();
  expect([...begun, panel._isClickStart, toasts]).toEqual([false, true, ['请稍后...']]);
});

test('the report of a round counts each time that its shop was filled, also for the round itself', async () => {
  const { node, panel, tap } = await preparation({ row: ['nut'] });
  panel.showResult({ type: won });
  tap(node.descendant('refreshBtn')!);
  expect(gg.gameMgr.getTDData('battle_prep_stats_info')).toEqual({ num_refreshes: 2 });
});

test('the player is told how many lives a defeat will cost', async () => {
  const rounds = wins(7);
  const { panel } = await preparation({ row: ['nut'], run: { roundData: rounds, tempRoundData: rounds } });
  const told = () => {
    panel.showCurrentOpenAni(7);
    const labels = [panel.mainNode.need('leftBtn/failNum/label'), panel.mainNode.need('jdtc/hpLabel/num')];
    return labels.map((label) => label.needComponent(Label).text);
  };
  expect(told()).toEqual(['失败-3', '3点']);
  gg.gameMgr.battle.buffCards.addBuff(BuffCardType.LvYeHujia);
  expect(told()).toEqual(['失败-2', '2点']);
  gg.gameMgr.settRoundType(lost);
  expect(gg.gameMgr.takeRoundLives(lost)).toBe(2);
});

test('operators hear how much sunshine a round has begun with, also if the player leaves and comes back', async () => {
  const rounds = wins(2);
  await preparation({ row: ['nut'], run: { roundData: rounds, tempRoundData: rounds, jbNum: 3 } });
  expect(gg.gameMgr.getTDData('initial_sunshines')).toBe(10);
});

test('a player who gives up is warned of losing trophies only if it costs some', async () => {
  const { panel } = await preparation({ row: ['nut'] });
  const asked = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => {});
  for (const [count, trophies] of trophiesByWins.entries()) {
    gg.gameMgr.roundData = wins(count);
    panel.onBtnBack();
    const { text } = asked.mock.lastCall![2] as TipData;
    expect([count, text!.content!.includes('扣分')]).toEqual([count, trophies < 0]);
  }
});

test.each([
  ['fourth', 3, false],
  ['fifth', 4, true],
])(
  'in the %s run, the preview promises crystals of the pass only if the result shows them',
  async (_, runs, isPaid) => {
    const { panel } = await preparation({ runs });
    const shown = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => {});
    (panel as NomalGamePlay).showRewardView();
    const steps = shown.mock.lastCall![2] as PanelData['rewardShow'];
    expect(steps.map(({ rewards }) => rewards.some(isPassExperience))).toEqual(steps.map(() => isPaid));
    const result = gg.gameMgr.allConfigData.pveRewardNew2Config[0]!.rewardInfoBeans;
    gg.userMgr.addAllRoundNum(1);
    expect((await withoutPassExperience(result)).some(isPassExperience)).toBe(isPaid);
  },
);

test('the preview marks exactly the reward that the server gives for so many victories', async () => {
  const { panel } = await preparation({ runs: 9 });
  const shown = vi.spyOn(ViewMgr.Inst, 'showResViewWindow').mockImplementation(() => {});
  gg.gameMgr.roundData = wins(7);
  (panel as NomalGamePlay).showRewardView();
  const steps = shown.mock.lastCall![2] as PanelData['rewardShow'];
  const results = Array<BattleResult>(7).fill(BattleResult.win);
  const { rewardInfoBeans } = rewardOf({ ...newRun(), results }, {} as Account);
  expect(steps.flatMap(({ isReached, rewards }) => (isReached ? rewards : []))).toEqual(rewardInfoBeans);
});

test('after a round the player is back in the shop, with nothing over it', async () => {
  const made = await preparation({ row: ['nut', 'hg'], run: { roundData: [won], tempRoundData: [won] } });
  made.panel.mainNode.active = false;
  (made.panel as NomalGamePlay)._backToShopView();
  await made.run(8);
  expect([made.panel.mainNode.active, made.battle.getIsOnBeiZhan()]).toEqual([true, true]);
  made.panel.onStartClick(false);
  await made.run(2);
  expect(made.panel.isOnFight()).toBe(true);
});

test('a blessing is chosen before the next fight, however soon the player wants that, and though the scout fails', async () => {
  const rounds = wins(4);
  const { isOpen, panel, panelOf, run, tap } = await preparation({
    row: ['nut'],
    run: { roundData: rounds, tempRoundData: rounds },
  });
  const { buffView, enoughView, lookAtRight } = PanelConfigs;
  gg.gameMgr.endRound(lost);
  (panel as NomalGamePlay)._backToShopView();
  await run(0.5);
  panel.onBtStart();
  await run(1);
  await vi.dynamicImportSettled();
  await run(1);
  expect([isOpen(enoughView), isOpen(lookAtRight)]).toEqual([false, true]);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('offline'));
  tap(panelOf(lookAtRight).descendant('_btVideo')!);
  await run(1);
  await vi.dynamicImportSettled();
  expect(isOpen(buffView)).toBe(true);
});

test('a scout that fails after the player has left brings no second blessing to the run that they enter again', async () => {
  const rounds = wins(4);
  const { isOpen, open, panel, panelOf, run, tap } = await preparation({
    row: ['nut'],
    run: { roundData: rounds, tempRoundData: rounds },
  });
  const { buffView, GameView, lookAtRight, rightPreview } = PanelConfigs;
  gg.gameMgr.endRound(lost);
  (panel as NomalGamePlay)._backToShopView();
  await run(2);
  await vi.dynamicImportSettled();
  await run(1);
  const load = gg.panelRouter.loadAsync.bind(gg.panelRouter);
  let fail = (_error: Error): void => {};
  const late = new Promise<void>((_, reject) => (fail = reject));
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementation((one) => (one === rightPreview ? late : load(one)));
  tap(panelOf(lookAtRight).descendant('_btVideo')!);
  await run(1);
  gg.panelRouter.hide({ panel: GameView });
  gg.userMgr.isSelectBuffCard = true;
  await open(GameView);
  fail(new Error('offline'));
  await run(0.5);
  await vi.dynamicImportSettled();
  await run(0.5);
  expect(isOpen(buffView)).toBe(false);
});

test('the next preparation shows how many uses of a blessing are left after a fight', async () => {
  const { battle, node, panel, run } = await preparation({ row: ['nut'], run: { roundData: wins(4) } });
  battle.buffCards.addBuff(BuffCardType.LvYeHujia);
  panel.onStartClick(false);
  await run(2);
  gg.gameMgr.endRound(lost);
  (panel as NomalGamePlay)._backToShopView();
  await run(8);
  expect(node.descendant('_btBuffCard#0')!.need('biffCard_count').needComponent(Label).text).toBe('2/3');
});

const entry = { error: 0, pveEndLessRoundNum: 0, pveEndlessRobotList: [], multipleRewardTimes: 1 };

/** The player has won ten rounds and may go on to the endless runs. */
async function tenWins() {
  const made = await preparation({ row: ['nut'], server: { diamonds: 500, userExpInfo: { userRating: 50 } } });
  const { gameMgr, panelRouter } = gg;
  gameMgr.roundData = wins(10);
  gameMgr.setPveHomeData({ ...entry, pveEndlessState: 0, pveRewardState: 1, challengeNum: 3, pveEndlessDailyNum: 0 });
  const went: string[] = [];
  gameMgr.toForeverFight = () => void went.push('endless');
  gameMgr.nomalGameShowOver = async () => void went.push('over');
  await panelRouter.loadAsync(PanelConfigs.enterForever);
  const choose = async (button: string): Promise<void> => {
    await made.run(1);
    made.tap(made.panelOf(PanelConfigs.enterForever).descendant(button)!);
    await made.run(8);
  };
  return { ...made, went, choose };
}

test.each([
  ['lets the player in', entry, '_btOK', ['endless'], 1],
  ['has no run left', { error: 11 }, '_btOK', ['over'], 0],
  ['is not asked', entry, '_btNo', ['over'], 0],
])('after ten wins the server %s', async (_what, reply, button, expected, used) => {
  const { choose, panel, server, went } = await tenWins();
  server.answer('pve/entryEndlessV1', reply);
  panel.showReusltPanel({ type: won });
  await choose(button);
  expect([went, gg.gameMgr.getPveHomeData()?.pveEndlessDailyNum]).toEqual([expected, used]);
});

test('the player is asked once more whether to go on if the server’s answer was lost', async () => {
  const { choose, panel, run, server, went } = await tenWins();
  server.answer('pve/entryEndlessV1', entry);
  server.spoil('pve/entryEndlessV1', 'lose', 'lose');
  panel.showReusltPanel({ type: won });
  await choose('_btOK');
  await run(8);
  expect(went).toEqual([]);
  await choose('_btOK');
  expect(went).toEqual(['endless']);
});

test('a player who has lost the connection is still asked after the tenth victory whether to go on', async () => {
  const { isOpen, panel, run } = await preparation({ row: ['nut'] });
  services.whenQuiet = (bring) => bring();
  panel.onFristEnterShow();
  await vi.dynamicImportSettled();
  await run(1);
  const bundle = await assets.loadBundle('bundle4');
  vi.spyOn(bundle, 'load').mockImplementation(async (path, kind) => {
    const loaded = bundle.get(path, kind);
    if (!loaded) throw new Error('offline');
    return loaded;
  });
  (panel as NomalGamePlay).gameOver(true);
  await run(1);
  expect(isOpen(PanelConfigs.enterForever)).toBe(true);
});

test('a player who wants to go on while the server is away may choose again instead of waiting', async () => {
  const { choose, isOpen, panel, went } = await tenWins();
  vi.spyOn(gg.gameMgr, 'checkIsLoginOut').mockImplementation((_proceed, later) => later?.());
  panel.showReusltPanel({ type: won });
  await choose('_btOK');
  expect([isOpen(PanelConfigs.enterForever), went]).toEqual([true, []]);
});

test('a player who pays to go on gets to, even if answers are lost and the server is away for a while', async () => {
  const { choose, panel, run, server, went } = await tenWins();
  const path = 'pve/entryEndlessV1';
  server.answer(path, { ...entry, multipleRewardTimes: 3 });
  server.spoil(path, 'lose', 'lose', 'lose');
  let failures = 0;
  vi.spyOn(gg.gameMgr, 'checkIsLoginOut').mockImplementation((proceed, later) =>
    server.to(path).length === 1 && failures++ < 4 ? later?.() : proceed?.(),
  );
  panel.showReusltPanel({ type: won });
  await choose('_btOK2');
  await run(30);
  expect([went, gg.userMgr.getServerData().diamonds]).toEqual([['endless'], 450]);
});

const peach = { timePlantCards: { [ActionPlant.taozi]: { getRound: 0, offRound: 99 } } };
test.each([
  ['takes the first free place', ['nut', null, 'hg', null, null], ['nut', 'taozi', 'hg', undefined, undefined]],
  ['stays away from a full row', ['nut', 'hg', 'nut', 'hg', 'nut'], ['nut', 'hg', 'nut', 'hg', 'nut']],
] as const)('the peach of a new player %s', async (_what, row, expected) => {
  const made = await preparation({ row, save: peach });
  expect(made.battle.getAllPlants().map((unit) => unit?.name)).toEqual(expected);
});

test('in the lesson about super units the unit can be touched, but not dragged to the shop', async () => {
  const { battle, drag, panel } = await preparation({ row: [{ nut: { eatNum: 3 } }] });
  const next = vi.spyOn(ViewMgr.Inst, 'showNextGUide').mockReturnValue();
  Object.assign(gg.gameMgr, { getGuideType: () => GUIDETYPE.SUPERPLANT, getGuideStep: () => 0 });
  drag(panel.buyedNode.need('cell0'), panel.shopNode.need('cell1'));
  expect([battle.getAllPlants()[0]?.name, next.mock.calls.length]).toEqual(['nut', 1]);
});

test('whatever has made the first unit super, a lesson tells the player what that means', async () => {
  const { battle, run } = await preparation({ row: ['nut', 'hg'] });
  vi.spyOn(gg.userMgr, 'hasGuide').mockImplementation((type) => type !== GUIDETYPE.SUPERPLANT);
  const taught = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  battle.getAllPlants()[1]!.levelUpToTop();
  await run(3);
  expect(taught.mock.calls.map(([type, , , parameter]) => [type, parameter])).toEqual([
    [GUIDETYPE.SUPERPLANT, { levelIndex: 1 }],
  ]);
});

test('in their second run the player learns to sell as soon as the row is full', async () => {
  const { battle, drag, panel, run } = await preparation({ row: ['nut', 'lotus', 'pear', 'baihe'], runs: 1 });
  vi.spyOn(gg.userMgr, 'hasGuide').mockImplementation((type) => type !== GUIDETYPE.SELL);
  const taught = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  battle.left._putOffer(0, ActionPlant.apple);
  drag(panel.shopNode.need('cell0'), panel.buyedNode.need('cell4'));
  await run(2);
  expect(taught.mock.calls.map(([type]) => type)).toEqual([GUIDETYPE.SELL]);
});

test('a lesson that is due waits until the player has put down the unit in their hand and answered a question', async () => {
  const { battle, open, panel, run } = await preparation({ row: ['nut', 'hg'], runs: 0 });
  vi.spyOn(gg.userMgr, 'hasGuide').mockReturnValue(false);
  vi.spyOn(gg.userMgr, 'getGuideStepNew').mockReturnValue(17);
  const taught = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  (panel as NomalGamePlay)._backToShopView();
  panel.onSelfItemTouchStart(0);
  await run(8);
  expect([panel._held?.unit?.name, taught.mock.calls.length]).toEqual(['nut', 0]);
  await open(PanelConfigs.nomalTipWIndow, { text: { content: '？' } });
  panel.changePlantPos(0, 2);
  panel._letGo();
  await run(8);
  expect(taught).not.toHaveBeenCalled();
  gg.panelRouter.hide({ panel: PanelConfigs.nomalTipWIndow });
  await run(8);
  expect(battle.getAllPlants().map((unit) => unit?.name)).toEqual([undefined, 'hg', 'nut', undefined, undefined]);
  expect(taught.mock.calls.map(([type]) => type)).toEqual([GUIDETYPE.NEWUSER]);
});

test('the guide can be read in the first run, too, and no lesson begins behind it', async () => {
  const { open, panel, run } = await preparation({ runs: 0 });
  expect(panel.mainNode.need('gbaBtn').active).toBe(true);
  await open(PanelConfigs.gba);
  const lesson = vi.fn();
  panel._withFreeHand(lesson);
  await run(1);
  expect(lesson).not.toHaveBeenCalled();
  gg.panelRouter.hide({ panel: PanelConfigs.gba });
  await run(1);
  expect(lesson).toHaveBeenCalledOnce();
});

test('a lesson isn’t interrupted by the next one, and what waits for its end follows', async () => {
  const { panel, run } = await preparation({ runs: 0 });
  plug({ guide: new Tutorial() });
  await gg.panelRouter.loadAsync(PanelConfigs.GuideNew);
  const over = vi.fn();
  (panel as NomalGamePlay)._teach(GUIDETYPE.NEWUSER, over, { step: 11 });
  await run(1);
  gg.gameMgr.battle.left.givePlant(ActionPlant.nut, 1)!.levelUpToTop();
  await run(3);
  expect([gg.gameMgr.getGuideType(), over.mock.calls.length]).toEqual([GUIDETYPE.NEWUSER, 0]);
  ViewMgr.Inst.hideGuidPanel();
  await run(1);
  expect([gg.gameMgr.getGuideType(), over.mock.calls.length]).toEqual([GUIDETYPE.SUPERPLANT, 1]);
});

test('a plant on trial introduces itself once, whatever window closes later', async () => {
  const trial = { timePlantCards: { [ActionPlant.bale]: { getRound: 0, offRound: 99 } } };
  const run = { roundData: wins(3), tempRoundData: wins(3) };
  const { panel, run: wait } = await preparation({ row: ['nut'], run, save: trial });
  const taught = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  panel.popLookAt = () => false;
  panel.showCurrentOpenAni = () => false;
  panel.playBuyAni();
  await wait(1.5);
  for (const _ of [1, 2]) gg.eventManager.emit('OrderWinHide');
  expect(taught).toHaveBeenCalledOnce();
});

test('a player who knows the peach begins the run at once, without the lesson about ten wins', async () => {
  const save = { timePlantCards: { [ActionPlant.taozi]: { getRound: 0, offRound: 99 } } };
  const { panel } = await preparation({ row: ['nut'], runs: 3, save });
  gg.storage.setItem(`popPlant${ActionPlant.taozi}`, '1');
  const taught = vi.spyOn(ViewMgr.Inst, 'showGudieNew').mockReturnValue(true);
  const next = vi.fn();
  (panel as NomalGamePlay).showFristTalk(next);
  expect([next.mock.calls.length, taught.mock.calls]).toEqual([1, []]);
});

test('the box of a newcomer’s task moves at each step, but with what fights bring only back in the shop', async () => {
  const goal = { taskType: NewPlayerTaskType.refresh, requirement: '3', taskInfo: '刷新n次商店', done: 0, need: 3 };
  const made = await preparation({ row: ['nut'], runs: 1 });
  vi.spyOn(upper.newPlayerTasks, 'goal', 'get').mockImplementation(() => ({ ...goal }));
  const panel = made.panel as NomalGamePlay;
  const box = panel.mainNode.need('newPlayerBox');
  const reads = () => box.need('tips').needComponent(RichText).text;
  const moves = async (): Promise<boolean> => {
    await made.run(0.1);
    const isMoving = box.scale > 1;
    await made.run(0.5);
    return isMoving;
  };
  gg.eventManager.emit('UpdateNewPlayer');
  expect(await moves()).toBe(true);
  Object.assign(goal, { taskType: NewPlayerTaskType.kill, taskInfo: '击败n只' });
  gg.eventManager.emit('UpdateNewPlayer');
  panel.plantToMain();
  expect([await moves(), reads()]).toEqual([false, expect.stringContaining('商店')]);
  // It moves after each fight, but not when the player comes back to a run.
  for (const isAfterFight of [false, true]) {
    gg.gameMgr.settRoundType(won);
    if (isAfterFight) panel.currentRound = gg.gameMgr.getRound();
    panel.onCheckWindowOver();
    expect(await moves()).toBe(isAfterFight);
  }
  expect(reads()).toContain('击败');
});

test('a tap on the next reward for victories opens the page with all of them', async () => {
  const { catchOpenings, panel, run, tap } = await preparation({ row: ['nut'] });
  const reward = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 100 };
  vi.spyOn(upper.welfareCenter, 'raffleGoal', 'get').mockReturnValue({ done: 3, need: 10, reward, isFirstTrack: true });
  vi.spyOn(upper.welfareCenter, 'mainBtnShow').mockReturnValue(true);
  (panel as NomalGamePlay)._showNewPlayerTaskBox();
  await run(0.5);
  const asked = catchOpenings();
  tap(panel.mainNode.need('raffleBox/reward/rewardItemNew'));
  expect(asked.map((request) => request.panel)).toEqual([PanelConfigs.welfareCenter]);
});

test('after a victory the bar of the next reward grows before the player’s eyes, until the last reward', async () => {
  const { panel, run, tap } = await preparation({ row: ['nut'] });
  const reward = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 100 };
  const goal = { done: 99, need: 100, reward, isFirstTrack: true };
  vi.spyOn(upper.welfareCenter, 'raffleGoal', 'get').mockReturnValue(goal);
  const pop = panel.mainNode.need('rafflePop');
  const opens = async (result: RoundResult) => {
    gg.gameMgr.settRoundType(result);
    panel.currentRound = gg.gameMgr.getRound();
    panel.onCheckWindowOver();
    const isShown = pop.active;
    await run(0.6);
    tap(panel.mainNode.need('top'));
    await run(0.1);
    expect(pop.active).toBe(false);
    return isShown;
  };
  const shown = [await opens(won), await opens(lost)];
  goal.done = 100;
  expect([...shown, await opens(won), await opens(won)]).toEqual([true, false, true, false]);
});

test('without an answer from the server, a victory moves no bar, since it doesn’t count yet', async () => {
  const { panel } = await preparation({ row: ['nut'] });
  const reward = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 100 };
  vi.spyOn(upper.welfareCenter, 'raffleGoal', 'get').mockReturnValue({ done: 0, need: 10, reward, isFirstTrack: true });
  gg.gameMgr.settRoundType(won);
  gg.gameMgr.reportRound(won);
  panel.currentRound = gg.gameMgr.getRound();
  panel.onCheckWindowOver();
  expect(panel.mainNode.need('rafflePop').active).toBe(false);
});

test('a touch on the grown bar only closes it, and so does a fight that begins meanwhile', async () => {
  const { panel, run, tap } = await preparation({ row: ['nut', 'apple', 'hg', 'blueberry', 'rsg'] });
  const reward = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 100 };
  const pop = panel.mainNode.need('rafflePop');
  const tell = () => pop.needComponent(RafflePop).tell({ done: 3, need: 10, reward, isFirstTrack: true });
  tell();
  await run(0.6);
  tap(pop);
  await run(0.1);
  expect([pop.active, panel._chosen?.kind]).toEqual([false, undefined]);
  tell();
  panel.mainNode.active = false;
  panel.mainNode.active = true;
  expect(pop.active).toBe(false);
});

test('a player can’t sell a unit that their next lesson needs', async () => {
  const { battle, drag, panel } = await preparation({ row: ['nut'], runs: 0 });
  panel._btnMuteClick = true;
  drag(panel.buyedNode.need('cell0'), panel.shopNode.need('cell1'));
  expect(battle.getAllPlants()[0]?.name).toBe('nut');
});

test('a new player is shown which units can be merged, wherever they stand', async () => {
  const { panel } = await preparation({ row: ['apple', 'apple', 'nut', 'hg', 'juzi'], runs: 2 });
  const { children } = panel.buyedNode;
  const shown = () => [...children.keys()].filter((place) => children[place]!.child('lvupTipTxts'));
  (panel as NomalGamePlay).checkNewPlantTipState();
  const places = [shown()];
  for (const [from, to] of [
    [0, 4],
    [4, 1],
  ] as const) {
    panel.changePlantPos(from, to);
    places.push(shown());
  }
  expect(places).toEqual([[0, 1], [1, 4], []]);
});

test.each<[string, (panel: GamePlay) => unknown]>([
  ['help has paid for a new shop', (panel) => panel._help(EnoughType.ToRefresh, -1, -1)],
  ['a can has made the unit super', (panel) => panel.plantEatGT(0, 0)],
])('a card that would make a unit super glows until %s', async (_what, act) => {
  const { battle, panel, run } = await preparation({
    row: [{ nut: { eatNum: 2 } }],
    run: { guanTouData: [{ name: 'guantou_shengxing' }] },
    server: owned({ [ActionPlant.apple]: 1 }),
  });
  battle.left._putOffer(0, ActionPlant.nut);
  (panel as NomalGamePlay).checkNewPlantTipState();
  const glows = () => panel.shopNode.need('cell0/guang').active;
  expect(glows()).toBe(true);
  act(panel);
  await run(3);
  expect(glows()).toBe(false);
});

test('the hints go as soon as the fight is started', async () => {
  const { panel } = await preparation({ row: ['apple', 'apple', 'nut', 'hg', 'juzi'], runs: 2 });
  (panel as NomalGamePlay).checkNewPlantTipState();
  const hinted = () => panel.buyedNode.children.filter((cell) => cell.child('lvupTipTxts')).length;
  const before = hinted();
  panel.onStartClick(false);
  expect([before, hinted()]).toEqual([2, 0]);
});

test('the start button keeps its place when a fight begins while it pulses', async () => {
  const { panel, run } = await preparation({ row: ['apple'], run: { jbNum: 0 }, runs: 2 });
  const button = panel.getStartBtn();
  const { x, y } = button;
  (panel as NomalGamePlay).endBeiZhanScale();
  await run(0.1);
  expect(button.scale).toBeGreaterThan(1);
  panel.mainNode.active = false;
  panel.plantToMain();
  await run(1);
  expect([button.x, button.y, button.scale]).toEqual([x, y, 1]);
});

const { apple, blueberry, ganzhe, rsg, taozi } = ActionPlant;
test.each([
  ['the better of two fruits', [blueberry, ganzhe, apple], 2, [1]],
  ['no blueberry beside a high fruit', [blueberry, rsg], 2, [1]],
  ['one of each kind of help', [ganzhe, taozi], 2, [0, 1]],
  ['nothing to a player who has learnt it', [ganzhe, taozi], 5, []],
])('the shop recommends %s', async (_what, offers, runs, expected) => {
  const made = await preparation({ runs });
  const { left } = made.battle;
  left.shopPlants = offers.map((action) => emptySlot({ action, cultivateLV: 1, hp: 0, att: 0 }));
  (made.panel as NomalGamePlay).checkNewPlantTipState();
  const cells = made.panel.shopNode.children;
  const recommended = () => [...cells.keys()].filter((place) => cells[place]!.child('lvupTipTxts'));
  expect(recommended()).toEqual(expected);
  left.shopPlants = [];
  made.panel.plantToMain();
  expect(recommended()).toEqual([]);
});

import { expect, test, vi } from 'vitest';
import { assets, setErrorHandler } from '#engine';
import type { KeptRun } from '#src/battle/run/keeping';
import { ActionPlant } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { panelWorld } from '#tests/kit/panelWorld';
import { owned } from '#tests/player/fixture';
import { preparation } from './fixture';

const server = owned({ [ActionPlant.apple]: 1, [ActionPlant.hg]: 1, [ActionPlant.nut]: 1 });
const { lost, drawn, won } = RoundResult;

/** Presses the start button, and answers the question whether to keep the sunshine that is left. */
async function start({ node, panelOf, run, tap }: Awaited<ReturnType<typeof preparation>>, answer = '_btNo') {
  // Modules take real time to load.
  await gg.panelRouter.loadAsync(PanelConfigs.enoughView);
  tap(node.descendant('startBtn')!);
  await vi.dynamicImportSettled();
  await run(0.6);
  tap(panelOf(PanelConfigs.enoughView).descendant(answer)!);
}

/** Opens a preparation, and goes from its start button into the fight. */
async function started(run: Record<string, unknown> = {}) {
  const made = await preparation({ row: ['nut', 'hg'], run: { jbNum: 2, ...run }, server });
  let begun = 0;
  gg.gameMgr.getGameFightCom()!.fightingStart = () => void begun++;
  await start(made);
  await made.run(2);
  return { ...made, begun: () => begun };
}

/** Ends the fight with this result, and goes on to the shop. */
async function back(made: Awaited<ReturnType<typeof preparation>>, type: RoundResult) {
  const { panel, run } = made;
  const results: unknown[] = [];
  panel.showReusltPanel = (result) => void results.push(result);
  // After a loss the scout's window comes, as a module, and would catch what is tapped here.
  panel.popLookAt = () => false;
  const failLose = gg.gameMgr.endRound(type);
  gg.eventManager.emit('FightOver', { type, failLose });
  await run(2.2);
  expect(results).toEqual([{ type, failLose }]);
  panel.plantToMain();
  panel.playBuyAni();
  await run(1.5);
}

test('the fight begins once, with the row as it stands; what is left of the sunshine is gone', async () => {
  const { battle, begun, node, panel, run } = await started();
  expect([panel.isOnFight(), panel.mainNode.active, gg.gameMgr.getJBNum()]).toEqual([true, false, 0]);
  // The label of spent sunshine is hidden, or the next round would begin with it.
  expect(node.descendant('ygSubLabel')!.active).toBe(false);
  panel.onBtStart();
  await run(2);
  expect([begun(), battle.getIsOnBeiZhan()]).toEqual([1, false]);
});

test('the fight also begins when the offer to keep the sunshine can’t be loaded', async () => {
  const { node, panel, run, tap } = await preparation({ row: ['nut', 'hg'], run: { jbNum: 2 }, server });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(assets, 'loadBundle').mockRejectedValue(new Error('offline'));
  tap(node.descendant('startBtn')!);
  await run(1);
  expect(panel._isClickStart).toBe(true);
});

test('a scout that comes back during the fight opens no window over it', async () => {
  const made = await preparation({ row: ['nut'], run: { jbNum: 0 }, server });
  made.server.spoil('match/getMatchingUserV2', 'delay');
  gg.gameMgr.getGameFightCom()!.fightingStart = () => {};
  await gg.panelRouter.loadAsync(PanelConfigs.rightPreview);
  made.panel.watchRightBtn();
  made.tap(made.node.descendant('startBtn')!);
  await made.run(8);
  const isKnown = gg.gameMgr.getRightPreGetInfo() !== null;
  expect([made.panel.isOnFight(), isKnown, made.isOpen(PanelConfigs.rightPreview)]).toEqual([true, true, false]);
});

test('a player who asks again for the opponent while the scout is on the way isn’t asked to pay for it', async () => {
  const { isOpen, panel, run, server: link, toasts } = await preparation({ row: ['nut'], server });
  const { lookAtRight, rightPreview } = PanelConfigs;
  link.spoil('match/getMatchingUserV2', 'delay');
  for (const window of [lookAtRight, rightPreview]) await gg.panelRouter.loadAsync(window);
  panel.watchRightBtn();
  panel.watchRightBtn();
  await run(0.5);
  expect([isOpen(lookAtRight), toasts]).toEqual([false, ['请稍后...']]);
  await run(8);
  expect(isOpen(rightPreview)).toBe(true);
});

test('a player who has paid for the scout and comes back to the run pays again only for the next opponent', async () => {
  const { lookAtRight, rightPreview } = PanelConfigs;
  const scout = async (run: unknown) => {
    const made = await preparation({ row: ['nut'], run: JSON.parse(JSON.stringify(run)), server });
    vq_common.platform._init();
    for (const window of [lookAtRight, rightPreview]) await gg.panelRouter.loadAsync(window);
    const button = made.node.descendant('watchPreNode')!;
    const marks = ['mfk', 'kgg'].filter((name) => button.need(name).active);
    made.tap(button);
    await made.run(0.6);
    return { ...made, marks };
  };
  const first = await scout({ isFreeWatchRight: true });
  first.tap(first.panelOf(lookAtRight).descendant('_btVideo')!);
  await first.run(1);
  const { dataPlant } = gg.gameMgr.getRightPreGetInfo()!;
  const again = await scout(first.user.getGameData());
  expect([again.marks, again.isOpen(lookAtRight), again.isOpen(rightPreview)]).toEqual([[], false, true]);
  expect(gg.gameMgr.getRightPreGetInfo()!.dataPlant).toEqual(dataPlant);
  gg.gameMgr.endRound(won);
  const next = await scout(again.user.getGameData());
  expect([next.marks, next.isOpen(lookAtRight), next.isOpen(rightPreview)]).toEqual([['kgg'], true, false]);
});

test('a player who looks at the next opponent right after a loss isn’t asked to pay for that look', async () => {
  const { lookAtRight, rightPreview } = PanelConfigs;
  const { isOpen, node, panel, run, tap } = await preparation({ row: ['nut'], server });
  for (const window of [lookAtRight, rightPreview]) await gg.panelRouter.loadAsync(window);
  for (let round = 0; round < 2; round++) gg.gameMgr.endRound(lost);
  panel.returnToShop(() => panel.playBuyAni());
  await run(0.1);
  tap(node.descendant('watchPreNode')!);
  await run(3);
  expect([isOpen(rightPreview), isOpen(lookAtRight)]).toEqual([true, false]);
});

test('sunshine that the player keeps by watching a video is still there in the fight', async () => {
  const made = await preparation({ row: ['nut'], run: { jbNum: 4 }, server });
  vq_common.platform._init();
  gg.gameMgr.getGameFightCom()!.fightingStart = () => {};
  await start(made, '_btVideo');
  await made.run(2);
  expect([made.panel.isOnFight(), gg.gameMgr.getJBNum(), gg.gameMgr.saveYgNum]).toEqual([true, 4, 1]);
});

test('a share that counts after the player has fought without the sunshine uses nothing up and begins no fight', async () => {
  const made = await preparation({ row: ['nut'], run: { jbNum: 4 }, server });
  const play = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockReturnValue();
  gg.gameMgr.getGameFightCom()!.fightingStart = () => {};
  await start(made, '_btVideo');
  const { error, reward } = play.mock.lastCall![0];
  error?.();
  await made.run(1);
  await start(made, '_btNo');
  await made.run(2);
  await back(made, RoundResult.won);
  reward?.();
  await made.run(2);
  expect([made.panel._isClickStart, gg.gameMgr.saveYgNum]).toEqual([false, 0]);
});

test('a player who leaves in the middle of a fight pays only once to keep their sunshine', async () => {
  const first = await preparation({ row: ['nut'], run: { jbNum: 4 }, server });
  vq_common.platform._init();
  gg.gameMgr.getGameFightCom()!.fightingStart = () => {};
  await start(first, '_btVideo');
  await first.run(2);
  const run = JSON.parse(JSON.stringify(gg.userMgr.getGameData()));
  const made = await preparation({ row: ['nut'], run, server });
  gg.gameMgr.getGameFightCom()!.fightingStart = () => {};
  made.tap(made.node.descendant('startBtn')!);
  await made.run(3);
  expect([made.panel.isOnFight(), gg.gameMgr.getJBNum(), gg.gameMgr.saveYgNum]).toEqual([true, 4, 1]);
});

test('the player pays for kept sunshine in each round, also if bought lives repeat a round’s number', async () => {
  const made = await preparation({ row: ['nut'], run: { jbNum: 4 }, server });
  const { gameMgr } = gg;
  vq_common.platform._init();
  gameMgr.setGameMode(GAMEMODE.worldBoss);
  gameMgr.getGameFightCom()!.fightingStart = () => {};
  await start(made, '_btVideo');
  await made.run(2);
  gameMgr.endRound(lost);
  gameMgr.subLifeNum(-1);
  made.panel.plantToMain();
  await made.run(1);
  await start(made, '_btVideo');
  await made.run(2);
  expect([made.panel.isOnFight(), gameMgr.saveYgNum]).toEqual([true, 2]);
});

test.each([
  ['a lost round costs lives once', lost, 8],
  ['a drawn one nothing', drawn, 9],
  ['a won one nothing', won, 9],
])('%s, and brings sunshine, a new shop and the whole row back', async (_what, type, lives) => {
  const made = await started();
  const { battle, panel, node } = made;
  battle.getAllPlants()[0]!.gain(-50, 0);
  await back(made, type);
  const { gameMgr } = gg;
  expect([gameMgr.getLifeNum(), gameMgr.getJBNum(), gameMgr.getRound()]).toEqual([lives, 10, 1]);
  expect([panel.mainNode.active, panel.isOnFight(), battle.getIsOnBeiZhan()]).toEqual([true, false, true]);
  expect(battle.getAlivePlants().map((unit) => unit.node.parent?.parent?.name)).toEqual(['cell0', 'cell1']);
  expect(battle.left.shopPlants.every(({ plantData }) => plantData)).toBe(true);
  made.drag(panel.shopNode.need('cell0'), panel.buyedNode.need('cell4'));
  expect(gameMgr.getJBNum()).toBe(7);
  expect(node.descendant('banner')!.active).toBe(false);
});

test('the run waits until the player has shared the recording of the fight or declined, and then goes on', async () => {
  const { panel, run } = await started();
  vi.spyOn(vq_common.platform, 'recordVideoDuration', 'get').mockReturnValue(9000);
  let answer = (_length: number): void => {};
  vi.spyOn(ViewMgr.Inst, 'showShareRecord').mockReturnValue(new Promise((resolve) => void (answer = resolve)));
  const results = vi.spyOn(panel, 'showReusltPanel').mockReturnValue();
  gg.gameMgr.settRoundType(won);
  gg.eventManager.emit('FightOver', { type: won });
  await run(3);
  expect(results).not.toHaveBeenCalled();
  answer(9000);
  await run(0.1);
  expect(results).toHaveBeenCalledOnce();
});

test('a round that brings something new says so, until the player goes on', async () => {
  const made = await started({ roundData: [won], tempRoundData: [won] });
  await back(made, won);
  const news = made.node.descendant('jdtc')!;
  const told = news.children.filter(({ active }) => active).map(({ name }) => name);
  expect([news.active, told]).toEqual([true, ['round', 'zwLabel', 'shopLabel']]);
  const heard: string[] = [];
  gg.eventManager.on('OrderWinHide', () => heard.push('next'));
  await start(made);
  await made.run(7);
  expect([news.active, heard]).toEqual([false, []]);
});

test.each([
  [0, false],
  [9, true],
])(
  'after %i runs it is %s that the player is told of the higher cost of defeats from the fourth round on',
  async (runs, isTold) => {
    const rounds = { roundData: [won, lost, won], tempRoundData: [won, lost, won] };
    const { node, panel } = await preparation({ runs, row: ['nut'], run: rounds });
    panel.showCurrentOpenAni(3);
    expect(node.descendant('hpLabel')!.active).toBe(isTold);
  },
);

test('a player who leaves finds the run again as they left it', async () => {
  const made = await preparation({ row: ['nut', 'hg'], server });
  made.drag(made.panel.buyedNode.need('cell1'), made.panel.buyedNode.need('cell4'));
  await made.run(0.5);
  made.tap(made.node.descendant('backBtn')!);
  await made.run(2);
  expect(made.user.getGameData()?.plantLeftData.map((unit) => unit?.name)).toEqual([
    'nut',
    undefined,
    undefined,
    undefined,
    'hg',
  ]);
});

test('a player who leaves while a plant just bought still acts keeps the plant and what it gives', async () => {
  const { drag, isOpen, panel, run, user } = await preparation({ row: ['nut'], run: { jbNum: 9 }, server });
  gg.gameMgr.battle.left._putOffer(0, ActionPlant.apple);
  drag(panel.shopNode.need('cell0'), panel.buyedNode.need('cell1'));
  panel.aniOverBackMain();
  // The lobby's code comes in its own time.
  for (let i = 0; i < 20 && !isOpen(PanelConfigs.mainUiPanel); i++) {
    await vi.dynamicImportSettled();
    await run(1);
  }
  const { jbNum, plantLeftData } = user.getGameData(GAMEMODE.nomal) as KeptRun;
  expect([jbNum, plantLeftData[1]?.name]).toEqual([6, 'apple']);
});

test('a preparation that can not begin leads back to the lobby, and keeps nobody waiting', async () => {
  const world = await panelWorld({ mode: GAMEMODE.nomal });
  gg.gameMgr.resetGameData = () => {
    throw new Error('no battle');
  };
  const faults: unknown[] = [];
  setErrorHandler((error) => faults.push(error));
  await gg.panelRouter.loadAsync(PanelConfigs.GameView);
  let isShown = false;
  gg.panelRouter.show({ panel: PanelConfigs.GameView, onShowed: () => void (isShown = true) });
  for (let i = 0; i < 20 && !world.isOpen(PanelConfigs.mainUiPanel); i++) {
    await vi.dynamicImportSettled();
    await world.run(1);
  }
  expect([isShown, world.isOpen(PanelConfigs.GameView), world.isOpen(PanelConfigs.mainUiPanel)]).toEqual([
    true,
    false,
    true,
  ]);
  expect([world.toasts, faults]).toEqual([['加载失败，请重试'], [new Error('no battle')]]);
});

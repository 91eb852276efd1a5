import { expect, test, vi } from 'vitest';
import { ClipPlayer, type Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { NewPlayerTaskType as Task } from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { NewPlayerTaskNewMgr } from '#src/features/rewards/newcomers/NewPlayerTaskNewMgr';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { forgetSingles } from '#src/framework/single';
import { vq_common } from '#src/platform/vq_common';
import { lastingPlants } from '#src/player/plants/plantRows';
import { newPlant } from '#src/player/record/ServerRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import { BaseClass } from '#src/ui/base/BaseClass';
import { OptionalPlant } from '#src/ui/popups/optionalPlant/OptionalPlant';
import { panelWorld } from '#tests/kit/panelWorld';

const { apple, grape, juzi, taozi, wandou } = ActionPlant;

async function newcomer(taskId = 1, runs = taskId - 1) {
  const world = await panelWorld();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  Object.assign(gg.userMgr.data, { roundAllNum: runs, newPlayerTaskDataNew: { genreId: 0, taskId, completeNum: 0 } });
  const chain = NewPlayerTaskNewMgr.Inst;
  return { ...world, chain };
}

test.each([
  ['a task waits for its run', 2, 0, Task.goBattle, 1, 0],
  ['another kind of deed counts for nothing', 2, 1, Task.refresh, 1, 0],
  ['plants of another school count for nothing', 2, 1, Task.goBattle, 2, 0],
  ['fruits count', 2, 1, Task.goBattle, 1, 1],
])('%s', async (_, taskId, runs, kind, value, done) => {
  const { chain } = await newcomer(taskId, runs);
  const told = vi.fn();
  gg.eventManager.on('UpdateNewPlayer', told);
  chain.completeTask(kind, value);
  expect([chain.getCompleteNum(taskId), told.mock.calls.length]).toEqual([done, done]);
});

test('a task that is done makes room for the next one, and its reward waits', async () => {
  const { chain } = await newcomer(3);
  chain.completeTask(Task.changeSuperPlant);
  expect([chain.data.taskId, chain.isCanReceived(3, 0), chain.isCanReceived(4, 0)]).toEqual([4, true, false]);
  expect(chain.canRedPoint()).toBe(true);
  gg.gameMgr.setGameMode(GAMEMODE.tower);
  chain.completeTask(Task.useProps);
  expect(chain.getCompleteNum(4)).toBe(0);
});

test('the last task stays when it is done, and counts no further', async () => {
  const { chain, run } = await newcomer(6);
  const upload = vi.spyOn(vq_common.serverdata, 'sendDataToServer');
  for (let i = 0; i < 20; i++) chain.completeTask(Task.fruitKill);
  chain.updateShowLevel();
  await run(1);
  expect([chain.isCanReceived(6, 0), chain.getCompleteNum(6), upload.mock.calls.length]).toEqual([true, 15, 1]);
});

test('the first task brings a guest plant, the others bring the rewards that the popup shows', async () => {
  const { isOpen, open, run, server, tap } = await newcomer(3, 2);
  const rows = gg.gameMgr.allConfigData.newPlayerTaskNewConfig;
  const panel = await open(PanelConfigs.newPlayerTaskNew);
  for (const popup of [PanelConfigs.commonGotTips, PanelConfigs.GotPlantNewPlayer])
    await gg.panelRouter.loadAsync(popup);
  const press = async (i: number) => {
    tap(panel.descendant('_tasks')!.descendant('content')!.children[i]!.descendant('_btGet')!);
    await run(1);
  };
  const reply = (i: number, taken: Record<string, number>) =>
    server.answer('task/getNewPlayerTaskRewardV2', {
      rewardInfoBeans: rows[i]!.taskRewardList,
      newPlayerTaskBaseRewardMap: taken,
      newPlayerTaskVideoRewardMap: {},
      newPlayerTaskFinallyRewardMap: {},
    });
  reply(0, { 1: 1 });
  await press(0);
  expect([isOpen(PanelConfigs.GotPlantNewPlayer), isOpen(PanelConfigs.commonGotTips)]).toEqual([true, false]);
  expect(gg.userMgr.isHaveTimeCard(taozi)).toBe(true);
  gg.panelRouter.hide({ panel: PanelConfigs.GotPlantNewPlayer });

  reply(1, { 1: 1, 2: 1 });
  await press(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(true);
  expect(gg.userMgr.getMyPlant(apple)).not.toBeNull();
});

test('a guest plant that was claimed as the game closed arrives at the next visit, once', async () => {
  const { chain, run, server } = await newcomer(2);
  server.answer('task/getNewPlayerTaskRewardV2', { error: 0 });
  server.spoil('task/getNewPlayerTaskRewardV2', 'lose');
  void chain.getTaskReward(1, 0);
  await run(1);
  chain.welcomeGuest();
  expect(gg.userMgr.isHaveTimeCard(taozi)).toBe(false);
  forgetSingles();
  const next = NewPlayerTaskNewMgr.Inst;
  next.updateRewardData({ newPlayerTaskBaseRewardMap: { 1: 1 } });
  next.welcomeGuest();
  next.welcomeGuest();
  expect(gg.userMgr.data.timePlantCards).toEqual({ [taozi]: { getRound: 1, offRound: 2 } });
});

test('a player who owns all plants of a stage gets its reward, and goes on to the next stage', async () => {
  const { chain, server } = await newcomer();
  const { userCardMap } = gg.userMgr.getServerData();
  expect(chain.isReceivedFinallyReward(1)).toBe(0);
  for (const id of chain.stages[0]!.strategy.split('|')) userCardMap[id] = JSON.stringify(newPlant(Number(id)));
  expect(chain.isReceivedFinallyReward(1)).toBe(1);
  server.answer('task/getNewPlayerTaskRewardV2', {
    rewardInfoBeans: [{ rewardType: 2, detailRewardType: grape, rewardNum: 1 }],
    newPlayerTaskBaseRewardMap: {},
    newPlayerTaskVideoRewardMap: {},
    newPlayerTaskFinallyRewardMap: { 1: 1 },
  });
  await chain.getTaskReward(1, 2);
  expect([chain.isReceivedFinallyReward(1), chain.currentStage?.id]).toEqual([2, 2]);
  expect(userCardMap[juzi]).toBeDefined();
});

test('the last stage’s plant is chosen first, and claimed by the next tap', async () => {
  const { chain, open, panelOf, run, server, tap, toasts } = await newcomer();
  const { userCardMap } = gg.userMgr.getServerData();
  const last = chain.stages.at(-1)!;
  for (const id of last.strategy.split('|')) userCardMap[id] = JSON.stringify(newPlant(Number(id)));
  gg.userMgr.data.newPlayerTaskDataNew = { genreId: last.id, taskId: 6, completeNum: 0 };
  const path = 'task/getNewPlayerTaskRewardV2';
  const panel = await open(PanelConfigs.newPlayerTaskNew);
  for (const popup of [PanelConfigs.optionalPlant, PanelConfigs.commonGotTips]) await gg.panelRouter.loadAsync(popup);
  const press = async (node: Node): Promise<void> => {
    tap(node);
    await run(1);
  };
  await press(panel.descendant('_btLast')!);
  expect(toasts.at(-1)).toBe('请选择自选精灵');
  await press(panel.descendant('_btWish')!);
  const chooser = panelOf(PanelConfigs.optionalPlant);
  tap(chooser.needComponent(OptionalPlant).list.node.children[1]!);
  await press(chooser.descendant('_btConfirm')!);
  expect(server.to(path)).toEqual([]);
  server.answer(path, {
    rewardInfoBeans: [],
    newPlayerTaskBaseRewardMap: {},
    newPlayerTaskVideoRewardMap: {},
    newPlayerTaskFinallyRewardMap: { [last.id]: 1 },
  });
  await press(panel.descendant('_btLast')!);
  const { cardId } = server.to(path)[0]!.body as { cardId: number };
  // The plants stand in the table's order, whoever owns them.
  expect([cardId, chain.isReceivedFinallyReward(last.id)]).toEqual([lastingPlants(PlantRareType.superRare)[1], 2]);
});

test('the plant of the first charge leads to its offer, and the one that a video brings has a pulsing button', async () => {
  const { catchOpenings, open, run, tap } = await newcomer();
  gg.userMgr.data.newPlayerTaskDataNew = { genreId: 3, taskId: 6, completeNum: 0 };
  const panel = await open(PanelConfigs.newPlayerTaskNew);
  const rows = panel.descendant('_plants')!.descendant('content')!.children;
  const pulsing = rows.filter((one) => one.descendant('_btPlant')!.needComponent(ClipPlayer).isPlaying);
  expect(pulsing.map((one) => one.needComponent(BaseClass).getData())).toEqual([wandou]);
  const row = rows.find((one) => one.needComponent(BaseClass).getData() === taozi)!;
  const asked = catchOpenings();
  tap(row.descendant('_btPlant')!);
  await run(0.3);
  expect(asked.map(({ data, panel: record }) => [record, data])).toEqual([[PanelConfigs.firstCharge, { id: taozi }]]);
});

test('the screen takes no touches while the window opens, but soon does if the window is taken away', async () => {
  const { run } = await newcomer();
  const panel = PanelConfigs.newPlayerTaskNew;
  await gg.tzUtils.showBlock();
  gg.tzUtils.hideBlock();
  const isBlocked = (): boolean => findCanvas()!.need('_bkNode_block').active;
  const open = async (): Promise<void> => {
    await gg.panelRouter.loadAsync(panel);
    ViewMgr.Inst.showResViewWindow(panel);
    await run(0.2);
  };
  await open();
  const seen = [isBlocked()];
  await run(0.4);
  seen.push(isBlocked());
  gg.panelRouter.hide({ panel });
  await open();
  gg.panelRouter.hide({ panel });
  seen.push(isBlocked());
  await run(1);
  seen.push(isBlocked());
  expect(seen).toEqual([true, false, true, false]);
});

test('a player who closed the game while a stage was being paid goes on to the next one', async () => {
  const { chain } = await newcomer();
  chain.updateRewardData({ newPlayerTaskFinallyRewardMap: { 1: 1 } });
  expect([chain.currentStage?.id, chain.isReceivedFinallyReward(2)]).toEqual([2, 0]);
});

test.each([
  ['a task', 4, 0, 19802],
  ['a plant of the second stage', 2, 1, 19704],
])('the reward of %s is reported', async (_, id, kind, report) => {
  const { chain, server } = await newcomer();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const empty = { newPlayerTaskBaseRewardMap: {}, newPlayerTaskVideoRewardMap: {}, newPlayerTaskFinallyRewardMap: {} };
  server.answer('task/getNewPlayerTaskRewardV2', { rewardInfoBeans: [], ...empty });
  await chain.getTaskReward(id, kind);
  expect(reports.mock.calls.map(([sent]) => sent)).toEqual([report]);
});

test('after the reward for a stage, the window closes for a moment and comes back with the next one', async () => {
  const { chain, open, panelOf, run, server, tap } = await newcomer();
  const { userCardMap } = gg.userMgr.getServerData();
  for (const id of chain.stages[0]!.strategy.split('|')) userCardMap[id] = JSON.stringify(newPlant(Number(id)));
  const panel = await open(PanelConfigs.newPlayerTaskNew);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  await run(1);
  server.answer('task/getNewPlayerTaskRewardV2', {
    rewardInfoBeans: [{ rewardType: 2, detailRewardType: grape, rewardNum: 1 }],
    newPlayerTaskBaseRewardMap: {},
    newPlayerTaskVideoRewardMap: {},
    newPlayerTaskFinallyRewardMap: { 1: 1 },
  });
  const button = panel.descendant('_btLast')!;
  const motion = button.needComponent(ClipPlayer);
  expect(motion.isPlaying).toBe(true);
  tap(button);
  await run(1);
  tap(panelOf(PanelConfigs.commonGotTips).descendant('confirm')!);
  const content = panel.need('content');
  await run(0.45);
  expect(content.scale).toBe(0);
  await run(1);
  expect([content.scale, chain.currentStage?.id, motion.isPlaying]).toEqual([1, 2, false]);
});

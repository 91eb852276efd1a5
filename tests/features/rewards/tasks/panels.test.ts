import { expect, test, vi } from 'vitest';
import { Label, VirtualList } from '#engine';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';

const row = (id: number, taskType: TaskKind, name = '') => ({
  id,
  taskType,
  task: TaskType.meleeWin,
  name,
  taskContent: '赢得n场',
  exp: 100,
  requirementAndReward: [3, 30].map((taskRequirement) => ({ taskRequirement, rewardType: 2, rewardNum: 10 })),
});

const isBlocked = (): boolean => !!findCanvas()?.child('_bkNode_block')?.active;

async function atTasks(seconds = 2, taskConfig = [row(1, TaskKind.daily), row(301, 3, '常胜园丁')]) {
  const world = await panelWorld({ tables: { taskConfig } });
  plug({ tasks: TaskMgr.Inst });
  TaskMgr.Inst.completeTask(TaskType.meleeWin, null, 7);
  const panel = await world.open(PanelConfigs.task);
  await world.run(seconds);
  return { ...world, panel };
}

test('a refused reward stays on offer, and the window of a taken one goes', async () => {
  const { isOpen, open, run, server, tap } = await atTasks();
  const window = await open(PanelConfigs.taskReward, { taskId: 1, num: 10, type: 2 });
  const video = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  server.answer('task/getTaskRewardV1', { error: 7, msg: '稍后再试' });
  tap(window.descendant('btnDouble')!);
  await run(2);
  expect(isOpen(PanelConfigs.taskReward)).toBe(true);
  server.answer('task/getTaskRewardV1', { error: 0, rewardInfoBeans: [] });
  tap(window.descendant('btnDouble')!);
  await run(2);
  expect(isOpen(PanelConfigs.taskReward)).toBe(false);
  // The player has earned the double reward already.
  expect(video).toHaveBeenCalledTimes(1);
});

test('the window of a reward goes, too, when an earlier claim for it is answered late', async () => {
  const { isOpen, open, run, server, tap } = await atTasks();
  const { taskReward } = PanelConfigs;
  const visit = () => open(taskReward, { taskId: 1, num: 10, type: 2 });
  server.answer('task/getTaskRewardV1', { error: 0, rewardInfoBeans: [] });
  server.spoil('task/getTaskRewardV1', 'drop');
  tap((await visit()).descendant('btnTake')!);
  gg.panelRouter.hide({ panel: taskReward });
  await run(0.5);
  await visit();
  await run(1);
  expect(isOpen(taskReward)).toBe(true);
  await run(8);
  expect(isOpen(taskReward)).toBe(false);
});

test('rows still rise when the server has told what was taken', async () => {
  const { panel } = await atTasks(0);
  const list = panel.descendant('_list')!.needComponent(VirtualList);
  expect(list.rowAt(0)!.y).toBeLessThan(list.positionOf(0).y - 15);
});

test('touches wait until new liveness has filled its bar and opened the day’s box, but only at the tasks', async () => {
  const { run, server } = await atTasks();
  server.spoil('task/getDailyTaskExpRewardV1', 'delay');
  TaskMgr.Inst.receiveTaskReward(1);
  gg.eventManager.emit('CloseCommonGotTips');
  await run(3);
  expect(isBlocked()).toBe(true);
  gg.panelRouter.hide({ panel: PanelConfigs.task });
  await run(0.1);
  expect(isBlocked()).toBe(false);
});

test('a task that was just taken keeps its place until its tab is opened again', async () => {
  const { panel, run, tap } = await atTasks(2, [row(1, TaskKind.daily), row(2, TaskKind.daily)]);
  const [daily, weekly] = panel.descendant('_tabs')!.children;
  const ids = () => {
    const list = panel.descendant('_list')!.needComponent(VirtualList);
    return [0, 1].map((i) => list.rowAt(i)!.needComponent(BaseClass).getData<{ id: number }>()!.id);
  };
  TaskMgr.Inst.receiveTaskReward(1);
  await run(0.1);
  expect(ids()).toEqual([1, 2]);
  for (const tab of [weekly!, daily!]) {
    tap(tab);
    await run(2);
  }
  expect(ids()).toEqual([2, 1]);
});

test('tabs click, also the one that is open', async () => {
  const { panel, run, tap } = await atTasks();
  const playEffect = vi.fn();
  gg.audioMgr = { playEffect } as unknown as typeof gg.audioMgr;
  const [daily, weekly] = panel.descendant('_tabs')!.children;
  const clicks: number[] = [];
  for (const tab of [daily!, weekly!]) {
    tap(tab);
    await run(0.5);
    clicks.push(playEffect.mock.calls.length);
  }
  expect(clicks).toEqual([1, 2]);
});

test('achievements tell how far the player has come, also beyond the stage that can be taken', async () => {
  const { panel, run, tap } = await atTasks();
  const bar = () => panel.descendant('_list')!.descendant('_bar')!.need('label').needComponent(Label).text;
  expect(bar()).toBe('3/3');
  tap(panel.descendant('_tabs')!.children[2]!);
  await run(2);
  expect(bar()).toBe('7/3');
});

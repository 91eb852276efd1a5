import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { TaskRow } from '#src/tables/rows/index';
import { plug } from '#src/upper/index';
import { answer } from '#tests/kit/answer';
import { panelWorld } from '#tests/kit/panelWorld';

const row = (id: number, taskType: TaskKind, ...needed: number[]): TaskRow => ({
  id,
  taskType,
  task: TaskType.meleeWin,
  name: '',
  taskContent: '赢得n场',
  exp: 40,
  requirementAndReward: needed.map((taskRequirement) => ({ taskRequirement, rewardType: 2, rewardNum: 10 })),
});

const taskConfig = [row(1, TaskKind.daily, 3), row(101, TaskKind.weekly, 5), row(301, TaskKind.achievement, 5, 10, 15)];
const nothing = { dailyTaskRewardRecord: {}, weeklyTaskRewardRecord: {}, achievementTaskRewardRecord: {} };

async function tasks(rows = taskConfig) {
  const world = await panelWorld({ tables: { taskConfig: rows } });
  const mgr = TaskMgr.Inst;
  plug({ tasks: mgr });
  const states = () => taskConfig.map((one) => [mgr.getTaskCompleteNum(one.id), mgr.isWaiting(one), mgr.isOver(one)]);
  return { ...world, mgr, states };
}

test('progress counts for daily tasks, weekly tasks and achievements', async () => {
  const { mgr, states } = await tasks();
  mgr.completeTask(TaskType.meleeWin, null, 5);
  expect(states()).toEqual([
    [5, true, false],
    [5, true, false],
    [5, true, false],
  ]);
  vq_common.servertime.setServertime(vq_common.servertime.now + DAY * 7);
  expect(states()).toEqual([
    [0, false, false],
    [0, false, false],
    [5, true, false],
  ]);
});

test('a reward that was taken on another device is not offered again, and brings no stage for free', async () => {
  const { mgr, states, server, run } = await tasks();
  server.answer('task/homePageV1', {
    ...nothing,
    dailyTaskExp: 40,
    dailyTaskRewardState: 0,
    dailyTaskRewardRecord: { 1: 1 },
    achievementTaskRewardRecord: { 301: 2 },
  });
  mgr.getTaskRecode();
  await run(1);
  expect(states()).toEqual([
    [3, false, true],
    [0, false, false],
    [10, false, false],
  ]);
  expect(mgr.activeValue).toBe(40);
});

test('when the server begins a new day or week, whatever the hour is here, taken tasks open again and others stay', async () => {
  const rows = [...taskConfig, row(2, TaskKind.daily, 3), { ...row(3, TaskKind.daily, 1), task: TaskType.loginGame }];
  const { mgr, server, run } = await tasks(rows);
  mgr.completeTask(TaskType.meleeWin, null, 3);
  for (const id of [1, 3, 101]) mgr.receiveTaskReward(id);
  mgr.data.dailyActiveReward = 1;
  server.answer('task/homePageV1', { ...nothing, dailyTaskExp: 0, dailyTaskRewardState: 0 });
  mgr.getTaskRecode();
  await run(1);
  const progress = [1, 2, 3, 101].map((id) => mgr.getTaskCompleteNum(id));
  expect([progress, rows.some((one) => mgr.isOver(one))]).toEqual([[0, 3, 1, 0], false]);
  expect([mgr.activeValue, mgr.data.dailyActiveReward]).toEqual([0, 0]);
});

test('a claim whose answer is lost shows its reward in the end, once', async () => {
  const { mgr, states, server, run, catchOpenings } = await tasks();
  const opened = catchOpenings();
  mgr.completeTask(TaskType.meleeWin, null, 3);
  server.answer('task/getTaskRewardV1', {
    rewardInfoBeans: [{ rewardType: 1, detailRewardType: 2, rewardNum: 10 }],
  });
  server.spoil('task/getTaskRewardV1', 'lose');
  const claims = [mgr.toServerReceiveTaskReward(1), mgr.toServerReceiveTaskReward(1)];
  await run(30);
  expect(await Promise.all(claims)).toEqual([true, false]);
  expect(new Set(server.to('task/getTaskRewardV1').map(({ body }) => body.requestId)).size).toBe(1);
  expect([states()[0], mgr.activeValue, opened.length]).toEqual([[3, false, true], 40, 1]);
});

test('a second task can be claimed before the first claim is answered', async () => {
  const { mgr, server, run, catchOpenings } = await tasks();
  catchOpenings();
  mgr.completeTask(TaskType.meleeWin, null, 10);
  server.answer('task/getTaskRewardV1', {
    rewardInfoBeans: [{ rewardType: 1, detailRewardType: 2, rewardNum: 10 }],
  });
  server.spoil('task/getTaskRewardV1', 'lose');
  const claims = [mgr.toServerReceiveTaskReward(1), mgr.toServerReceiveTaskReward(301, true)];
  await run(30);
  expect(await Promise.all(claims)).toEqual([true, true]);
});

test('a stage that the record includes before its claim is answered counts once', async () => {
  const { mgr, states, server, run, catchOpenings } = await tasks();
  catchOpenings();
  mgr.completeTask(TaskType.meleeWin, null, 10);
  server.answer('task/getTaskRewardV1', {
    rewardInfoBeans: [{ rewardType: 1, detailRewardType: 2, rewardNum: 10 }],
  });
  server.answer('task/homePageV1', {
    ...nothing,
    dailyTaskExp: 0,
    dailyTaskRewardState: 0,
    achievementTaskRewardRecord: { 301: 1 },
  });
  server.spoil('task/getTaskRewardV1', 'lose');
  const claim = mgr.toServerReceiveTaskReward(301);
  await run(1);
  mgr.getTaskRecode();
  await run(30);
  expect(await claim).toBe(true);
  expect([states()[2], mgr.stageOf(taskConfig[2]!).taskRequirement]).toEqual([[10, true, false], 10]);
});

test('a record that was sent before the last claims undoes none of them', async () => {
  const { mgr, states, server, run } = await tasks();
  server.answer('task/homePageV1', {
    ...nothing,
    dailyTaskExp: 0,
    dailyTaskRewardState: 0,
    achievementTaskRewardRecord: { 301: 1 },
  });
  mgr.getTaskRecode();
  for (const id of [1, 301, 301]) mgr.receiveTaskReward(id);
  await run(1);
  expect([states()[2], mgr.activeValue]).toEqual([[10, false, false], 40]);
});

test.each([
  ['as far as the server knows', { 301: 7 }, [7, false, false], 10],
  ['where only the game has counted', {}, [15, true, false], 10],
])('a stage that was counted twice, and never paid, is offered again: %s', async (_, most, state, next) => {
  const { mgr, states, server, run } = await tasks();
  mgr.data.achievementData = { 301: { rewardNum: 3, state: 1, taskProgress: 15 } };
  server.answer('task/homePageV1', {
    ...nothing,
    dailyTaskExp: 0,
    dailyTaskRewardState: 0,
    achievementTaskRewardRecord: { 301: 1 },
    achievementMostDone: most,
  });
  mgr.getTaskRecode();
  await run(1);
  expect([states()[2], mgr.stageOf(taskConfig[2]!).taskRequirement]).toEqual([state, next]);
});

test('achievements are announced one after the other, and a return to the lobby meanwhile still counts', async () => {
  const names = ['常胜园丁', '十全十美'];
  const achievements = names.map((name, i) => ({ ...row(301 + i, TaskKind.achievement, 1), name }));
  const { mgr, open, panelOf, run, isOpen } = await tasks(achievements);
  await open(PanelConfigs.mainUiPanel, { muteEmitBackMain: true });
  await open(PanelConfigs.task);
  const back = vi.fn();
  gg.eventManager.on('backMain', back);
  await gg.panelRouter.loadAsync(PanelConfigs.taskComplete);
  mgr.completeTask(TaskType.meleeWin);
  const told = new Set<string>();
  for (let half = 0; half < 14; half++) {
    await run(0.5);
    if (half === 1) gg.panelRouter.hide({ panel: PanelConfigs.task });
    if (isOpen(PanelConfigs.taskComplete))
      told.add(panelOf(PanelConfigs.taskComplete).descendant('_name')!.needComponent(Label).text);
  }
  expect([...told]).toEqual(names);
  expect(back).toHaveBeenCalledTimes(1);
});

test('achievements reached while their tips are held back are announced afterwards', async () => {
  const { mgr, run, isOpen } = await tasks([row(301, TaskKind.achievement, 1)]);
  const told = async (): Promise<boolean> => {
    await run(1);
    return isOpen(PanelConfigs.taskComplete);
  };
  mgr.holdTaskTips();
  mgr.completeTask(TaskType.meleeWin);
  expect(await told()).toBe(false);
  mgr.completeTaskTip();
  expect(await told()).toBe(true);
});

test('once the rewards are closed the daily bar fills, and a full one opens its box by itself', async () => {
  const { mgr, open, run, server, catchOpenings } = await tasks([{ ...row(1, TaskKind.daily, 1), exp: 100 }]);
  const panel = await open(PanelConfigs.task);
  const opened = catchOpenings();
  const bar = panel.descendant('_livenessBar')!;
  server.answer('task/getDailyTaskExpRewardV1', { rewards: [{ rewardType: 1, detailRewardType: 1, rewardNum: 30 }] });
  mgr.completeTask(TaskType.meleeWin);
  mgr.receiveTaskReward(1);
  expect(bar.width).toBe(0);
  gg.eventManager.emit('CloseCommonGotTips');
  await run(1.5);
  expect([bar.width > 0, server.to('task/getDailyTaskExpRewardV1').length]).toEqual([true, 0]);
  await run(1);
  expect([mgr.canOpenBox, opened.length]).toEqual([false, 1]);
});

test('a task that brings nothing opens no window, and its points count at once', async () => {
  const { mgr, open, run, server, isOpen } = await tasks();
  const panel = await open(PanelConfigs.task);
  server.answer('task/getTaskRewardV1', { rewardInfoBeans: [] });
  mgr.completeTask(TaskType.meleeWin, null, 3);
  await mgr.toServerReceiveTaskReward(1);
  await run(3);
  const points = panel.descendant('_livenessText')!.needComponent(Label).text;
  expect([isOpen(PanelConfigs.commonGotTips), points]).toEqual([false, '每日活跃度 40/100']);
});

test('a window that is left open over midnight goes on with the new day', async () => {
  const { mgr, open, run } = await tasks([row(1, TaskKind.daily, 1), row(2, TaskKind.daily, 1)]);
  const panel = await open(PanelConfigs.task);
  const bar = panel.descendant('_livenessBar')!;
  const earn = async (...ids: number[]): Promise<number> => {
    mgr.completeTask(TaskType.meleeWin);
    for (const id of ids) mgr.receiveTaskReward(id);
    gg.eventManager.emit('CloseCommonGotTips');
    await run(3);
    return bar.width;
  };
  const full = await earn(1, 2);
  vq_common.servertime.setServertime(vq_common.servertime.now + DAY);
  await run(1.5);
  expect(bar.width).toBe(0);
  expect(await earn(1)).toBe(full / 2);
});

test('the day’s box is opened once, though its window comes back before the answer', async () => {
  const { mgr, run, server, catchOpenings } = await tasks([row(1, TaskKind.daily, 1)]);
  const opened = catchOpenings();
  server.answer('task/getDailyTaskExpRewardV1', { rewards: [{ rewardType: 1, detailRewardType: 1, rewardNum: 30 }] });
  void mgr.getDailyTaskExpReward();
  void mgr.getDailyTaskExpReward();
  await run(1);
  expect([server.to('task/getDailyTaskExpRewardV1').length, opened.length]).toEqual([1, 1]);
});

test('a new division is announced when it is reached, not when the player looks at the season', async () => {
  const division = { ...row(311, TaskKind.achievement, 2, 3), task: TaskType.arenaDan };
  const { mgr, run, isOpen } = await tasks([division]);
  gg.userMgr.setPvpCompleteNum(5, 1);
  for (let looks = 0; looks < 3; looks++) mgr.completeTask(TaskType.arenaDan);
  await run(1);
  expect(isOpen(PanelConfigs.taskComplete)).toBe(false);
  gg.userMgr.setPvpCompleteNum(5, 2);
  mgr.completeTask(TaskType.arenaDan);
  await run(1);
  expect(isOpen(PanelConfigs.taskComplete)).toBe(true);
});

test('match tasks appear once the arena is open, and the one for a first place leads to the ranked rooms', async () => {
  const match = { ...row(110, TaskKind.daily, 1), task: TaskType.arenaGame };
  const { mgr, user } = await tasks([match, { ...row(315, TaskKind.achievement, 1), task: TaskType.arenaGame1 }]);
  expect(mgr.rowsOf(TaskKind.daily)).toEqual([]);
  user.getServerData().userMaxCupNum = 2000;
  expect(mgr.rowsOf(TaskKind.daily)).toEqual([match]);
  const enterPVP = vi.fn();
  answer({ pvp: { enterPVP } });
  mgr.gotoTask(315);
  expect(enterPVP).toHaveBeenCalledWith(true);
});

test('each page of tasks that is shown reports which are done, and the daily one how active the day was', async () => {
  const { mgr, open, run, tap } = await tasks();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  mgr.completeTask(TaskType.meleeWin, null, 5);
  const [daily, weekly] = (await open(PanelConfigs.task)).descendant('_tabs')!.children;
  for (const tab of [weekly!, daily!]) {
    tap(tab);
    await run(0.3);
  }
  expect(reports.mock.calls.slice(-3)).toEqual([
    [ReportDef.P20002, '1,', '0_'],
    [ReportDef.P20005, '101,', undefined],
    [ReportDef.P20002, '1,', '0_'],
  ]);
});

test('operators hear which items a task has brought, and that the page closes on the way to another one', async () => {
  const { mgr, open, run, server, tap } = await tasks();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const rewardInfoBeans = [
    { rewardType: 1, detailRewardType: 2, rewardNum: 10 },
    { rewardType: 2, detailRewardType: 7, rewardNum: 1 },
  ];
  server.answer('task/getTaskRewardV1', { rewardInfoBeans });
  const page = await open(PanelConfigs.task);
  vi.spyOn(mgr, 'gotoTask').mockReturnValue();
  tap(page.descendant('_btGo')!);
  const claimed = mgr.toServerReceiveTaskReward(101);
  await run(1);
  await claimed;
  expect(reports.mock.calls.slice(-3)).toEqual([
    [ReportDef.P20011],
    [ReportDef.P20003, '1'],
    [ReportDef.P20007, '101', '2_10'],
  ]);
});

test('tasks claimed before a new week can be claimed again in it, though the old record arrives late', async () => {
  const { mgr, server, run, states } = await tasks();
  const taken = { dailyTaskRewardRecord: { 1: 1 }, weeklyTaskRewardRecord: { 101: 1 } };
  server.answer('task/homePageV1', { ...nothing, ...taken, dailyTaskExp: 100, dailyTaskRewardState: 1 });
  mgr.getTaskRecode();
  server.answer('task/homePageV1', { ...nothing, dailyTaskExp: 0, dailyTaskRewardState: 0 });
  vq_common.servertime.setServertime(vq_common.servertime.now + 7 * DAY);
  await run(1);
  mgr.completeTask(TaskType.meleeWin, null, 5);
  const open = [5, true, false];
  expect([states().slice(0, 2), mgr.activeValue, mgr.data.dailyActiveReward]).toEqual([[open, open], 0, 0]);
});

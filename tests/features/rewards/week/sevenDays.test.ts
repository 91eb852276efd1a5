import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EActivityTaskType } from '#src/enums/activityTasks';
import { ERewardTypes } from '#src/enums/rewards';
import { ActivityTaskMgr, EActivityTask } from '#src/features/rewards/tasks/ActivityTaskMgr';
import { activityWay } from '#src/features/rewards/week/activityWays';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { SevenDayTaskRow } from '#src/tables/server/index';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import { panelWorld } from '#tests/kit/panelWorld';

const { sevenAdventure, sevenAdventureIntegral } = EActivityTask;
const rewards = [{ rewardType: 1, detailRewardType: 2, rewardNum: 10 }];
const row = (day: number, typeId: EActivityTaskType, requirement: number): SevenDayTaskRow => ({
  id: day,
  day,
  typeId,
  requirement,
  rewards,
  taskContent: `第${day}天`,
  exp: 20,
  top: 0,
});

/** A player on the first day of the first week. */
async function week(boxes = [rewards]) {
  const world = await panelWorld({
    tables: {
      sevenDayRewardConfig: [1, 2, 3].map((day) => row(day, EActivityTaskType.meleeWinNum, 3)),
      sevenDayExpRewardConfig: boxes.map((rewards, i) => ({ id: i + 1, requireExp: 20 * (i + 1), rewards })),
    },
  });
  gg.userMgr.data.sevenActiveBeginTime = vq_common.servertime.now;
  world.server.answer('sevenDayActivity/homePageV1', {
    sevenDayRewardMap: {},
    sevenDayRewardExpMap: {},
    sevenDayActivityExp: 0,
  });
  const mgr = ActivityTaskMgr.Inst;
  const pass = (days: number) => vq_common.servertime.setServertime(vq_common.servertime.now + days * DAY);
  return { ...world, mgr, pass };
}

test('progress counts for the tasks of every day, but their rewards open day by day', async () => {
  const { mgr, pass } = await week();
  mgr.completeTask(EActivityTaskType.meleeWinNum, 3);
  const red = () => [1, 2, 3].map((day) => mgr.getRedPoint(sevenAdventure, day));
  expect(red()).toEqual([true, false, false]);
  pass(1);
  expect(red()).toEqual([true, true, false]);
});

test('the panel pays once though the answer is lost, counts the points, and opens only tomorrow’s page early', async () => {
  const { mgr, open, tap, run, server, toasts, catchOpenings } = await week();
  mgr.completeTask(EActivityTaskType.meleeWinNum, 3);
  const panel = await open(PanelConfigs.sevenAdventure);
  const opened = catchOpenings();
  server.answer('sevenDayActivity/getRewardV1', { rewards, sevenDayActivityExp: 20 });
  server.spoil('sevenDayActivity/getRewardV1', 'lose');
  const claim = panel.descendant('_btGet')!;
  tap(claim);
  await run(0.3);
  tap(claim);
  await run(10);
  const total = () => panel.descendant('_total')!.needComponent(Label).text;
  expect([opened.length, total(), mgr.getRedPoint(sevenAdventureIntegral)]).toEqual([1, '0', true]);
  gg.eventManager.emit('CloseCommonGotTips');
  await run(3);
  expect([total(), panel.descendant('_pointsBar')!.width]).toEqual(['20', 700]);

  tap(panel.descendant('_btDay#3')!);
  await run(0.3);
  tap(panel.descendant('_btDay#2')!);
  await run(0.3);
  tap(panel.descendant('_btGet')!);
  expect(toasts.slice(-2)).toEqual(['再登陆1天，即可开启~', '请明天再来领取奖励！']);
});

test('the panel closes with the activity, and when the player has gone to a task', async () => {
  const { open, tap, run, isOpen, pass } = await week();
  const panel = await open(PanelConfigs.sevenAdventure);
  gg.tzUtils.showCommonAni = (_reveal, done) => done?.();
  await gg.panelRouter.loadAsync(PanelConfigs.adventure);
  tap(panel.descendant('_btGo')!);
  await run(1);
  expect([isOpen(PanelConfigs.adventure), isOpen(PanelConfigs.sevenAdventure)]).toEqual([true, false]);
  await open(PanelConfigs.sevenAdventure);
  pass(21);
  await run(2);
  expect(isOpen(PanelConfigs.sevenAdventure)).toBe(false);
});

test('a closed box shows what it holds: a plant on its own page, anything else beside the box', async () => {
  const plant = { rewardType: ERewardTypes.card, detailRewardType: ActionPlant.mht, rewardNum: 1 };
  const { catchOpenings, open, run, tap } = await week([rewards, [plant]]);
  const panel = await open(PanelConfigs.sevenAdventure);
  const asked = catchOpenings();
  const [gold, spirit] = panel.descendant('_boxes')!.children;
  const bubble = panel.descendant('_bubble')!;
  tap(gold!);
  await run(0.3);
  const held = bubble.getComponentsInChildren(RewardItemNew);
  expect([bubble.active, asked.length, held.map(({ data }) => data?.num)]).toEqual([true, 0, [rewards[0]!.rewardNum]]);
  tap(held[0]!.node);
  expect([bubble.active, asked.pop()?.panel]).toEqual([true, PanelConfigs.commonItemInfo]);
  tap(gold!);
  await run(0.3);
  expect(bubble.active).toBe(false);
  tap(gold!);
  await run(0.3);
  expect(bubble.active).toBe(true);
  tap(panel.descendant('_total')!);
  expect(bubble.active).toBe(false);
  tap(spirit!);
  expect(asked).toMatchObject([{ panel: PanelConfigs.commonPlantInfo, data: { cardId: ActionPlant.mht } }]);
});

test('where payments are closed, only the task of gathering a set of plants leads to the shop', async () => {
  const { catchOpenings } = await panelWorld();
  vi.spyOn(vq_common.config, 'getUms_PayOpen').mockReturnValue(false);
  const opened = catchOpenings();
  for (const kind of [EActivityTaskType.havePlant, EActivityTaskType.collectGenre]) {
    activityWay(kind)!(null);
    expect(opened).toHaveLength(kind === EActivityTaskType.collectGenre ? 1 : 0);
  }
});

import { expect, test } from 'vitest';
import { Label, type Node, RichText, services } from '#engine';
import { booked, catchUpActivities } from '#localserver/activities/index';
import { EActivityTaskType } from '#src/enums/activityTasks';
import { RUNS_BEFORE_WEEK } from '#src/enums/run';
import { SevenDayGiftMgr } from '#src/features/rewards/week/SevenDayGiftMgr';
import { shareOf } from '#src/features/rewards/welfare/shareOf';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';

const home = { error: 0, sevenDayRewardMap: {}, sevenDayRewardExpMap: {}, sevenDayActivityExp: 0 };

/** A player on the second day of the first week, who has done two tasks of that day and one of the next. */
async function week(server: object = { sevenDayActivityNewPlayerState: 1 }) {
  const world = await panelWorld({ save: { roundAllNum: 6 }, server });
  world.server.answer('sevenDayActivity/homePageV1', {
    ...home,
    sevenDayActivityOpenDay: 2,
    sevenDayActivityEndTime: vq_common.servertime.now + 5.5 * DAY,
    sevenDayActivityProgressMap: { 201: 2, 203: 1, 302: 20 },
  });
  const mgr = SevenDayGiftMgr.Inst;
  await mgr.look();
  return { ...world, mgr };
}

const row = (panel: Node, i: number): Node => panel.descendant('_tasks')!.descendant('content')!.children[i]!;

test('the page opens at a day with a reward to claim, and pays once though the answer is lost', async () => {
  const { catchOpenings, mgr, open, run, server, tap, toasts } = await week();
  for (const page of [PanelConfigs.sevenDayGift, PanelConfigs.commonGotTips]) await gg.panelRouter.loadAsync(page);
  const panel = await open(PanelConfigs.welfareCenter, { type: EWelfareCenterActivity.sevenDayGift });
  await run(1);
  expect(panel.descendant('_time')!.needComponent(Label).text).toBe('活动倒计时：5天11时59分');
  const opened = catchOpenings();
  server.answer('sevenDayActivity/getRewardV1', {
    error: 0,
    rewards: [{ rewardType: 1, detailRewardType: 2, rewardNum: 10 }],
    sevenDayActivityExp: 60,
  });
  server.spoil('sevenDayActivity/getRewardV1', 'lose');
  const claim = row(panel, 0).descendant('_btGet')!;
  tap(claim);
  await run(0.3);
  tap(claim);
  await run(10);
  (opened[0]!.data as { callback(): void }).callback();
  expect([opened.length, panel.descendant('_total')!.needComponent(Label).text]).toEqual([1, '60']);
  expect(mgr.getAllRedPoint()).toBe(true);

  tap(panel.descendant('_btDay#4')!);
  await run(0.3);
  tap(panel.descendant('_btDay#3')!);
  await run(0.3);
  tap(row(panel, 0).descendant('_btGet')!);
  expect(toasts.slice(-2)).toEqual(['再登陆1天，即可开启~', '请明天再来领取奖励！']);
});

test('gold that a reward of the page brings counts for its task of earning gold', async () => {
  const { open, panelOf, run, tap } = await servedWorld({
    save: { roundAllNum: 9 },
    own(account) {
      const now = services.wall.now();
      account.sevenDayActivityNewPlayerState = 1;
      account.secrets.firstRuns = { count: RUNS_BEFORE_WEEK, end: now - 3.5 * DAY };
      catchUpActivities({ account, now });
      booked(account, 'goldGained', 7600);
      for (let wins = 1; wins <= 3; wins++) booked(account, 'roundWon', wins);
    },
  });
  for (const page of [PanelConfigs.sevenDayGift, PanelConfigs.commonGotTips]) await gg.panelRouter.loadAsync(page);
  const panel = await open(PanelConfigs.welfareCenter, { type: EWelfareCenterActivity.sevenDayGift });
  await run(1);
  const rowOf = (text: string): Node =>
    panel
      .descendant('_tasks')!
      .descendant('content')!
      .children.find((one) => one.descendant('_text')!.needComponent(RichText).text.includes(text))!;
  tap(rowOf('3场').descendant('_btGet')!);
  await run(3);
  tap(panelOf(PanelConfigs.commonGotTips).descendant('confirm')!);
  await run(1);
  tap(panel.descendant('_btDay#4')!);
  await run(1);
  expect(rowOf('8000金币').descendant('_btGet')!.active).toBe(true);
});

test('older accounts have no gift week: no tab, no red point and no reports', async () => {
  const { clock, mgr, server } = await week({});
  mgr.completeTask(EActivityTaskType.melee4);
  clock.advance(1000);
  expect([mgr.openActivity(), mgr.getAllRedPoint()]).toEqual([false, false]);
  expect(server.to('sevenDayActivity/addProgressV1')).toEqual([]);
});

test('after the week nothing is reported any more', async () => {
  const { clock, mgr, run, server } = await week();
  const told = () => {
    mgr.completeTask(EActivityTaskType.meleeSyntheticSuperPlant);
    clock.advance(1000);
    return server.to('sevenDayActivity/addProgressV1').length;
  };
  gg.userMgr.addAllRoundNum(1);
  expect(told()).toBe(1);
  await run(0.5);
  server.answer('sevenDayActivity/homePageV1', { ...home, sevenDayActivityEndTime: 0 });
  await mgr.look();
  expect(told()).toBe(1);
});

test.each([
  [0, 0],
  [30, 1 / 6],
  [60, 1 / 3],
  [100, 1 / 2],
  [999, 1],
])('%i points fill the bar to %f, when each gift has an equal share of it', (points, share) => {
  expect(shareOf(points, [60, 140, 220])).toBeCloseTo(share);
});

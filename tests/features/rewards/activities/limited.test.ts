import { expect, test, vi } from 'vitest';
import { slotsRows } from '#content/rewards/activities/slots';
import { treasurePlants } from '#content/rewards/activities/treasure';
import { ClipPlayer, Label, type Node } from '#engine';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ERewardTypes } from '#src/enums/rewards';
import { timeLeft } from '#src/features/rewards/activities/ActivityPage';
import { ContinuousRechargRequest } from '#src/features/rewards/activities/fiveDays/ContinuousRechargRequest';
import { SlotsWheel } from '#src/features/rewards/activities/slots/SlotsWheel';
import { TigerSlotsRequest } from '#src/features/rewards/activities/slots/TigerSlotsRequest';
import { TimeLimitActivityMgr } from '#src/features/rewards/activities/TimeLimitActivityMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { TaskReports } from '#src/network/requests/TaskReports';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';

const { ContinuousRecharge, ShipmasterTreasure, TigerSlots } = ActivityLimitId;
const textOf = (node: Node | null): string =>
  node!.descendant('label')?.getComponent(Label)?.text ?? node!.needComponent(Label).text;

/** The hub with all its activities, which end in so many seconds. The player has no trophies yet. */
async function openHub(table: ActivityLimitId, seconds = 3 * 86_400) {
  const world = await panelWorld({ server: { diamonds: 500 } });
  const { server } = world;
  const ids = [ContinuousRecharge, TigerSlots, ShipmasterTreasure, 10002];
  const end = vq_common.servertime.now + seconds * 1000;
  server.answer('commercialActivity/getConfigV1', {
    error: 0,
    activityTimeConfig: [{ id: 10002 }, { id: ShipmasterTreasure, cardIdArray: treasurePlants }],
    xsDiamondConfig: slotsRows,
  });
  server.answer('commercialActivity/xsActivityHomePageV1', {
    error: 0,
    activityCloseTime: Object.fromEntries(ids.map((id) => [id, end])),
    userActivityOpenStateMap: Object.fromEntries(ids.map((id) => [id, 1])),
  });
  server.answer('commercialActivity/xsFiveDayActivityHomePageV1', {
    error: 0,
    fiveDayDailyPurchasedStateMap: {},
    fiveDayActivityDayPurchasedMap: { 1: 4, 2: 2 },
    fiveDayActivityPlayerState: 0,
    fiveDayActivitySelfCardMap: {},
  });
  server.answer('commercialActivity/xsDiamondsDrawHomePageV1', {
    error: 0,
    configTotalDrawNum: 5,
    userDrawNum: 0,
    remainingNum: 1,
    lastDrawNum: 42,
  });
  server.answer('commercialActivity/xsBoxHomePageV1', {
    error: 0,
    xsBoxPlayerState: 0,
    xsBoxBuyPackId: [1081],
    xsBoxCardIdArrayIndexArray: [0, 1, 2],
  });
  // Modules take real time to load.
  const { commonGotTips, continuousRecharge, shipmasterTreasure, tigerSlots } = PanelConfigs;
  for (const page of [commonGotTips, continuousRecharge, shipmasterTreasure, tigerSlots])
    await gg.panelRouter.loadAsync(page);
  const panel = await world.open(PanelConfigs.timeLimitActivity, { table });
  await world.run(1);
  return { ...world, panel };
}

test('the hub has a page for each activity that runs, and closes when one ends', async () => {
  const { isOpen, panel, run } = await openHub(TigerSlots, 5);
  const tabs = panel.descendant('_tabs')!.children.filter(({ active }) => active);
  expect(tabs.length).toBe(3);
  expect(panel.descendant('_wheels')).not.toBeNull();
  await run(5);
  expect(isOpen(PanelConfigs.timeLimitActivity)).toBe(false);
});

test('a payment on one page lights the red point of another at once', async () => {
  const { panel, run, server } = await openHub(ContinuousRecharge);
  const slots = panel.descendant('_tabs')!.children[1]!;
  expect(slots.descendant('_red')!.active).toBe(false);
  server.answer('userInfo/getRedPointDataV1', { error: 0, data: { userHaveRemainingDrawNum: true } });
  gg.eventManager.emit('MoneyBuyChange', 6);
  await run(0.5);
  expect(slots.descendant('_red')!.active).toBe(true);
});

test('a draw costs its stake once, however often the button is pressed, and its reels stop at the prize', async () => {
  const { panel, run, server, tap, user } = await openHub(TigerSlots);
  const wheels = panel.descendant('_wheels')!.children.map((node) => node.needComponent(SlotsWheel));
  const shown = () => wheels.map(({ node }) => textOf(node.need('current'))).join('');
  expect(shown()).toBe('0042');
  server.answer('commercialActivity/xsDiamondsDrawDiamondsV1', {
    error: 0,
    reward: { rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 905 },
  });
  const button = panel.descendant('_btWheel')!;
  tap(button);
  await run(0.5);
  tap(button);
  expect(panel.descendant('_block')!.active).toBe(true);
  await run(5);
  expect(shown()).toBe('0905');
  await run(2);
  expect(panel.descendant('_block')!.active).toBe(false);
  expect(user.getServerData().diamonds).toBe(500 - 30 + 905);
});

test('the cat calms down after a draw, also if the page was in the background meanwhile', async () => {
  const { clock, panel, panelOf, run, server, tap } = await openHub(TigerSlots);
  const reward = { rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 905 };
  server.answer('commercialActivity/xsDiamondsDrawDiamondsV1', { error: 0, reward });
  tap(panel.descendant('_btWheel')!);
  await run(0.5);
  clock.advance(10_000);
  await run(2);
  tap(panelOf(PanelConfigs.commonGotTips));
  await run(9);
  expect(panel.descendant('_cat')!.needComponent(ClipPlayer).current?.name).toBe('idle');
});

test('a draw that the record includes before its late answer counts once', async () => {
  const { panel, run, server, tap } = await openHub(TigerSlots);
  const draw = 'commercialActivity/xsDiamondsDrawDiamondsV1';
  server.answer(draw, {
    error: 0,
    bookedAt: vq_common.servertime.now,
    reward: { rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 905 },
  });
  server.spoil(draw, 'lose');
  tap(panel.descendant('_btWheel')!);
  await run(1);
  server.answer('commercialActivity/xsDiamondsDrawHomePageV1', {
    error: 0,
    configTotalDrawNum: 5,
    userDrawNum: 1,
    remainingNum: 2,
    lastDrawNum: 905,
  });
  await TigerSlotsRequest.getInstance().load();
  await run(20);
  expect(server.to(draw)).toHaveLength(2);
  expect(TigerSlotsRequest.getInstance().home).toMatchObject({ remainingNum: 2, userDrawNum: 1 });
});

test('while the window with the prize is on its way, no draw begins whose stake the player hasn’t read', async () => {
  const { catchOpenings, panel, run, server, tap } = await openHub(TigerSlots);
  const draw = 'commercialActivity/xsDiamondsDrawDiamondsV1';
  server.answer(draw, { error: 0, reward: { rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 905 } });
  server.answer('commercialActivity/xsDiamondsDrawHomePageV1', {
    error: 0,
    configTotalDrawNum: 5,
    userDrawNum: 0,
    remainingNum: 2,
  });
  await TigerSlotsRequest.getInstance().load();
  catchOpenings();
  for (let i = 0; i < 2; i++) {
    tap(panel.descendant('_btWheel')!);
    await run(9);
  }
  expect(server.to(draw)).toHaveLength(1);
});

test('a page that failed to load shows only a button to try again, and later visits leave it as it was', async () => {
  const { panel, run, server, tap } = await openHub(TigerSlots);
  const pay = () => panel.descendant('_btPay')!;
  const turnTo = async (tab: number): Promise<void> => {
    tap(panel.descendant('_tabs')!.children[tab]!.descendant('_btTab')!);
    await run(5);
  };
  const home = 'commercialActivity/xsFiveDayActivityHomePageV1';
  server.spoil(home, 'error');
  await turnTo(0);
  const again = pay().parent!.parent!.descendant('_btAgain')!;
  expect([again.activeInTree, pay().activeInTree]).toEqual([true, false]);
  tap(again);
  await run(1);
  expect([again.activeInTree, pay().activeInTree]).toEqual([false, true]);
  await turnTo(1);
  server.spoil(home, 'error');
  await turnTo(0);
  expect([again.activeInTree, pay().activeInTree]).toEqual([false, true]);
});

test('the last pack of five days asks for its plant before it is paid', async () => {
  const { catchOpenings, panel, run, server, tap } = await openHub(ContinuousRecharge);
  tap(panel.descendant('_btTier#1')!);
  expect(textOf(panel.descendant('_day'))).toBe('第5日');
  expect(textOf(panel.descendant('_progress'))).toBe('4/5');
  const asked = catchOpenings();
  tap(panel.descendant('_btPay')!);
  await run(0.5);
  expect(asked.map(({ panel: record }) => record)).toEqual([PanelConfigs.CommonChosePlantPopup]);
  server.answer('commercialActivity/xsActivitySyncSelfCardIdV1', { error: 0 });
  (asked[0]!.data as { callback(plant: number): void }).callback(3);
  await run(0.5);
  expect(textOf(panel.descendant('_btChoose'))).toBe('更换');
});

test('the next chest shows once the rewards of the last one were seen', async () => {
  const { panel, panelOf, run, server, tap } = await openHub(ShipmasterTreasure);
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation((order) => order.success?.());
  server.answer('shop/generateOrderV1', { error: 0, indent: '1_2_3' });
  const rewards = [{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 50 }];
  server.answer('shop/giftPackBuyV1', { error: 0, rewards });
  const shown = () => textOf(panel.descendant('_limit'));
  const isOpen = () => panel.descendant('_rewards')!.active;
  tap(panel.descendant('_btTurn')!);
  expect([shown().slice(0, 5), isOpen()]).toEqual(['第2个宝箱', true]);
  tap(panel.descendant('_btBuy')!);
  expect(isOpen()).toBe(false);
  await run(2);
  expect(shown().slice(0, 5)).toBe('第2个宝箱');
  tap(panelOf(PanelConfigs.commonGotTips).descendant('confirm')!);
  await run(0.5);
  expect([shown().slice(0, 5), isOpen()]).toEqual(['第3个宝箱', true]);
  // It stays open when a new day begins.
  gg.eventManager.emit('TransskyUpdate');
  await run(0.5);
  expect(isOpen()).toBe(true);
});

test('each visit to the packs of five days begins with the greater ones', async () => {
  const { panel, run, tap } = await openHub(ContinuousRecharge);
  tap(panel.descendant('_btTier#1')!);
  for (const tab of [1, 0]) {
    tap(panel.descendant('_tabs')!.children[tab]!.descendant('_btTab')!);
    await run(1);
  }
  expect(textOf(panel.descendant('_progress'))).toBe('2/5');
});

test('a player with too few days left for the plant of five packs is warned before paying', async () => {
  const { panel, tap } = await openHub(ContinuousRecharge, 60);
  const isLate = () => panel.descendant('_late')!.active;
  expect([textOf(panel.descendant('_progress')), isLate()]).toEqual(['2/5', true]);
  tap(panel.descendant('_btTier#1')!);
  expect([textOf(panel.descendant('_progress')), isLate()]).toEqual(['4/5', false]);
});

test('a pack that the record includes before its purchase is answered counts once', async () => {
  const { server, run } = await openHub(ContinuousRecharge);
  const packs = ContinuousRechargRequest.getInstance();
  server.answer('commercialActivity/xsFiveDayActivityHomePageV1', {
    error: 0,
    fiveDayDailyPurchasedStateMap: { 2: 1 },
    fiveDayActivityDayPurchasedMap: { 1: 4, 2: 3 },
    fiveDayActivityPlayerState: 0,
    fiveDayActivitySelfCardMap: {},
  });
  await packs.load();
  packs.addPack(2);
  await run(1);
  expect(packs.daysOf(2)).toMatchObject({ bought: 3, isBoughtToday: true });
});

test('tables that failed to load are requested again, and the time left is shown in days and hours', async () => {
  const { server } = await playerWorld();
  const limits = TimeLimitActivityMgr.Inst;
  expect(await limits.getLimitActivityTableData()).toBe(false);
  server.answer('commercialActivity/getConfigV1', { error: 0, activityTimeConfig: [], xsDiamondConfig: [] });
  expect(await limits.getLimitActivityTableData()).toBe(true);
  const { now } = vq_common.servertime;
  expect([timeLeft(now + DAY + 3_600_000), timeLeft(now)]).toEqual(['活动倒计时：1天1小时', '活动已结束']);
});

test('reports wait for half a second and for the answer to the last one, each kind by itself', async () => {
  const { clock } = await playerWorld();
  const told: [string, number, () => void][] = [];
  const reports = new TaskReports<string>((...report) => void told.push(report));
  const sums = () => told.map(([kind, amount]) => `${kind}${amount}`).join(' ');
  reports.add('win');
  clock.advance(300);
  reports.add('win', 2);
  reports.add('kill');
  clock.advance(300);
  expect(sums()).toBe('');
  clock.advance(300);
  expect(sums()).toBe('win3 kill1');
  reports.add('win');
  clock.advance(600);
  reports.add('win');
  clock.advance(600);
  expect(sums()).toBe('win3 kill1');
  told[0]![2]();
  expect(sums()).toBe('win3 kill1 win2');
});

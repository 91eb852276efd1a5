import { expect, test, vi } from 'vitest';
import { Label, type Node } from '#engine';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Told } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';

const result = { loopPhase: 1, ranking: 4, score: 120, reward: [] };

test.each<[what: string, status: Told<'areaRank/getStatusV1'>, stored: Record<string, string>, told: string]>([
  ['nothing is known', {}, {}, 'closed'],
  ['the first phase begins', { isOpen: true, loopPhase: 1 }, {}, 'open RisingStarStart'],
  ['it has been announced', { isOpen: true, loopPhase: 1 }, { isShowOpen_1: 'true' }, 'open'],
  ['a result waits', { isOpen: true, loopPhase: 2, rewardList: [result] }, {}, 'closed RisingStarEnd'],
  ['the next phase waits, too', { isOpen: true, loopPhase: 2 }, { showTime_2: '9000000000000' }, 'closed'],
  ['its time has come', { isOpen: true, loopPhase: 2 }, { showTime_2: '5' }, 'open RisingStarStart'],
  ['the last result waits', { isOpen: true, loopPhase: 4, rewardList: [result] }, {}, 'closed RisingStarEnd'],
  ['the contest is over', { isOpen: true, loopPhase: 4 }, {}, 'closed'],
])('whether the contest is open, and what it announces, when %s', async (_what, status, stored, told) => {
  const { catchOpenings } = await panelWorld({ server: { userMaxCupNum: 100 } });
  const asked = catchOpenings();
  for (const [key, value] of Object.entries(stored)) gg.storage.setItem(key, value);
  const contest = MeleeRankActivityMgr.INST;
  contest.risingStarData = status;
  const isOpen = told.startsWith('open');
  expect([contest.checkRisingStarOpen(false).isOpen, asked]).toEqual([isOpen, []]);
  expect(contest.checkRisingStarOpen()).toEqual({ isOpen, isPop: told.includes(' ') });
  const opened = asked.map(({ panel }) => panel.prefabPath.replace(/.*\//, ''));
  expect([isOpen ? 'open' : 'closed', ...opened].join(' ')).toBe(told);
  // a result is told once
  if (status.rewardList) expect(contest.checkRisingStarOpen().isPop).toBe(status.loopPhase! < 4);
});

test('a lost answer doesn’t close the contest: the server is asked again, and may refuse to tell of it', async () => {
  const { run, server } = await panelWorld({ server: { userMaxCupNum: 100 } });
  const contest = MeleeRankActivityMgr.INST;
  contest.risingStarData = { isOpen: true, loopPhase: 1 };
  server.answer('areaRank/getStatusV1', { error: 12 });
  server.spoil('areaRank/getStatusV1', 'lose');
  void contest.getRisingStarStatus();
  await run(10);
  expect(contest.checkRisingStarOpen(false).isOpen).toBe(true);
  gg.eventManager.emit('ServerIsBack');
  await run(1);
  expect(contest.checkRisingStarOpen(false).isOpen).toBe(false);
});

test('a claimed result isn’t told again, though the status came anew while it was on the screen', async () => {
  const { catchOpenings, run, server } = await panelWorld();
  catchOpenings();
  const contest = MeleeRankActivityMgr.INST;
  server.answer('areaRank/getStatusV1', { isOpen: true, loopPhase: 4, rewardList: [{ ...result, loopPhase: 3 }] });
  server.answer('areaRank/getRewardV1', { rewards: [] });
  void contest.getRisingStarStatus();
  await run(1);
  expect(contest.checkRisingStarOpen().isPop).toBe(true);
  void contest.getRisingStarStatus();
  await run(1);
  server.answer('areaRank/getStatusV1', { isOpen: true, loopPhase: 4 });
  void contest.getRisingStarReward(3);
  await run(1);
  expect(contest.checkRisingStarOpen().isPop).toBe(false);
});

test('the contest’s page closes with its phase, though the lobby hears of the next one first', async () => {
  const { isOpen, open, run, server, toasts } = await panelWorld();
  const contest = MeleeRankActivityMgr.INST;
  const begin = (loopPhase: number) => {
    const resetTime = vq_common.servertime.now + 2 * DAY;
    server.answer('areaRank/getStatusV1', { isOpen: true, loopPhase, resetTime });
    return contest.getRisingStarStatus();
  };
  void begin(1);
  await run(1);
  await open(PanelConfigs.RisingStarActivity);
  await run(2);
  expect(isOpen(PanelConfigs.RisingStarActivity)).toBe(true);
  // The device sleeps until the next phase.
  vq_common.servertime.setServertime(vq_common.servertime.now + 3 * DAY);
  void begin(2);
  await run(2);
  expect([isOpen(PanelConfigs.RisingStarActivity), toasts]).toEqual([false, ['活动已结束']]);
});

async function gifts() {
  const world = await servedWorld();
  const page = await world.open(PanelConfigs.MeleeWeekGifts);
  const packs = (): Node[] =>
    page
      .descendant('_list')!
      .descendant('content')!
      .children.filter(({ active }) => active);
  const offer = (i: number) => packs()[i]!.descendant('_btBuy')!.needComponent(PriceButton).offer;
  const press = async (i: number, part = '_btBuy') => {
    world.tap(packs()[i]!.descendant(part)!);
    await world.run(0.3);
    // Windows that open are modules.
    await vi.dynamicImportSettled();
    await world.run(1);
  };
  return { ...world, offer, page, press };
}

test('the free pack of the day can be taken once, though its reply is lost', async () => {
  const { isOpen, offer, press, run, server } = await gifts();
  expect(MeleeRankActivityMgr.INST.meleeRankIsRed()).toBe(true);
  vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockImplementation(({ reward }) => reward?.());
  server.spoil('areaRank/getDayRewardV1', 'lose');
  await press(0);
  await run(20);
  await vi.dynamicImportSettled();
  await run(1);
  expect([isOpen(PanelConfigs.commonGotTips), offer(0)]).toEqual([true, 'taken']);
  expect(MeleeRankActivityMgr.INST.meleeRankIsRed()).toBe(false);
});

test('a pack is sold as often as the week allows; where a plant is to be chosen, the second press buys', async () => {
  const { isOpen, offer, panelOf, press, run, tap, toasts } = await gifts();
  vi.spyOn(vq_common.platform, 'requestGamePayment').mockImplementation(({ success }) => success?.('token'));
  expect(offer(3)).toEqual({ yuan: 18 });
  await press(3);
  const choice = panelOf(PanelConfigs.CommonChosePlantPopup);
  tap(choice.descendant('plants')!.descendant('content')!.children[0]!);
  await run(0.3);
  tap(choice.descendant('_btConfirm')!);
  await run(1);
  await press(3);
  expect([isOpen(PanelConfigs.commonGotTips), offer(3), toasts]).toEqual([true, 'soldOut', ['购买成功']]);
});

test('a leaderboard that failed to load can be loaded again', async () => {
  const { open, run, server, tap } = await servedWorld();
  server.spoil('cup/getCupNumRankV1', 'error');
  const page = await open(PanelConfigs.RisingStarRank);
  await run(5);
  const again = page.descendant('_btAgain')!;
  expect([again.active, page.descendant('_own')!.active]).toEqual([true, false]);
  tap(again);
  await run(1);
  expect([again.active, page.descendant('_own')!.active]).toEqual([false, true]);
});

test('a ranked week ends on Sunday, the boards of the arena with their season', async () => {
  const pvpGamePassConfig = { rewardsConfig: [], seasonEndTime: 0 };
  const { open, run, tap } = await servedWorld({
    own: (account) => Object.assign(account, { userMaxCupNum: 9000, userCupNum: 9000 }),
    tables: { pvpGamePassConfig },
  });
  const { now } = vq_common.servertime;
  pvpGamePassConfig.seasonEndTime = now + 20.5 * DAY;
  MeleeRankActivityMgr.INST.risingStarData = { isOpen: true, loopPhase: 4, resetTime: now + 2.5 * DAY };
  const hub = await open(PanelConfigs.meleeRankActivity);
  const tabs = hub.descendant('_tabs')!.children.filter(({ active }) => active);
  const told: string[] = [];
  for (const tab of tabs) {
    tap(tab.descendant('_btTab')!);
    await vi.dynamicImportSettled();
    await run(1);
    told.push(hub.descendant('_timeLabel')!.needComponent(Label).text.replace(/天.*/, '天'));
  }
  expect(told).toEqual([2, 20, 20].map((days) => `结算倒计时：${days}天`));
});

test.each([PanelConfigs.meleeRankActivity, PanelConfigs.RisingStarActivity])(
  'a tap beside the window of $prefabPath closes it',
  async (panel: PanelRecord) => {
    const { isOpen, open, run, tap } = await panelWorld();
    const resetTime = vq_common.servertime.now + DAY;
    MeleeRankActivityMgr.INST.risingStarData = { isOpen: true, loopPhase: 3, resetTime };
    await open(panel);
    await run(1);
    expect(isOpen(panel)).toBe(true);
    tap({ x: 1240, y: 360 });
    await run(1);
    expect(isOpen(panel)).toBe(false);
  },
);

test('the page of the ranked week closes when code outside the game says so', async () => {
  const { isOpen, open, run } = await panelWorld();
  MeleeRankActivityMgr.INST.risingStarData = { isOpen: true, loopPhase: 4, resetTime: vq_common.servertime.now + DAY };
  await open(PanelConfigs.meleeRankActivity);
  expect(isOpen(PanelConfigs.meleeRankActivity)).toBe(true);
  gg.eventManager.emit('meleeRankActivityClose');
  await run(1);
  expect(isOpen(PanelConfigs.meleeRankActivity)).toBe(false);
});

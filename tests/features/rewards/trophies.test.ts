import { expect, test, vi } from 'vitest';
import { boundingRect, Label, type Node, services, VirtualList, WHITE } from '#engine';
import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { RewardState, Road } from '#src/features/rewards/trophies/Road';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { RewardItemNew } from '#src/ui/cells/RewardItemNew';
import type { ChosePlantData } from '#src/ui/popups/CommonChosePlantPopup/CommonChosePlantPopup';
import { MeleeRank } from '#src/upper/MeleeRank';
import { panelWorld } from '#tests/kit/panelWorld';
import { playerWorld } from '#tests/player/fixture';

const { randomCardNumOrdinary, randomCardNumRare } = ERewardTypes;
const HOME = 'cup/homePageV1';
const CLAIM = 'cup/getCupFreeRewardV2';

const homeOf = (score: number, more: object = {}) => ({
  score,
  maxScore: score,
  pveScorePayState: 0,
  pveScoreRewardStateMap: {},
  resetTime: 9e12,
  ...more,
});

/** A battle ground and an advanced reward on the tier, then a step with all that can be had without a payment. */
const steps = [
  { id: 1, level: 1, levelAward: 0, whether: 1, scoreReward: 1 },
  {
    id: 2,
    level: 2,
    levelAward: 10,
    whether: 0,
    watchReward: '10|1|2',
    showReward: '1|1|30',
    way1: RoadWay.free,
    showAdReward: '1|2|500',
    way2: RoadWay.video,
  },
  {
    id: 3,
    level: 3,
    levelAward: 30,
    whether: 1,
    isReset: 1,
    scoreReward: 2,
    showReward: '1|1|40',
    way1: RoadWay.free,
    watchReward: `${ERewardTypes.battleProps}|${FoodType.pifeng}|1;1|1|60`,
    mapId: 2,
  },
  {
    id: 4,
    level: 4,
    levelAward: 50,
    whether: 0,
    showReward: '1|2|50',
    way1: RoadWay.shop,
    buyShopId: 261,
    watchReward: [`${randomCardNumOrdinary}|3|5`, `${randomCardNumRare}|2|4`, `${randomCardNumOrdinary}|12|15`].join(
      ';',
    ),
  },
];

test.each([
  [0, 0],
  [5, 385 / 2],
  [10, 385],
  [30, 2 * 385],
  // A tier with rewards is wide.
  [40, 2 * 385 + 1035 / 2],
  [50, 2 * 385 + 1035],
  [999, 2 * 385 + 1035],
])('with %i trophies the road is filled up to %i', async (score, way) => {
  await playerWorld({ tables: { pveScoreConfig: steps } });
  expect(new Road(homeOf(score)).walked).toBeCloseTo(way);
});

test('a step that was reached once can be claimed, on the advanced track only with the guide', async () => {
  await playerWorld({ tables: { pveScoreConfig: steps } });
  const road = new Road(homeOf(3, { maxScore: 10, pveScoreRewardStateMap: { 2: '[2]' } }));
  const states = () =>
    [RoadWay.free, RoadWay.video, RoadWay.guide].map((way) => RewardState[road.stateOf(steps[1]!, { way })]);
  expect(states()).toEqual(['ready', 'taken', 'locked']);
  road.home.pveScorePayState = 1;
  expect(states()).toEqual(['ready', 'taken', 'ready']);
  expect(RewardState[road.stateOf(steps[2]!, { way: RoadWay.free })]).toBe('ahead');
});

test('a road that was opened without a network loads by itself once it is back', async () => {
  const { open, run, server } = await panelWorld({ tables: { pveScoreConfig: steps } });
  server.answer(HOME, homeOf(10));
  server.spoil(HOME, 'refuse', 'refuse');
  const list = (await open(PanelConfigs.trophyReward)).descendant('_scrollView')!.needComponent(VirtualList);
  await run(2);
  expect(list.count).toBe(0);
  await run(12);
  expect(list.count).toBeGreaterThan(0);
});

async function openRoad(score: number, more: object = {}) {
  const world = await panelWorld({ tables: { pveScoreConfig: steps } });
  const { open, server } = world;
  server.answer(HOME, homeOf(score, more));
  const panel = await open(PanelConfigs.trophyReward);
  const list = panel.descendant('_scrollView')!.needComponent(VirtualList);
  await world.run(1);
  /** The cells of a step, the free ones first. */
  const cells = (i: number): Node[] => {
    list.scrollToRow(i);
    const rows = ['_freeRewards', '_guideRewards'].flatMap((name) => list.rowAt(i)!.descendant(name)!.children);
    return rows.filter(({ active }) => active).map((row) => row.descendant('_btAward')!);
  };
  const caption = (cell: Node): string => cell.parent!.descendant('_type')!.needComponent(Label).text;
  return { ...world, panel, cells, caption };
}

test('the mark of the trophies stays at its place of the road when the window changes its size', async () => {
  const { panel } = await openRoad(20);
  const list = panel.descendant('_scrollView')!.needComponent(VirtualList);
  const place = (): number => boundingRect(panel.descendant('_spLevel')!).x - boundingRect(list.rowAt(1)!).x;
  const before = place();
  services.screen.fit(844, 390);
  expect(place()).toBeCloseTo(before);
});

test('a claim whose reply is lost is credited once, and its battleground is stored under its own id', async () => {
  const { cells, caption, catchOpenings, run, server, tap } = await openRoad(40);
  const opened = catchOpenings();
  server.answer(CLAIM, {
    rewards: [{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 40 }],
    pveScoreRewardStateMap: { 3: '[1]' },
    cupFreeRewardsNotReceived: false,
  });
  server.spoil(CLAIM, 'lose');
  const [, free] = cells(2);
  tap(free!);
  await run(0.3);
  tap(free!);
  await run(12);
  expect(opened.map(({ panel }) => panel)).toEqual([PanelConfigs.commonGotTips]);
  expect(server.to(CLAIM).map(({ body }) => [body.id, body.rewardId])).toEqual([
    [3, RoadWay.free],
    [3, RoadWay.free],
  ]);
  expect(gg.userMgr.getPlayerMap()).toContain(2);
  expect(caption(cells(2)[1]!)).toBe('已领取');
});

test('rewards of the advanced track ask for the guide, then for the plant of choice', async () => {
  const locked = await openRoad(20);
  locked.tap(locked.cells(1)[2]!);
  expect(locked.toasts).toEqual(['请解锁高级奖杯指南']);

  const { catchOpenings, cells, run, server, tap } = await openRoad(20, { pveScorePayState: 1 });
  const opened = catchOpenings();
  tap(cells(1)[2]!);
  await run(0.3);
  expect([opened[0]!.panel, server.to(CLAIM)]).toEqual([PanelConfigs.CommonChosePlantPopup, []]);
  (opened[0]!.data as ChosePlantData).callback(7);
  await run(1);
  expect(server.to(CLAIM)[0]!.body).toMatchObject({ id: 2, rewardId: RoadWay.guide, plantId: 7 });
});

test.each([
  [5, true],
  [20, false],
])('with the guide and %i trophies, a reward of the advanced track has a lock: %s', async (score, isLocked) => {
  const { cells } = await openRoad(score, { pveScorePayState: 1 });
  const locks = cells(1).map((cell) => cell.parent!.descendant('_spLock')!.active);
  expect(locks).toEqual([false, false, isLocked]);
});

test('the number of a tier is white once the tier is reached', async () => {
  const { panel } = await openRoad(20);
  const list = panel.descendant('_scrollView')!.needComponent(VirtualList);
  const tints = [0, 2].map((i) => {
    list.scrollToRow(i);
    const step = list.rowAt(i)!;
    return [step.descendant('_tier')!.need('label'), step.descendant('_labTier')!].map(({ tint }) => tint === WHITE);
  });
  expect(tints).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('a prop among the rewards of a tier has a tag', async () => {
  const { cells } = await openRoad(20);
  const tags = cells(2).map((cell) => cell.parent!.descendant('_kind')!.active);
  expect(tags).toEqual([false, false, true, false]);
});

test('random plants are shown in the colour of their rarity, and in gold when there are many copies', async () => {
  const { cells, run } = await openRoad(20);
  const shown = cells(3).slice(1);
  await run(0.2);
  const colors = shown.map((cell) => cell.parent!.descendant('rewardItemNew')!.needComponent(RewardItemNew).background);
  expect(colors.map(({ index }) => index)).toEqual([0, 1, 2]);
});

test('the purchase page closes once its offer is bought', async () => {
  const { cells, panel, run, tap } = await openRoad(50);
  vi.spyOn(MallRequest.prototype, 'toPay').mockImplementation(({ success }) => success?.({ error: 0 }));
  tap(cells(3)[0]!);
  await run(0.5);
  const handle = panel.descendant('_btPull')!;
  expect(handle.activeInTree).toBe(true);
  tap(panel.descendant('_btPay')!);
  await run(0.5);
  expect(handle.activeInTree).toBe(false);
});

test.each([
  [3, false],
  [4, true],
])('in phase %i the road marks where a season begins: %s', async (phase, isMarked) => {
  vi.spyOn(MeleeRank.prototype, 'loopPhase', 'get').mockReturnValue(phase);
  const { panel } = await openRoad(20);
  const list = panel.descendant('_scrollView')!.needComponent(VirtualList);
  list.scrollToRow(2);
  expect(list.rowAt(2)!.descendant('_resetImg')!.active).toBe(isMarked);
});

test('the end of the season closes the road, once', async () => {
  vi.spyOn(MeleeRank.prototype, 'loopPhase', 'get').mockReturnValue(4);
  const { isOpen, open, run, server, toasts } = await panelWorld({ tables: { pveScoreConfig: steps } });
  server.answer(HOME, homeOf(20, { resetTime: vq_common.servertime.now + 3000 }));
  await open(PanelConfigs.trophyReward);
  expect(isOpen(PanelConfigs.trophyReward)).toBe(true);
  await run(6);
  expect([isOpen(PanelConfigs.trophyReward), toasts]).toEqual([false, ['赛季已结束']]);
});

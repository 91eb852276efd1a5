import { expect, test, vi } from 'vitest';
import type { Node } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { EnoughType, PaidBy } from '#src/enums/GameConfigs';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';

const { enoughView, enterForever, lookAtRight, perfectView, reLifeOfgetLifeCard, useAdCard, usePropCard } =
  PanelConfigs;
const { ADFREE, lookRightCard, PACKET, PERFECTSTART, perfectAdCard, SUNCARD } = EAwardType;
const usedData = { useTime: 0, useAllTime: 0 };

/** A player in an adventure who has two of this item, or as many as `count` says. */
async function inRun(item: EAwardType, count = 2) {
  const world = await panelWorld({ mode: GAMEMODE.nomal });
  vq_common.platform._init();
  gg.gameMgr.resetGameData();
  gg.gameMgr.setIsFreeWatch(true);
  gg.userMgr.addPropNum(item, count);
  const granted = vi.fn();
  gg.eventManager.on('WindowWatchRight', granted);
  return { ...world, granted, stock: () => gg.userMgr.getPropNum(item) };
}

type World = Awaited<ReturnType<typeof inRun>>;

const offers: [what: string, item: EAwardType, open: (world: World) => Promise<Node>][] = [
  ['a revival', PACKET, ({ open, granted: fn }) => open(reLifeOfgetLifeCard, { propID: PACKET, usedData, fn })],
  ['a revival elsewhere', PACKET, ({ open, granted: fn }) => open(usePropCard, { propID: PACKET, usedData, fn })],
  [
    'sunshine',
    SUNCARD,
    ({ open, granted: cb }) => open(enoughView, { type: EnoughType.ToPlant, propsId: SUNCARD, cb }),
  ],
  ['a look at the opponent', lookRightCard, ({ open }) => open(lookAtRight)],
  ['a perfect start', perfectAdCard, ({ open, granted: cb }) => open(perfectView, { cb })],
];

test.each(offers)('%s is granted once, however fast the player taps', async (_what, item, open) => {
  const world = await inRun(item);
  const { granted, run, stock, tap } = world;
  const panel = await open(world);
  const use = panel.descendant('_btUse')!;
  const video = panel.descendant('_btVideo')!;
  const isPaidByVideo = video.active;
  tap(video);
  tap(use);
  await run(0.3);
  tap(use);
  tap(video);
  await run(1);
  expect([granted.mock.calls.length, stock()]).toEqual([1, isPaidByVideo ? 2 : 1]);
});

test.each(offers)(
  'a player may share the game for %s in place of a missing video, unless they have declined',
  async (_what, item, open) => {
    const world = await inRun(item, 0);
    const { granted, run, tap } = world;
    const play = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockReturnValue();
    for (const hasDeclined of [true, false]) {
      const panel = await open(world);
      tap(panel.descendant('_btVideo')!);
      if (hasDeclined) tap(panel.descendant('_btClose')!);
      await run(1);
      const { error, reward } = play.mock.lastCall![0];
      error?.();
      await run(1);
      reward?.();
      expect(granted).toHaveBeenCalledTimes(hasDeclined ? 0 : 1);
    }
  },
);

test.each([
  ['a revival', reLifeOfgetLifeCard, ['_btNo', '_btUse']],
  ['the endless mode', enterForever, ['_btNo', '_btOK']],
] as const)('a tap that was meant for the fight doesn’t answer the offer of %s', async (_what, panel, buttons) => {
  const { open, run, tap } = await inRun(PACKET);
  const answer = vi.fn();
  const node = await open<unknown>(panel, { propID: PACKET, usedData, fn: answer, fnNo: answer });
  for (const answers of [0, 1]) {
    for (const name of buttons) tap(node.descendant(name)!);
    expect(answer).toHaveBeenCalledTimes(answers);
    await run(1);
  }
});

test('the first-aid kit is offered for a revival also to a player without one, who is told that it is missing', async () => {
  const { granted: fn, open, run, tap, toasts } = await inRun(SUNCARD);
  const panel = await open(reLifeOfgetLifeCard, { propID: PACKET, usedData, fn });
  await run(1);
  tap(panel.descendant('_btUse')!);
  expect([toasts, fn.mock.calls.length]).toEqual([['道具不足!'], 0]);
});

test.each([0, 2])('with %i first-aid kits, the world boss leaves one way to a revival', async (count) => {
  const { open } = await inRun(PACKET, count);
  const panel = await open(usePropCard, { propID: PACKET, usedData });
  const ways = ['_btUse', '_btVideo'].filter((name) => panel.descendant(name)!.active);
  expect(ways).toEqual([count > 0 ? '_btUse' : '_btVideo']);
});

test('a share that counts late closes the offer that the player has opened again meanwhile', async () => {
  const { granted: cb, isOpen, open, run, tap } = await inRun(SUNCARD);
  const play = vi.spyOn(vq_common.platform, 'showRewardedVideoAd').mockReturnValue();
  const ask = () => open(enoughView, { type: EnoughType.ToPlant, propsId: SUNCARD, cb });
  tap((await ask()).descendant('_btVideo')!);
  const { error, reward } = play.mock.lastCall![0];
  error?.();
  await run(1);
  await ask();
  reward?.();
  await run(1);
  expect([cb.mock.calls.length, isOpen(enoughView)]).toEqual([1, false]);
});

test('a free look at the opponent that the scout has offered isn’t free again after a reload', async () => {
  const { granted, open, run, tap } = await inRun(lookRightCard);
  gg.gameMgr.setIsFreeWatch(false);
  tap((await open(lookAtRight)).descendant('_btVideo')!);
  await run(1);
  gg.gameMgr.resetGameData(null, null, gg.userMgr.getGameData());
  expect([granted.mock.calls.length, gg.gameMgr.getIsFreeWatch()]).toEqual([1, true]);
});

test('an offer’s callback learns whether an item or an ad-free card has paid for it', async () => {
  const { granted: cb, open, panelOf, run, tap } = await inRun(SUNCARD);
  const ask = () => open(enoughView, { type: EnoughType.ToRefresh, propsId: SUNCARD, cb });
  tap((await ask()).descendant('_btUse')!);
  await run(1);
  gg.userMgr.addPropNum(ADFREE, 1);
  await gg.panelRouter.loadAsync(useAdCard);
  tap((await ask()).descendant('_btVideo')!);
  await run(1);
  tap(panelOf(useAdCard).descendant('_btUse')!);
  await run(1);
  expect(cb.mock.calls).toEqual([[PaidBy.item], [PaidBy.adFreeCard]]);
});

test.each([
  [PACKET, ['2140 2_1_1_0_4', '507 2_1_1_4', '2141 2', '508 2_1_1_4']],
  [SUNCARD, ['2131 2_3', '501 2_1_1_0_4_8', '2132 2', '502 2_1_1_0_4_8']],
  [PERFECTSTART, ['2134 2_1_1_0_4_3', '503 2_1_1_0_4_8', '2135 2_3', '504 2_1_1_0_4_8']],
])('operators hear what item %i was offered for, and that a video brought it', async (propID, expected) => {
  const { open, run, tap } = await inRun(PACKET, 0);
  Object.assign(gg.gameMgr, { roundData: [RoundResult.won, RoundResult.lost], AllGetYgNum: 3 });
  gg.gameMgr.setJBNum(8);
  gg.gameMgr.subLifeNum(gg.gameMgr.getLifeNum() - 4);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  tap((await open(usePropCard, { propID, usedData })).descendant('_btVideo')!);
  await run(1);
  const sent = reports.mock.calls.map(([id, , text]) => `${id} ${text}`);
  expect(sent.filter((report) => !report.startsWith(`${ReportDef.ver2_9_90Port5}`))).toEqual(expected);
});

test('a double tap on a video button doesn’t spend an ad-free card unasked', async () => {
  const { granted: cb, open, panelOf, run, stock, tap } = await inRun(ADFREE);
  await gg.panelRouter.loadAsync(useAdCard);
  tap((await open(enoughView, { type: EnoughType.ToPlant, propsId: SUNCARD, cb })).descendant('_btVideo')!);
  for (const left of [2, 1]) {
    await run(0.3);
    tap(panelOf(useAdCard).descendant('_btUse')!);
    expect(stock()).toBe(left);
  }
});

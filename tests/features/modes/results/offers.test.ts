import { expect, test, vi } from 'vitest';
import type { Node } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { EnoughType, PaidBy } from '#src/enums/GameConfigs';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';

const { enoughView, lookAtRight, perfectView, reLifeOfgetLifeCard, useAdCard, usePropCard } = PanelConfigs;
const { ADFREE, lookRightCard, PACKET, perfectAdCard, SUNCARD } = EAwardType;
const usedData = { useTime: 0, useAllTime: 0 };

/** In an adventure, with two of an item. */
async function inRun(item: EAwardType) {
  const world = await panelWorld({ mode: GAMEMODE.nomal });
  vq_common.platform._init();
  gg.gameMgr.resetGameData();
  gg.gameMgr.setIsFreeWatch(true);
  gg.userMgr.addPropNum(item, 2);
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
  tap(video);
  tap(use);
  await run(0.3);
  tap(use);
  tap(video);
  await run(1);
  expect([granted.mock.calls.length, stock()]).toEqual([1, 2]);
});

test('who helped the player out hears how that was paid', async () => {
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

test('a double tap on what a video brings spends no card in its place', async () => {
  const { granted: cb, open, panelOf, run, stock, tap } = await inRun(ADFREE);
  await gg.panelRouter.loadAsync(useAdCard);
  tap((await open(enoughView, { type: EnoughType.ToPlant, propsId: SUNCARD, cb })).descendant('_btVideo')!);
  for (const left of [2, 1]) {
    await run(0.3);
    tap(panelOf(useAdCard).descendant('_btUse')!);
    expect(stock()).toBe(left);
  }
});

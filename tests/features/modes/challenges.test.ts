import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SubPkgMgr } from '#src/start/packages/SubPkgMgr';
import { panelWorld } from '#tests/kit/panelWorld';

const hubPanel = PanelConfigs.CopyActivityEntrance;

async function inHub({ cups = 99_999 }: { cups?: number } = {}) {
  const world = await panelWorld({ server: { userCupNum: cups, userMaxCupNum: cups } });
  const hub = await world.open(hubPanel);
  const asked = world.catchOpenings();
  const choose = (name: string): void => world.tap(hub.need(`content/${name}`).descendant('dtu')!);
  return { ...world, hub, asked, choose };
}

test('a locked mode says what unlocks it', async () => {
  const { choose, toasts, asked, hub } = await inHub({ cups: 0 });
  const card = hub.need('content/worldBoss');
  expect(card.descendant('closed')!.active).toBe(true);
  const conditionOf = (name: string): string =>
    hub.need(`content/${name}`).descendant('why')!.needComponent(Label).text;
  expect(conditionOf('worldBoss')).toMatch(/^开启条件 \d+大局$/);
  expect(conditionOf('tower')).toMatch(/^开启条件 \d+奖杯$/);
  choose('worldBoss');
  expect(toasts).toEqual([expect.stringMatching(/^世界Boss\d+.*解锁$/)]);
  expect(asked).toEqual([]);
});

test('the hub takes no second tap until the tower’s page has opened or failed', async () => {
  const { asked, choose, run } = await inHub();
  // The blocker is a module.
  await gg.tzUtils.showBlock();
  gg.tzUtils.hideBlock();
  const blocker = findCanvas()!.need('_bkNode_block');
  choose('tower');
  await run(0.1);
  expect(blocker.active).toBe(true);
  const failed = asked[0]!.shown as (error: Error) => void;
  failed(new Error('offline'));
  await run(0.1);
  expect(blocker.active).toBe(false);
});

test('the hub loads what its modes need before one is chosen', async () => {
  const { run } = await inHub();
  await run(1);
  expect(SubPkgMgr.Inst.pkgLoaded(BundleConfigs.ResLaterLoad)).toBe(true);
});

test('the way back from the tournament leads to the hub', async () => {
  const { choose, isOpen, run } = await inHub();
  vi.spyOn(PeakBattleMgr.Inst, 'openPeakBattleActivity').mockImplementation((opened) => {
    vi.spyOn(gg.panelRouter, 'isShow').mockReturnValueOnce(true);
    opened?.();
  });
  choose('dianfeng');
  await run(0.5);
  expect(isOpen(hubPanel)).toBe(true);
});

import { expect, test, vi } from 'vitest';
import { serverTables as contentTables } from '#content/serverTables';
import { Label, type Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { WelfareCenterMgr } from '#src/features/rewards/welfare/WelfareCenterMgr';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { ServerTables } from '#src/tables/server/index';
import { panelWorld } from '#tests/kit/panelWorld';

const TODAY = 'signIn/signInV1';
const MISSED = 'signIn/supplementarySignInV1';
const rewards = [{ rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 60 }];

/** Opens the sign-in page on the third day, after the player has missed the second one, or both with `isFirstVisit`. */
async function thirdDay({
  isFirstVisit = false,
  tables,
}: {
  isFirstVisit?: boolean;
  tables?: Partial<ServerTables>;
} = {}) {
  const world = await panelWorld({ tables });
  const { open, run, server } = world;
  const signed = (...days: number[]) =>
    server.answer('signIn/homePageV1', {
      userLoginDay: 3,
      signInStateMap: Object.fromEntries(days.map((day) => [day, '1'])),
    });
  if (isFirstVisit) server.answer('signIn/homePageV1', { userLoginDay: 3 });
  else signed(1);
  // Its module takes real time to load.
  await gg.panelRouter.loadAsync(PanelConfigs.sevenView);
  // The lobby knows that a day can be signed, so the welfare centre opens at that page.
  WelfareCenterMgr.Inst.isSignDue = true;
  const panel = await open(PanelConfigs.welfareCenter);
  await run(1);
  const days = (): readonly Node[] => panel.descendant('_award')!.children;
  const button = (day: number) => days()[day - 1]!.descendant('_btDay')!;
  /** What the week shows: + for a day that was taken, ! for one that can be. */
  const week = () =>
    days()
      .map((day) => (day.descendant('_got')!.active ? '+' : day.descendant('_canReward')!.active ? '!' : '.'))
      .join('');
  return { ...world, button, signed, week };
}

test('today and a missed day are signed once each, though their replies are lost', async () => {
  const { button, catchOpenings, run, server, signed, tap, week } = await thirdDay();
  expect(week()).toBe('+!!...');
  const opened = catchOpenings();
  for (const path of [TODAY, MISSED] as const) {
    server.answer(path, { rewards });
    server.spoil(path, 'lose');
  }
  tap(button(2));
  await run(0.3);
  tap(button(3));
  await run(12);
  expect([opened.length, server.to(TODAY).length, server.to(MISSED)[0]!.body.days]).toEqual([1, 0, '2']);
  signed(1, 2);
  (opened[0]!.data as { callback(): void }).callback();
  await run(1);
  expect([week(), WelfareCenterMgr.Inst.isHaveSignReward()]).toEqual(['++!...', true]);

  tap(button(3));
  await run(12);
  expect([opened.length, WelfareCenterMgr.Inst.isHaveSignReward()]).toEqual([2, false]);
});

test('a table that numbers its days and has nothing special for newcomers shows what each day brings', async () => {
  const signInConfig = contentTables.signInConfig.map((row) => ({ ...row, days: Number(row.days), type1: null }));
  const { button } = await thirdDay({ tables: { signInConfig } });
  expect(button(1).parent!.descendant('_name')!.needComponent(Label).text).toBe(signInConfig[0]!.name);
});

test('a player who has never signed sees the days, though the server sends no record of them', async () => {
  const { week } = await thirdDay({ isFirstVisit: true });
  expect(week()).toBe('!!!...');
});

test('a refused day stays open, and so do the others', async () => {
  const { button, catchOpenings, run, server, tap, week } = await thirdDay();
  const opened = catchOpenings();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  server.answer(TODAY, { error: 3, msg: '暂时不能签到' });
  server.answer(MISSED, { rewards });
  tap(button(3));
  await run(2);
  expect([week(), WelfareCenterMgr.Inst.isHaveSignReward(), opened.length]).toEqual(['+!!...', true, 0]);
  expect(reports).toHaveBeenCalledWith(ReportDef.P20102, '', '3_3');
  tap(button(2));
  await run(1);
  expect(opened).toHaveLength(1);
});

test('a day that can’t be signed tells what it brings: one reward in its window, several in a bubble', async () => {
  const { button, catchOpenings, panelOf, run, tap } = await thirdDay();
  const opened = catchOpenings();
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  tap(button(4));
  await run(0.3);
  expect([opened.length, opened[0]?.panel]).toEqual([1, PanelConfigs.commonItemInfo]);
  const page = panelOf(PanelConfigs.welfareCenter);
  tap(page.descendant('_last')!.descendant('_btDay')!);
  await run(0.3);
  expect([opened.length, page.descendant('_bubble')!.active]).toEqual([1, true]);
  expect(reports).toHaveBeenCalledWith(ReportDef.P20103, expect.any(String), '3_7');
  // The next tap only closes the bubble.
  tap(button(4));
  await run(0.3);
  expect([opened.length, page.descendant('_bubble')!.active]).toEqual([1, false]);
});

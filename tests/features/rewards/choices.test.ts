import { expect, test, vi } from 'vitest';
import { ScrollView, Toggle, wait } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import {
  OptionalCompensationMgr,
  OptionalCompensationSelType,
} from '#src/features/rewards/choices/OptionalCompensationMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const { allNormal, allRare, haveSuper } = OptionalCompensationSelType;

test('items for plants of choice are loaded once, and can be exchanged for the chosen plant', async () => {
  const { isOpen, open, run, server, tap, toasts } = await panelWorld();
  const mgr = OptionalCompensationMgr.Inst;
  server.answer('itemSpend/homePageV1', { selfSelectAllNormalItemNum: 12, selfSelectExistedSuperRareItemNum: 3 });
  mgr.getHomePage();
  mgr.getHomePage();
  await run(1);
  expect([mgr.kinds, server.to('itemSpend/homePageV1').length]).toEqual([[haveSuper, allNormal], 1]);

  const panel = await open(PanelConfigs.optionalCompensation);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const kinds = panel.descendant('_kinds')!;
  expect(kinds.children.filter(({ active }) => active).map(({ name }) => Number(name))).toEqual([allNormal, haveSuper]);
  const ten = panel.descendant('_btPick#10')!;
  expect(ten.opacity).toBeLessThan(255);
  tap(kinds.need(String(allNormal)));
  await run(0.3);
  expect(ten.opacity).toBe(255);
  tap(ten);
  await run(0.3);
  expect(toasts).toEqual(['未选择精灵']);

  server.answer('itemSpend/spendSelfSelectedItemV1', {
    rewardInfoBeans: [{ rewardType: 2, detailRewardType: ActionPlant.apple, rewardNum: 10 }],
  });
  panel.descendant('plants')!.descendant('content')!.children[0]!.needComponent(Toggle).checked = true;
  tap(ten);
  await run(1);
  expect(server.to('itemSpend/spendSelfSelectedItemV1')[0]!.body).toMatchObject({ spendNum: 10, itemId: 67 });
  expect([mgr.getItemRewardNum(allNormal), isOpen(PanelConfigs.commonGotTips)]).toEqual([2, true]);
});

test('another kind of item begins at the top of its plants, and a choice for one doesn’t count for the other', async () => {
  const { open, run, server, tap, toasts } = await panelWorld();
  for (const kind of [allNormal, allRare] as const) OptionalCompensationMgr.Inst.rewardData.set(kind, 5);
  const panel = await open(PanelConfigs.optionalCompensation);
  const plants = panel.descendant('plants')!.descendant('content')!.children;
  tap(plants[1]!);
  expect(plants.map((row) => row.needComponent(Toggle).checked).indexOf(true)).toBe(1);
  const scroll = panel.descendant('plants')!.needComponent(ScrollView);
  scroll.scrollToBottom();
  expect(scroll.offset.y).toBeGreaterThan(100);
  await run(0.3);
  tap(panel.descendant('_kinds')!.need(String(allNormal)));
  await run(0.3);
  tap(panel.descendant('_btPick#1')!);
  await run(0.3);
  expect([scroll.offset.y, toasts, server.to('itemSpend/spendSelfSelectedItemV1')]).toEqual([0, ['未选择精灵'], []]);
});

test('an impatient player doesn’t use up a second item while the window with the first one’s plant is loading', async () => {
  const { open, run, server, tap } = await panelWorld();
  OptionalCompensationMgr.Inst.rewardData.set(allRare, 5);
  server.answer('itemSpend/spendSelfSelectedItemV1', {
    rewardInfoBeans: [{ rewardType: 2, detailRewardType: ActionPlant.apple, rewardNum: 1 }],
  });
  const panel = await open(PanelConfigs.optionalCompensation);
  tap(panel.descendant('plants')!.descendant('content')!.children[1]!);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockImplementationOnce(() => wait(3000));
  for (let i = 0; i < 3; i++) {
    tap(panel.descendant('_btPick#1')!);
    await run(0.3);
  }
  expect(server.to('itemSpend/spendSelfSelectedItemV1')).toHaveLength(1);
});

test('what was used up on another device isn’t offered any longer', async () => {
  const { run, server } = await panelWorld();
  const mgr = OptionalCompensationMgr.Inst;
  server.answer('itemSpend/homePageV1', { selfSelectAllNormalItemNum: 12, selfSelectExistedSuperRareItemNum: 0 });
  mgr.getHomePage();
  await run(1);
  server.answer('itemSpend/homePageV1', { selfSelectAllNormalItemNum: 0, selfSelectExistedSuperRareItemNum: 3 });
  mgr.getHomePage();
  await run(1);
  expect(mgr.kinds).toEqual([haveSuper]);
});

import { expect, test } from 'vitest';
import { pressWayOut } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { coverScreen, panelWorld } from '#tests/kit/panelWorld';

test('the back key closes the top window, then the page below, and nothing that a finger can’t reach', async () => {
  const { open, isOpen, run } = await panelWorld();
  const { gba, commonRuleTips } = PanelConfigs;
  const left = async (): Promise<boolean[]> => {
    pressWayOut();
    await run(0.6);
    return [gba, commonRuleTips].map(isOpen);
  };
  await open(gba);
  await open(commonRuleTips, { tipId: ETipID.pve });
  const lift = coverScreen();
  expect(await left()).toEqual([true, true]);
  lift();
  expect(await left()).toEqual([true, false]);
  expect(await left()).toEqual([false, false]);
});

test('the back key closes a reward popup', async () => {
  const { isOpen, open, run } = await panelWorld();
  await open(PanelConfigs.commonGotTips, [{ type: EAwardType.GOLD, cardid: null, num: 5 }]);
  await run(1);
  pressWayOut();
  await run(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(false);
});

test.each([
  ['closes a question', {}, []],
  ['gives the only answer to one without a cross', { leftShow: false, closeShow: false }, ['no']],
])('the back key %s', async (_what, shown, answers) => {
  const { isOpen, open, run } = await panelWorld();
  const given: string[] = [];
  await open(PanelConfigs.nomalTipWIndow, { ...shown, fn: () => given.push('yes'), fnNo: () => given.push('no') });
  pressWayOut();
  await run(0.6);
  expect([given, isOpen(PanelConfigs.nomalTipWIndow)]).toEqual([answers, false]);
});

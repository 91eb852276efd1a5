import { expect, test } from 'vitest';
import { pressWayOut } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { panelWorld } from '#tests/kit/panelWorld';

test('the back key closes the top window, then the page below, and nothing that a finger can’t reach', async () => {
  const { open, isOpen, run } = await panelWorld();
  const { gba, commonRuleTips, CommonCardDetails } = PanelConfigs;
  const left = async (): Promise<boolean[]> => {
    pressWayOut();
    await run(0.6);
    return [gba, commonRuleTips, CommonCardDetails].map(isOpen);
  };
  await open(gba);
  await open(commonRuleTips, { tipId: ETipID.pve });
  await open(CommonCardDetails, { cardData: [{ rewardType: 1, rewardDetailType: 1, rewardNum: 1 }] });
  expect(await left()).toEqual([true, true, true]);
  gg.panelRouter.hide({ panel: CommonCardDetails });
  expect(await left()).toEqual([true, false, false]);
  expect(await left()).toEqual([false, false, false]);
});

test('the back key takes a reward that is shown', async () => {
  const { isOpen, open, run } = await panelWorld();
  await open(PanelConfigs.commonGotTips, [{ type: EAwardType.GOLD, cardid: null, num: 5 }]);
  await run(1);
  pressWayOut();
  await run(1);
  expect(isOpen(PanelConfigs.commonGotTips)).toBe(false);
});

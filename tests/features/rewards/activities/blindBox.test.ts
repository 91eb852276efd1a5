import { expect, test, vi } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PRIZES, pathTo, timed } from '#src/features/rewards/activities/blindBox/blindPath';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

test('the light goes twice around and on to its box, faster and then slower', () => {
  for (let box = 0; box < PRIZES; box++) {
    const path = pathTo(box);
    expect([path[0], path[9], path[18], path.at(-1)]).toEqual([0, 0, 0, box]);
    const stays = timed(path).map(({ until }, i, jumps) => until - (jumps[i - 1]?.until ?? 0));
    const middle = stays[10]!;
    expect(middle).toBeLessThan(stays[0]!);
    expect(middle).toBeLessThan(stays.at(-1)! / 5);
  }
});

test.each([null, '_ring', '_prize'])('a box gives its rewards though its panel closes early: %s', async (last) => {
  const { isOpen, open, run, tap, user } = await panelWorld({ server: { diamonds: 30 } });
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const rewards = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.JEWEL, rewardNum: 50 }];
  const panel = await open(PanelConfigs.BlindBox, { rewards, boxColor: 99 });
  tap(panel.descendant('_btStart')!);
  await run(1);
  if (last) {
    while (!panel.descendant(last)!.active) await run(0.1);
    gg.panelRouter.hide({ panel: PanelConfigs.BlindBox });
  }
  expect(user.getServerData().diamonds).toBe(30);
  await run(9);
  expect(user.getServerData().diamonds).toBe(80);
  gg.panelRouter.hide({ panel: PanelConfigs.commonGotTips });
  await run(1);
  expect(isOpen(PanelConfigs.BlindBox)).toBe(false);
});

test('ten plants from a box are the player’s though their page can’t be loaded', async () => {
  const { isOpen, open, run, tap, user } = await panelWorld();
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const rewards = [{ rewardType: ERewardTypes.card, detailRewardType: 3, rewardNum: 1 }];
  const panel = await open(PanelConfigs.BlindBox, { rewards, giftDrawSpecial: 1 });
  vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('no network'));
  tap(panel.descendant('_btStart')!);
  await run(10);
  expect([isOpen(PanelConfigs.commonGotTips), user.getOwnPlant(3)?.id]).toEqual([true, 3]);
});

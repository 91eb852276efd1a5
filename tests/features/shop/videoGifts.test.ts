import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { EVideoScene } from '#src/enums/run';
import { GetDiamond } from '#src/features/shop/packs/videos/GetDiamond';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { panelWorld } from '#tests/kit/panelWorld';
import { servedWorld } from '#tests/kit/servedWorld';

test('operators hear that a player sees the gifts for all videos, and how many of them they have taken', async () => {
  const { open, run, server, user } = await panelWorld();
  user.getServerData().videoNumMap = { [EVideoScene.WatchMovie]: 1000 };
  const rewards = { rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 1 };
  const watchVideoTotalActivityRewardMap = { 1: 1 };
  const claimed = { error: 0, rewards, watchVideoTotalActivityRewardMap };
  server.answer('sevenDayActivity/getWatchVideoTotalActivityRewardV1', claimed);
  await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
  const reports = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  const panel = (await open(PanelConfigs.getDiamond)).needComponent(GetDiamond);
  void panel._onBtNext();
  await run(1);
  expect(reports.mock.calls.map(([id, , text]) => [id, text])).toEqual([
    [22001, expect.anything()],
    [22006, '0_1000'],
    [22007, '1_1000_2'],
  ]);
});

test('the box of the day counts the videos of which only its own page hears', async () => {
  const { open, run, server } = await panelWorld();
  server.answer('sevenDayActivity/getWatchVideoActivityHomePageV1', { userDailyVideoNum: 50 });
  const panel = await open(PanelConfigs.getDiamond);
  await run(0.5);
  expect(panel.descendant('_btBox')!.needComponent(PriceButton).offer).toBe('claim');
});

test('a video counts once for the box of the day, though the page opens before its answer comes', async () => {
  const { open, run, server, user } = await servedWorld();
  server.spoil('video/addUserVideoNumV1', 'lose');
  user.addVideoCount_ForGuanYingHaoLi();
  await run(1);
  await open(PanelConfigs.getDiamond);
  await run(15);
  expect([server.to('video/addUserVideoNumV1').length, user.getServerData().userDailyVideoNum]).toEqual([2, 1]);
});

test('gifts for videos tell which are taken, and how long the next diamonds take', async () => {
  const { open, user } = await panelWorld();
  Object.assign(user.getServerData(), { adBuyDiamondsRemainderNum: 4, watchVideoTotalActivityRewardMap: { 1: 1 } });
  user.lastGetDiamondTime = vq_common.servertime.now;
  const panel = await open(PanelConfigs.getDiamond);
  const textOf = (name: string) => panel.descendant(name)!.getComponentInChildren(Label)!.text;
  expect(['_count', '_btDiamonds'].map(textOf)).toEqual(['已领取', '倒计时:05:00']);
});

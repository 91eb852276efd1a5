import { expect, test } from 'vitest';
import { Label } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';

test('the player can wear only owned frames, and a temporary one only until it expires', async () => {
  const { open, run, server, tap } = await panelWorld();
  const frames = (...own: string[]) => ({ error: 0, userHeadBoxSet: own, userWearHeadBoxId: 101 });
  const ends = { 103: vq_common.servertime.now + 90_000 };
  server.answer('headBox/homePageV1', { ...frames('101', '103'), userHeadBoxExpireTimeMap: ends });
  const panel = await open(PanelConfigs.AvatarFrame);
  const choose = async (place: number) => {
    tap(panel.descendant('_frames')!.descendant('content')!.children[place]!);
    await run(0.3);
    const left = panel.descendant('_timeLeft')!;
    return [panel.descendant('_btWear')!.active, left.active && left.needComponent(Label).text];
  };
  // A frame that is worn, one that the player has for a limited time, and a missing one.
  expect([await choose(0), await choose(1), await choose(2)]).toEqual([
    [false, false],
    [true, '剩余0天0小时1分钟'],
    [false, false],
  ]);
  await choose(1);
  server.answer('headBox/homePageV1', frames('101'));
  await run(95);
  expect([panel.descendant('_btWear')!.active, server.to('headBox/homePageV1').length]).toEqual([false, 2]);
});

test('only a battleground that the player owns can be chosen', async () => {
  const { open, run, tap, toasts, user } = await panelWorld({ server: { userMapSkin: [1, 2] } });
  const panel = await open(PanelConfigs.mapChoose);
  for (const place of [2, 0, 1]) {
    tap(panel.descendant('_maps')!.descendant('content')!.children[place]!);
    await run(0.3);
  }
  expect([toasts, user.getCurrUsedMap()]).toEqual([['限时活动中获取!', '使用中', '使用成功'], 2]);
  expect(gg.panelRouter.isShow({ panel: PanelConfigs.mapChoose })).toBe(true);
});

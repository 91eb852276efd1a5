import { expect, test, vi } from 'vitest';
import { Label } from '#engine';
import { GAMEMODE } from '#src/enums/run';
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
    await run(0.6);
  }
  expect([toasts, user.getCurrUsedMap()]).toEqual([['限时活动中获取!', '使用中', '使用成功'], 2]);
  expect(gg.panelRouter.isShow({ panel: PanelConfigs.mapChoose })).toBe(true);
});

test('a tap on a battleground right after another one does nothing, and makes no sound', async () => {
  const { open, run, tap, user } = await panelWorld({ server: { userMapSkin: [1, 2] } });
  const maps = (await open(PanelConfigs.mapChoose)).descendant('_maps')!.descendant('content')!.children;
  const playEffect = vi.fn();
  gg.audioMgr = { playEffect } as unknown as typeof gg.audioMgr;
  tap(maps[0]!);
  await run(0.3);
  tap(maps[1]!);
  await run(0.1);
  expect([user.getCurrUsedMap(), playEffect.mock.calls.length]).toEqual([1, 1]);
});

test('the window of the battlegrounds gives way to the page that brings one, but not if that can’t be loaded', async () => {
  const { isOpen, open, run, tap } = await panelWorld({ server: { userMapSkin: [1] } });
  const { mapChoose, trophyReward } = PanelConfigs;
  const panel = await open(mapChoose);
  await gg.panelRouter.loadAsync(trophyReward);
  vi.spyOn(gg.panelRouter, 'loadAsync').mockRejectedValueOnce(new Error('offline'));
  const seen: boolean[][] = [];
  for (let tries = 0; tries < 2; tries++) {
    tap(panel.descendant('_maps')!.descendant('content')!.children[1]!);
    await run(1);
    seen.push([trophyReward, mapChoose].map(isOpen));
  }
  expect(seen).toEqual([
    [false, true],
    [true, false],
  ]);
});

test('the way to a battleground leaves the adventure’s page: players come back from the road to the lobby', async () => {
  const { isOpen, open, run, tap } = await panelWorld({ server: { userMapSkin: [1] } });
  const { adventure, mainUiPanel, mapChoose, trophyReward } = PanelConfigs;
  await open(mainUiPanel);
  await open(adventure);
  const panel = await open(mapChoose);
  tap(panel.descendant('_maps')!.descendant('content')!.children[1]!);
  await run(1);
  expect([mainUiPanel, adventure, mapChoose, trophyReward].map(isOpen)).toEqual([true, false, false, true]);
});

test('the ranked rooms offer the same battlegrounds after the adventure’s page was open above them', async () => {
  const { open } = await panelWorld({ mode: GAMEMODE.pvp });
  const offered = async () => {
    const maps = (await open(PanelConfigs.mapChoose)).descendant('_maps')!.descendant('content')!;
    const names = maps.children.map((cell) => cell.descendant('_name')!.needComponent(Label).text);
    gg.panelRouter.hide({ panel: PanelConfigs.mapChoose });
    return names;
  };
  await open(PanelConfigs.pvpView);
  const before = await offered();
  gg.gameMgr.setGameMode(GAMEMODE.nomal);
  await open(PanelConfigs.adventure);
  gg.panelRouter.hide({ panel: PanelConfigs.adventure });
  expect(await offered()).toEqual(before);
});

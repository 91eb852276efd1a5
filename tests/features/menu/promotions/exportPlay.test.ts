import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { LoginProcessMgr } from '#src/start/login/LoginProcessMgr';
import { panelWorld } from '#tests/kit/panelWorld';

const game = { title: '一个很长的名字', icon: 'http://game.test/icon.png', appid: 'other' };

async function offer(games: object[] | null = [game]) {
  const world = await panelWorld();
  const list = vi.spyOn(mpsdk.Ad, 'getExcitationList');
  if (games) list.mockResolvedValue(games as never);
  else list.mockRejectedValue(new Error('none'));
  vi.spyOn(mpsdk.Ad, 'clickSync').mockImplementation((_game, _kind, answered) => answered(true));
  const heard: string[] = [];
  const shareinfo = {
    serial: 2,
    success: () => void heard.push('success'),
    fail: () => void heard.push('fail'),
    closed: () => void heard.push('closed'),
  };
  const isOpen = () => world.isOpen(PanelConfigs.videoExport);
  /** The player comes back to the game, and the login calls what waits for that. */
  const comeBack = () => {
    const login = LoginProcessMgr.Inst;
    const check = login.TryPlayCallBack;
    login.TryPlayCallBack = null;
    check?.({});
  };
  return { ...world, heard, shareinfo, isOpen, comeBack };
}

test('a player who tries the other game for 15 seconds is rewarded, and may try again after less', async () => {
  const { open, tap, run, clock, heard, shareinfo, isOpen, comeBack } = await offer();
  const panel = await open(PanelConfigs.videoExport, { shareinfo });
  const modal = vi.spyOn(vq_common.platform, 'showModal');
  const playEffect = vi.fn();
  gg.audioMgr = { playEffect } as unknown as typeof gg.audioMgr;
  const play = panel.descendant('_btGameOne')!;
  comeBack();
  for (const ms of [14_999, 15_000]) {
    tap(play);
    clock.advance(ms);
    comeBack();
    comeBack();
    await run(0.5);
  }
  expect([heard, isOpen(), modal.mock.calls.length]).toEqual([['success'], false, 1]);
  // only the closing window is heard
  expect(playEffect.mock.calls).toEqual([['main/mainBtn']]);
});

test('a player who has closed the offer gets nothing for coming back later', async () => {
  const { open, tap, run, clock, heard, shareinfo, isOpen, comeBack } = await offer();
  const panel = await open(PanelConfigs.videoExport, { shareinfo });
  tap(panel.descendant('_btGameOne')!);
  tap(panel.descendant('_btClose')!);
  await run(0.5);
  clock.advance(20_000);
  comeBack();
  expect([heard, isOpen()]).toEqual([['closed'], false]);
});

test.each([{ games: null }, { games: [] }])(
  'with no game to try (%o), the reward comes for a share',
  async ({ games }) => {
    const { open, run, shareinfo, isOpen } = await offer(games);
    const share = vi.spyOn(vq_common.rule_shareorvideo, 'shareGet').mockImplementation(() => {});
    await open(PanelConfigs.videoExport, { shareinfo }).catch(() => {});
    await run(0.5);
    expect([share.mock.calls, isOpen()]).toEqual([[[shareinfo, false]], false]);
  },
);

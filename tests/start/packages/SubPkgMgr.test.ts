import { expect, test, vi } from 'vitest';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { SubPkgMgr } from '#src/start/packages/SubPkgMgr';
import { upper } from '#src/upper/index';
import { startedGame } from '#tests/start/fixture';

test('all callers who asked for a bundle are called once, in order, when it has loaded at last', async () => {
  const { state, pass } = startedGame();
  const calls: string[] = [];
  state.isOffline = true;
  SubPkgMgr.Inst.checkSub('resGameView', () => calls.push('first'), true);
  SubPkgMgr.Inst.preLoadSub('resGameView', () => calls.push('second'));
  await pass(1900);
  SubPkgMgr.Inst.checkSub('resGameView', () => calls.push('third'));
  expect([calls, state.loads.length, state.isOverlaid]).toEqual([[], 2, true]);
  state.isOffline = false;
  await pass(5000);
  expect([calls, state.loads.length, state.isOverlaid]).toEqual([['first', 'second', 'third'], 3, false]);
});

test('a released bundle is loaded again, a loaded one answers at once', async () => {
  const { state, pass } = startedGame();
  SubPkgMgr.Inst.loadSub('pvp');
  await pass(100);
  let isReady = false;
  SubPkgMgr.Inst.checkSub('pvp', () => {
    isReady = true;
  });
  expect(isReady).toBe(true);
  upper.packages.unAddSub('pvp');
  expect(SubPkgMgr.Inst.pkgLoaded('pvp')).toBe(false);
  SubPkgMgr.Inst.checkSub('pvp');
  await pass(100);
  expect([SubPkgMgr.Inst.pkgLoaded('pvp'), state.loads]).toEqual([true, ['pvp']]);
});

test('on Huawei, only what is loaded in advance starts the game anew when it fails, and no page does', async () => {
  const { state, pass } = startedGame();
  vi.spyOn(vq_adapter.inst, 'onHuaWei').mockReturnValue(true);
  const clear = vi.spyOn(vq_common.platform, 'delHistoryRes').mockReturnValue();
  state.isOffline = true;
  SubPkgMgr.Inst.checkSub('resGameView');
  await pass(1500);
  expect([state.loads.length, clear.mock.calls.length]).toEqual([2, 0]);
  SubPkgMgr.Inst.preLoadSub('pvp');
  await pass(100);
  expect(clear).toHaveBeenCalledOnce();
});

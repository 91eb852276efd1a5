import { expect, test } from 'vitest';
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

import { expect, test } from 'vitest';
import { Label } from '#engine';
import type { RunResult } from '#src/battle/run/settlement';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { panelWorld } from '#tests/kit/panelWorld';

const { commonGotTips, gameOver, mainUiPanel } = PanelConfigs;

const item = (detailRewardType: EAwardType, rewardNum: number): ServerReward => ({
  rewardType: ERewardTypes.props,
  detailRewardType,
  rewardNum,
});

async function ended({ runs = 9, ...changes }: Partial<RunResult> & { runs?: number } = {}) {
  const world = await panelWorld({ mode: GAMEMODE.nomal, save: { dVer: '2.0.0', roundAllNum: runs } });
  gg.gameMgr.resetGameData();
  const result: RunResult = {
    ...{ s: 7, b: 2, p: 0, getJb: 14, rewardData: [item(EAwardType.GOLD, 300), item(EAwardType.PASSEXP, 5)] },
    ...{ rightPreGetInfoArr: [], roundData: [2, 2, 0], endlessRewardInfoBeans: [], endlessLayers: 0 },
    ...{ settlementData: { cupNum: 14, baseTrophy: 12, winningStreak: 2, maxStreak: 3 } },
    ...{ multipleEndlessRewardInfoBeans: [], ...changes },
  };
  // Modules take real time to load, and so do curtains.
  gg.tzUtils.showCommonAni = (_isOpen, done) => done?.();
  for (const next of [commonGotTips, mainUiPanel]) await gg.panelRouter.loadAsync(next);
  const panel = await world.open(gameOver, result);
  return { ...world, panel, result };
}

test('the run is counted when its result shows, and leaving credits its rewards once', async () => {
  const { isOpen, panel, panelOf, run, tap, user } = await ended();
  expect([user.getAllRoundNum(), user.getGameData()]).toEqual([10, null]);
  await run(2);
  expect(panel.descendant('_trophies')!.getComponentInChildren(Label)!.text).toBe('+12');
  const gold = user.JB;
  const next = panel.descendant('_btHide')!;
  tap(next);
  await run(0.3);
  tap(next);
  await run(2);
  expect([isOpen(commonGotTips), user.JB - gold]).toEqual([true, 300]);
  tap(panelOf(commonGotTips).descendant('_btClose') ?? panelOf(commonGotTips));
  await run(3);
  expect([isOpen(gameOver), isOpen(mainUiPanel), gg.gameMgr.getGameMode()]).toEqual([false, true, GAMEMODE.main]);
});

test('newcomers get no experience for the pass book; a run without rewards leads straight to the lobby', async () => {
  const { isOpen, panel, result, run, tap } = await ended({ runs: 3, rewardData: [item(EAwardType.PASSEXP, 5)] });
  expect(result.rewardData).toEqual([]);
  tap(panel.descendant('_btHide')!);
  await run(1);
  expect([isOpen(gameOver), isOpen(mainUiPanel)]).toEqual([false, true]);
});

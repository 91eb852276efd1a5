import { expect, test } from 'vitest';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { startedGame, TestPanel } from '#tests/start/fixture';

const player = {
  is011PrePlayer: () => false,
  hasGuide: (type: GUIDETYPE) => type === GUIDETYPE.SELL,
  getGuideStepNew: () => 7,
};

test.each([
  ['the stored step', GUIDETYPE.NEWUSER, false, -1, { g_step: 7, isTemp: false }],
  ['the step after it', GUIDETYPE.NEWUSER, true, -1, { g_step: 8, isTemp: false }],
  ['the first step', GUIDETYPE.SHOPFOOD, false, -1, { g_step: 0, isTemp: false }],
  ['a fixed step, also when done', GUIDETYPE.SELL, true, 3, { g_step: 4, isTemp: true }],
  ['nothing when done', GUIDETYPE.SELL, false, -1, null],
  ['nothing without a step', GUIDETYPE.PLANTHECHENG, false, -1, null],
])('the tutorial opens at %s', async (_what, type, advance, step, expected) => {
  const { pass } = startedGame({ panels: [PanelConfigs.GuideNew], player });
  plug({ guide: new Tutorial() });
  let shown = 0;
  const opens = ViewMgr.Inst.showGudieNew(type, () => shown++, advance, undefined, step);
  await pass(200);
  expect([opens, shown]).toEqual([expected !== null, 1]);
  expect(TestPanel.shown).toEqual(expected ? [{ g_Type: type, parmData: undefined, ...expected }] : []);
});

test('no tutorial opens during a replay', () => {
  startedGame({ player });
  plug({ guide: new Tutorial() });
  gg.gameMgr.setGameMode(GAMEMODE.peak_replay);
  expect(ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER)).toBe(false);
});

import { expect, test, vi } from 'vitest';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import { BattleStep, ReportMgr } from '#src/start/reports/ReportMgr';
import { startedGame } from '#tests/start/fixture';

function reports(runs: number, round: number) {
  startedGame({ player: { getAllRoundNum: () => runs } });
  vi.spyOn(gg.gameMgr, 'getRound').mockReturnValue(round);
  const sent: unknown[][] = [];
  vi.spyOn(vq_common.mpsdk, 'reportEvent').mockImplementation((id, _version, text) => void sent.push([id, text]));
  return sent;
}

test('reports tell how far the player is, and what a battle step belongs to', () => {
  const sent = reports(3, 5);
  ReportMgr.inst.reportGameEvent(19901, true, 7, 9);
  ReportMgr.inst.reportEvent(19801, 7);
  ReportMgr.inst.reportBattleEvent(BattleStep.prepared, 'a', 'b');
  ReportMgr.inst.reportBattleEvent(BattleStep.roundOver);
  expect(sent).toEqual([
    [19901, '3_5_7_9'],
    [19801, '3_7'],
    [103052, 'a_b'],
    [103043, ''],
  ]);
});

test.each([
  [10, [1, 2]],
  [11, [1]],
])('after %i runs only some reports are still sent', (runs, expected) => {
  const sent = reports(runs, 0);
  ReportMgr.inst.reportGameEvent(1);
  ReportMgr.inst.reportEvent(2);
  ReportMgr.inst.reportBattleEvent(BattleStep.shopOpens);
  expect(sent.map(([id]) => id)).toEqual(expected);
});

test('a report that may not repeat goes out once for each state of progress', () => {
  const sent = reports(1, 0);
  for (const round of [0, 0, 1]) {
    vi.spyOn(gg.gameMgr, 'getRound').mockReturnValue(round);
    ReportMgr.inst.reportGameEvent(19906, false);
  }
  expect(sent.map(([, text]) => text)).toEqual(['1_0', '1_1']);
});

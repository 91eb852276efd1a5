import { PeakBattleOpenType, PeakBattleRoundsType } from '#src/network/messages/tournament';
import { PeakBattleMgr } from './PeakBattleMgr';

const { round1, round2 } = PeakBattleRoundsType;

/** What the tournament's button says in this stage; null while there is none. The trial is found in the challenge hub. */
export function peakCaption(): string | null {
  const peak = PeakBattleMgr.Inst;
  if (peak.peakbattleNotOpen()) return null;
  switch (peak.openPageState) {
    case PeakBattleOpenType.preconcentrationBreak:
      return '预选赛';
    case PeakBattleOpenType.round64:
    case PeakBattleOpenType.rencounter:
      return [round1, round2].includes(peak.battleRound) ? '淘汰赛' : '决赛';
    case PeakBattleOpenType.battleEnd:
      return '决赛';
    default:
      return null;
  }
}

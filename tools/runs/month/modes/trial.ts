import { Trial } from '#localserver/rivals/Trial';
import { ProStuck } from '#src/enums/run';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { lookUp } from '#src/network/requests/askServer';
import { isOpen, ownCards } from './stamina';

/**
 * Plays the tournament's trial if the player has no place in the preliminary yet, and returns whether that has won one.
 */
export async function trial(seed: number): Promise<boolean> {
  const { Inst: peak } = PeakBattleMgr;
  const known = isOpen(ProStuck.PeakGame) ? await lookUp('peakBattlefield/getPreliminaryLineupV1', {}) : null;
  if (!known || known.lineup?.some(Boolean)) return false;
  const run = new Trial(ownCards(), seed).play();
  if (run.total < peak.qualifierGlobalData.targetHarm) return false;
  return (await peak.sendQualifierLineupToServer({ damage: run.total, lineup: run.row as never })) === 0;
}

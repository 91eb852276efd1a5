import { trialSettings } from '#content/modes/tournament';
import { Trial } from '#localserver/rivals/Trial';
import { ProStuck } from '#src/enums/run';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { isOpen, ownCards } from './stamina';

/** Plays the free challenge when the boss is there, and returns the harm that was done. */
export async function worldBoss(seed: number): Promise<number> {
  const { Inst: boss } = WorldBossMgr;
  if (!isOpen(ProStuck.World_Boss) || !(await boss.initData()) || boss.left === 0 || boss.needsVideo) return 0;
  // The player fights the boss of the tournament's trial in its place, which is as good a target.
  const { total } = new Trial(ownCards(), seed, { ...trialSettings, rounds: boss.TotalRound }).play();
  boss.roundHarm = total;
  boss.requestSyncHarm();
  await boss.reported();
  return total;
}

import { trialSettings } from '#content/modes/tournament';
import { Trial } from '#localserver/rivals/Trial';
import { ProStuck } from '#src/enums/run';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import { isOpen, ownCards } from './stamina';

const ROUNDS = 10;

/** His free challenge, when the boss is there. Answers the harm that he has done. */
export async function worldBoss(seed: number): Promise<number> {
  const { Inst: boss } = WorldBossMgr;
  if (!isOpen(ProStuck.World_Boss) || !(await boss.initData()) || boss.left === 0 || boss.needsVideo) return 0;
  // The boss of the tournament's trial is as good a target.
  const { total } = new Trial(ownCards(), seed, { ...trialSettings, rounds: ROUNDS }).play();
  boss.roundHarm = total;
  boss.requestSyncHarm();
  await boss.reported();
  return total;
}

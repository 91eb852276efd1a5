import type { Cards } from '#localserver/rivals/collection';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

export const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

/** Takes the stamina that a start costs. Returns false, and takes nothing, when the player hasn't got it. */
export function pay(feature: ProStuck): boolean {
  const { costTl } = gg.gameMgr.checkProUnlock(feature);
  if (gg.userMgr.TL < costTl) return false;
  if (costTl > 0) gg.userMgr.changeCurrency(-costTl, Ecurrency.TL, false, null, true);
  return true;
}

/** The player's first team, which plays in every mode here. */
export const ownCards = (): Cards =>
  new Map(gg.userMgr.getTeamData(1).map((id) => [id, gg.userMgr.getMyPlant(id)?.level ?? 1]));

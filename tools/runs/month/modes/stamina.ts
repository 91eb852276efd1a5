import type { Cards } from '#localserver/rivals/collection';
import { Ecurrency } from '#src/enums/Ecurrency';
import type { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';

export const isOpen = (feature: ProStuck): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

/** What a start costs; false, and nothing is taken, when the player hasn't got it. */
export function pay(feature: ProStuck): boolean {
  const { costTl } = gg.gameMgr.checkProUnlock(feature);
  if (gg.userMgr.TL < costTl) return false;
  if (costTl > 0) gg.userMgr.changeCurrency(-costTl, Ecurrency.TL, false, null, true);
  return true;
}

/** His first team, as it stands in every mode. */
export const ownCards = (): Cards =>
  new Map(gg.userMgr.getTeamData(1).map((id) => [id, gg.userMgr.getMyPlant(id)?.level ?? 1]));

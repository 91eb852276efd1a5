import { GlobalSetting } from '#src/enums/GlobalSetting';
import { UnlockKind } from '#src/enums/run';
import type { GlobalRow } from '#src/tables/server/index';

/** Number of places of the random shop that are open from the beginning. */
const ALWAYS_OPEN = 4;
/** The settings that tell what opens the other places. */
const locks: readonly GlobalSetting[] = [GlobalSetting.shopPlace5, GlobalSetting.shopPlace6];

export interface Standing {
  trophies: number;
  level: number;
}

/** What still closes a place of the random shop; null for an open one. */
export function lockOf(settings: readonly GlobalRow[], place: number, player: Standing): GlobalRow | null {
  const lock = settings.filter(({ id }) => locks.includes(id))[place - ALWAYS_OPEN];
  if (!lock) return null;
  const { trophies, level } = player;
  const reached = lock.unlockType === UnlockKind.trophies ? trophies : lock.unlockType === UnlockKind.level ? level : 0;
  return reached < (lock.unlock ?? 0) ? lock : null;
}

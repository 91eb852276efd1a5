import type { Stats } from '#src/battle/units/records';
import { topic } from './topic';

/** What ghosts from this side's shop are stronger by. */
export const ghosts = topic({
  /** A copy. */
  get shopGhostAddData(): Stats {
    return { ...this._shopGhostAddData };
  },
});

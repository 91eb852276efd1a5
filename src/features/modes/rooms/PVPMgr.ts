import { join } from '#engine';
import { single } from '#src/framework/single';
import { entering } from './entering';
import { PvpState } from './PvpState';
import { playing } from './playing';
import { ranking } from './ranking';
import { season } from './season';

/** The ranked rooms: the player's season, and the current room. */
export class PVPMgr extends join(PvpState, season, entering, playing, ranking) {
  static get Inst(): PVPMgr {
    return single(PVPMgr);
  }
}

import { join } from '#engine';
import { single } from '#src/framework/single';
import { hall } from './hall';
import { match } from './match';
import { PeakDuel } from './match/PeakDuel';
import { notices } from './notices';
import { PeakState } from './PeakState';
import { pages } from './pages';
import { qualifying } from './qualifying';
import { watching } from './watching';

/** The weekly tournament: its stage, the player's part in it, and the match that the player watches. */
export class PeakBattleMgr extends join(PeakState, hall, pages, qualifying, match, watching, notices) {
  static get Inst(): PeakBattleMgr {
    return single(PeakBattleMgr);
  }

  readonly duel = new PeakDuel(this);
}

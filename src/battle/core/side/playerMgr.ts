import { join } from '#engine';
import { ghosts } from './ghosts';
import { hearing } from './hearing';
import { row } from './row';
import { SideState } from './SideState';
import { shopBonus } from './shopBonus';
import { TrammelsMgr } from './TrammelsMgr';

/** One side of a run: its row, its shop and its cards. */
export class playerMgr extends join(SideState, row, hearing, ghosts, shopBonus) {
  readonly trammelsMgr = new TrammelsMgr(this);
}

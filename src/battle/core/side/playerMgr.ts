import { join } from '#engine';
import { cans } from './cans';
import { cardPool } from './cardPool';
import { foodPool } from './foodPool';
import { ghosts } from './ghosts';
import { hearing } from './hearing';
import { refreshing } from './refreshing';
import { row } from './row';
import { SideState } from './SideState';
import { shop } from './shop';
import { shopBonus } from './shopBonus';
import { shopTalents } from './shopTalents';
import { TrammelsMgr } from './TrammelsMgr';
import { trading } from './trading';

/** One side of a battle: its row, its shop and its cards. */
export class playerMgr extends join(
  SideState,
  row,
  hearing,
  ghosts,
  shopBonus,
  shop,
  cans,
  cardPool,
  foodPool,
  refreshing,
  shopTalents,
  trading,
) {
  readonly trammelsMgr = new TrammelsMgr(this);
}

import { join } from '#engine';
import { single } from '#src/framework/single';
import { climb } from './climb';
import { floors } from './floors';
import { helping } from './helping';
import { pass } from './pass';
import { season } from './season';
import { TowerState } from './TowerState';
import { tables } from './tables';

/** The tower: its season, its floors, and the climb that is going on. */
export class TowerGameMgr extends join(TowerState, tables, season, floors, helping, climb, pass) {
  static get INST(): TowerGameMgr {
    return single(TowerGameMgr);
  }
}

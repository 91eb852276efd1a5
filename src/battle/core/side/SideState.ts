import type { Plant } from '#src/battle/units/Plant';
import { noStats, type Stats } from '#src/battle/units/records';
import type { Battle } from '../Battle';

/** What one side of a run holds. */
export abstract class SideState {
  /** The row; place 0 is the front, an empty place is null. */
  buyedPlants: (Plant | null)[] = [];
  /** The row as it stood when the fight began: who belongs to which wave doesn't change. */
  _gamebeginpre_gamebegin_arr: (Plant | null)[] = [];

  /** What ghosts bought here are stronger by, in all and by the unit that gives it. */
  _shopGhostAddData: Stats = noStats();
  _shopGhostAddDataMap: Record<string, Stats> = {};

  constructor(
    readonly battle: Battle,
    /** The player's side. */
    readonly isLeft: boolean,
  ) {}
}

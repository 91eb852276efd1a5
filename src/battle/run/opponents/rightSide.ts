import { director } from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { Plant } from '#src/battle/units/Plant';
import type { Lineup, Stats, UnitRecord } from '#src/battle/units/records';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { type ActionPlant, plantNameOf } from '#src/enums/ActionPlant';
import { topic } from '../topic';
import type { OpponentInfo } from './Opponent';

type Row = (Plant | null)[];

const afterwards = (battle: Battle, answer: () => void): void => director.nextFrame(() => battle.isValid && answer());

/**
 * Puts units on the board for callers that wait for them. All callbacks come after the call, so that the caller can
 * finish first, and none comes once the run was left.
 */
export const rightSide = topic(['_rightInfo'], {
  /** Fills the right row for the coming fight. `fail` is called if there is nobody to fight. */
  resetRightData(done: () => void, fail?: () => void): void {
    this.battle.right.clearAllPlant();
    const take = (lineup: Lineup | null, info: OpponentInfo | null) => this.resetPlayerData(false, lineup, info, done);
    this.rules().opponent?.(this, take, () => fail?.(), done);
  },

  /** Fills a row. Without a lineup it stays as it is, and only the opponent's `info` is taken over. */
  resetPlayerData(isLeft: boolean, lineup: Lineup | null, info: OpponentInfo | null, done?: (row: Row) => void): void {
    const { battle } = this;
    if (info && !isLeft) this._rightInfo = info;
    if (lineup) battle.setRow(lineup, isLeft);
    afterwards(battle, () => done?.(battle.getAllPlants(isLeft)));
  },

  /** Makes units that aren't in a row yet, place by place. */
  clonePlants(lineup: Lineup, done: (row: Row) => void, isLeft = true): void {
    const { battle } = this;
    const units = lineup.map((record) => record && battle.createUnit(record, isLeft));
    afterwards(battle, () => done(units));
  },

  /** Makes a unit that isn't in a row yet. Both callbacks get it, or null when there is no card of that kind. */
  getPlantNode(
    unitId: ActionPlant,
    record: Partial<UnitRecord>,
    done?: ((unit: Plant | null) => void) | null,
    created?: ((unit: Plant | null) => void) | null,
    isLeft = true,
    add?: Stats,
  ): void {
    const { battle } = this;
    const name = plantNameOf(unitId);
    const unit = name ? battle.createUnit({ ...record, name }, isLeft, add) : null;
    afterwards(battle, () => {
      created?.(unit);
      done?.(unit);
    });
  },

  /** Fills both rows from lineups of the game server; the player's comes first. */
  initServerTeam(
    left: readonly (GivenServerUnit | null)[] | null,
    right: readonly (GivenServerUnit | null)[] | null,
    done?: () => void,
  ): void {
    this.clearAllPlant();
    this.resetPlayerData(true, PLANT_INFO_to_SAVEPLANTSTAUCK(left), null);
    this.resetPlayerData(false, PLANT_INFO_to_SAVEPLANTSTAUCK(right), null, () => done?.());
  },
});

import type { UnitRecord } from '#src/battle/units/records';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK, type ServerUnit } from '#src/battle/units/serverRecords';
import { plantNameOf } from '#src/enums/ActionPlant';
import { topic } from './topic';

/** A plant of a row that leaderboards show. */
export interface RankPlant {
  id: number;
  plantSkin: number;
  level: number;
}

/** Rows as game servers write them. */
export const serverLineups = topic({
  PLANT_INFO_to_SAVEPLANTSTAUCK,

  /** As much of a unit as its strength takes; null for a kind that doesn't exist. */
  getSeverPlantInfoToSavePlantStuck(unit: GivenServerUnit): UnitRecord | null {
    const name = plantNameOf(unit.id);
    const stats = (hp?: number, att?: number) => ({ hp: hp ?? 0, att: att ?? 0 });
    return name
      ? {
          name,
          eatNum: unit.eatSelfNum,
          eatLSJNum: unit.eatLSJNum,
          cultivateLV: unit.star,
          buffData: stats(unit.buffHp, unit.buffAtt),
          tempData: stats(unit.tempBuffHp, unit.tempBuffAtt),
          parasiticStar: unit.parasiticStar,
          plantSkin: unit.plantSkin,
          runes: unit.runes,
        }
      : null;
  },

  /** Null when the entry has no row. Old ones only hold ids. */
  getRankPlantIdsFromServerData(text: unknown): (RankPlant | ServerUnit | null)[] | null {
    if (typeof text !== 'string' || !text) return null;
    const row: (number | RankPlant | ServerUnit | null)[] = JSON.parse(text);
    return row.map((plant) => (typeof plant === 'number' ? { id: plant, plantSkin: 0, level: 1 } : plant));
  },
});

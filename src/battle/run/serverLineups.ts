import type { UnitRecord } from '#src/battle/units/records';
import { type GivenServerUnit, PLANT_INFO_to_SAVEPLANTSTAUCK, type ServerUnit } from '#src/battle/units/serverRecords';
import type { RankPlant } from '#src/network/messages/ranks';
import { topic } from './topic';

/** Rows as game servers write them. */
export const serverLineups = topic({
  PLANT_INFO_to_SAVEPLANTSTAUCK,

  /** Reads one unit of a server's lineup; null for a kind that doesn't exist. */
  getSeverPlantInfoToSavePlantStuck: (unit: GivenServerUnit): UnitRecord | null =>
    PLANT_INFO_to_SAVEPLANTSTAUCK([unit])[0] ?? null,

  /** Reads the row of a leaderboard's entry; null when it has none. Old entries only hold ids. */
  getRankPlantIdsFromServerData(text: unknown): (RankPlant | ServerUnit | null)[] | null {
    if (typeof text !== 'string' || !text) return null;
    const row: (number | RankPlant | ServerUnit | null)[] = JSON.parse(text);
    return row.map((plant) => (typeof plant === 'number' ? { id: plant, plantSkin: 0, level: 1 } : plant));
  },
});

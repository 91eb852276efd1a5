import { isLimited } from '#src/tables/rows/plantChoice';
import { type CardConfigRow, serverTables } from '#src/tables/server/index';

export const plantRows = (): readonly CardConfigRow[] => serverTables.table('cardConfig') ?? [];
export const plantRow = (id: number): CardConfigRow | undefined => plantRows().find((row) => row.id === id);

/** Plants of a quality that aren't limited to a season or an event. */
export const lastingPlants = (quality: number): number[] =>
  plantRows()
    .filter((row) => row.id > 0 && row.quality === quality && !isLimited(row))
    .map(({ id }) => id);

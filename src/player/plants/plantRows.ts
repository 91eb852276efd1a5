import { type CardConfigRow, serverTables } from '#src/tables/server/index';

export const plantRows = (): readonly CardConfigRow[] => serverTables.allConfigData?.cardConfig ?? [];
export const plantRow = (id: number): CardConfigRow | undefined => plantRows().find((row) => row.id === id);

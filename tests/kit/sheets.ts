import { sheets } from '#content/sheets';
import { makeJsonCfgMap } from '#src/tables/jsonCfgMap';
import type { SheetName } from '#src/tables/sheets';

/** The game's own tables. */
export function loadSheets(): void {
  for (const [name, table] of Object.entries(makeJsonCfgMap())) {
    (table as { InitDataWith(rows: readonly object[]): void }).InitDataWith(sheets[name as SheetName]);
  }
}

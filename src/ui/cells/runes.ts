import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { RuneRow } from '#src/tables/rows/runes';

/** Calls back with the rune's table row once the table is loaded; never for a rune that the table doesn't list. */
export function withRune(runeId: number, callback: (rune: RuneRow) => void): void {
  RuneMgr.INST.getRuneConfigs((rows) => {
    const rune = rows.find(({ id }) => id === runeId);
    if (rune) callback(rune);
  });
}

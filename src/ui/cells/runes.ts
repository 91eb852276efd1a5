import { RuneMgr } from '#src/player/runes/RuneMgr';
import type { RuneRow } from '#src/tables/rows/runes';

/** Calls back with the rune's row when the table is there and holds it. */
export function withRune(runeId: number, callback: (rune: RuneRow) => void): void {
  RuneMgr.INST.getRuneConfigs((rows) => {
    const rune = rows.find(({ id }) => id === runeId);
    if (rune) callback(rune);
  });
}

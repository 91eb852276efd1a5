import type { Battle1v1TalentRow, TalentRow } from '#src/tables/rows/index';

export const listOf = (cell: string | number | null | undefined): number[] =>
  cell === null || cell === undefined || cell === '' ? [] : String(cell).split('|').map(Number);

/** Returns the numbers of an arena talent at a level from 1 to 3. */
export const levelNumbers = (row: Battle1v1TalentRow | undefined, level: number): readonly number[] =>
  listOf(row?.[`lv${level as 1 | 2 | 3}`]);

export interface RoundNumbers {
  n: number[];
  m: number[];
}

/**
 * Returns the numbers of a talent of the ranked rooms in a round, which counts from 1. Every `para_y` rounds its two
 * numbers grow by the steps of `para_x`, up to those of `para_z`.
 */
export function roundNumbers(row: TalentRow | undefined, round: number): RoundNumbers {
  if (!row) return { n: [], m: [] };
  const times = Math.floor((round - 1) / Math.max(1, Number(row.para_y)));
  const [steps, caps] = [row.para_x, row.para_z].map((cell) =>
    String(cell ?? '')
      .split(';')
      .map(listOf),
  );
  const grown = (base: string, at: number): number[] =>
    listOf(base).map((value, i) => {
      const step = steps![at]?.[i] ?? 0;
      const cap = caps![at]?.[i] ?? 0;
      return step === 0 || cap === 0 ? value + step * times : Math.min(cap, value + step * times);
    });
  return { n: grown(row.para_n, 0), m: grown(row.para_m, 1) };
}

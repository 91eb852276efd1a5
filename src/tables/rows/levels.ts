/** The levels that a plant can reach; tables keep one column for each. */
export type CardLevel = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16;

/** The highest level of a plant. */
export const MaxStar = 16;
export const STARS = Array.from({ length: MaxStar }, (_, i) => (i + 1) as CardLevel);

/** One column a level, the name followed by the level: `attackhp1` to `attackhp16`. */
export type PerLevel<Name extends string, Value = string> = { [L in CardLevel as `${Name}${L}`]: Value };

import type { CardLevel, PerLevel } from '#src/tables/rows/index';

export const cardLevels = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16] as const satisfies CardLevel[];

/** Makes table columns, one for each level. */
export const perLevel = <Name extends string, Value>(name: Name, value: (level: CardLevel) => Value) =>
  Object.fromEntries(cardLevels.map((level) => [name + level, value(level)])) as PerLevel<Name, Value>;

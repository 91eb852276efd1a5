import { type CardLevel, type PerLevel, STARS } from '#src/tables/rows/levels';

/** Makes table columns, one for each level. */
export const perLevel = <Name extends string, Value>(name: Name, value: (level: CardLevel) => Value) =>
  Object.fromEntries(STARS.map((level) => [name + level, value(level)])) as PerLevel<Name, Value>;

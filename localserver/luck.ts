import { randomInt } from 'node:crypto';

/** Draws one of the list, so that nobody can foresee which. */
export const oneOf = <T>(list: readonly T[]): T => list[randomInt(list.length)]!;

/** Like `oneOf`, but each is as likely as its weight, a whole number. */
export function weighted<T>(list: readonly T[], weightOf: (one: T) => number): T {
  let luck = randomInt(list.reduce((sum, one) => sum + weightOf(one), 0));
  return list.find((one) => (luck -= weightOf(one)) < 0)!;
}

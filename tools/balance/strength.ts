import { RoundResult } from '#src/enums/RoundResult';

/** A draw counts as half a victory. */
export const shareOf = (result: RoundResult): number =>
  result === RoundResult.won ? 1 : result === RoundResult.drawn ? 0.5 : 0;

/** Multiplies the values of a strength such as "12|30", as tables hold it. */
export const multiply = (strength: string, times: number): string =>
  strength
    .split('|')
    .map((value) => Math.max(1, Math.round(Number(value) * times)))
    .join('|');

/**
 * Finds the factor for a boss's strength up to which it is too weak, by halving the range from `least` on again and
 * again.
 */
export function evenStrength(least: number, steps: number, isTooWeak: (times: number) => boolean): number {
  let [weak, strong] = [least, 8];
  for (let i = 0; i < steps; i++) {
    const middle = Math.sqrt(weak * strong);
    if (isTooWeak(middle)) weak = middle;
    else strong = middle;
  }
  return Math.sqrt(weak * strong);
}

import { type RandomSource, services } from '#engine';

/** A whole number from 0 to `count` - 1. */
export const pickIndex = (count: number, random: RandomSource) => Math.floor(random() * count);

/** Shuffles in place. */
export function shuffle<T>(list: T[], random: RandomSource = services.random): T[] {
  for (let i = list.length - 1; i > 0; i--) {
    const j = pickIndex(i + 1, random);
    [list[i], list[j]] = [list[j]!, list[i]!];
  }
  return list;
}

/** Returns a random index, each as likely as its weight; 0 for an empty list. */
export function getRandomIndexByWeight(weights: readonly number[], random: RandomSource = services.random): number {
  let left = random() * weights.reduce((sum, weight) => sum + weight, 0);
  for (const [index, weight] of weights.entries()) {
    if (left <= weight) return index;
    left -= weight;
  }
  return 0;
}

export function getRandomIndexByObject(weights: Readonly<Record<string, number>>, random?: RandomSource): string {
  return Object.keys(weights)[getRandomIndexByWeight(Object.values(weights), random)]!;
}

/** A whole number between the bounds, both included, in either order. */
export function randomNum(a: number, b: number, random: RandomSource = services.random): number {
  const low = Math.min(a, b);
  return Math.floor(low + random() * (Math.max(a, b) - low + 1));
}

export function randomList<T>(list: readonly T[], random: RandomSource = services.random): T | undefined {
  return list[pickIndex(list.length, random)];
}

/** Distinct elements in random order; at most as many as there are. */
export function randomNoRepaitList<T>(list: readonly T[], count: number, random?: RandomSource): T[] {
  if (count > list.length) console.error('randomNoRepaitList 参数异常 请检查入参');
  return shuffle([...list], random).slice(0, count);
}

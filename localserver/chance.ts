import { seededRandom } from '#engine';

export const seedOf = (text: string): number => {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash;
};

/** Chance that nobody can try again: the same text brings the same. */
export const chanceOf = (text: string): (() => number) => seededRandom(seedOf(text));

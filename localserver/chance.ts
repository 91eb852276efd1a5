import { seededRandom } from '#engine';

export const seedOf = (text: string): number => {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash;
};

/** Returns a source of random numbers. The same text gives the same ones, so trying again changes nothing. */
export const chanceOf = (text: string): (() => number) => seededRandom(seedOf(text));

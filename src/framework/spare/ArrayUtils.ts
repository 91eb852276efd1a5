import { shuffle } from '#src/framework/data/random';

export const ArrayUtils = {
  /** Shuffles the list in place. */
  Shuffle(list: unknown[]): void {
    shuffle(list);
  },
};

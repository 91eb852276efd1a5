import { shuffle } from '#src/framework/data/random';

export const ArrayUtils = {
  /** In place. */
  Shuffle(list: unknown[]): void {
    shuffle(list);
  },
};

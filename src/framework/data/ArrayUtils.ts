import { shuffle } from './random';

export const ArrayUtils = {
  /** In place. */
  Shuffle(list: unknown[]): void {
    shuffle(list);
  },
};

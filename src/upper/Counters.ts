import type { Deed, Deeds } from './deeds';

/** Everything that counts what players do. */
export class Counters {
  hear<D extends Deed>(_deed: D, _facts: Deeds[D]): void {}
}

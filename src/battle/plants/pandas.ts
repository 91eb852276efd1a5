import { KePlant } from '#src/battle/units/kit';

/** Comes with a shell, but never gets a second one. */
export class pandas extends KePlant {
  override onCreate(): void {}
}

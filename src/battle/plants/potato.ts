import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans strengthen the health. */
export class potato extends named(CanPlant, ['hp']) {
  override plantSound = 'fruit/potato';
}

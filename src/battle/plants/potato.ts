import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans give health. */
export class potato extends named(CanPlant, ['hp']) {
  override plantSound = 'fruit/potato';
}

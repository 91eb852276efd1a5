import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans are worth more for every vegetable of the row. What its talent adds to them stays. */
export class spinach extends named(CanPlant, ['att', 'hp'], ['att', 'hp']) {}

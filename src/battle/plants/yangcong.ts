import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans are the strongest. */
export class yangcong extends named(CanPlant, ['att', 'hp']) {}

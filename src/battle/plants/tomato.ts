import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans strengthen the attack. */
export class tomato extends named(CanPlant, ['att']) {}

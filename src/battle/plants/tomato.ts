import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans give attack. */
export class tomato extends named(CanPlant, ['att']) {}

import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans bring a shell, too. */
export class dasuan extends named(CanPlant, ['att', 'hp']) {}

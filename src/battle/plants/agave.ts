import { CanPlant, named } from '#src/battle/units/kit';

/** Its cans teach vegetables to strike those behind their target. */
export class agave extends named(CanPlant, ['percent', 'count', 'less', 'most', 'att']) {}

import { ActionPlant } from './ActionPlant';

/**
 * The units that strengthen all ghosts for the rest of a run, each with attack or health. Under `name`, records and
 * requests tell how much a unit has given.
 */
export const ghostGivers = [
  { id: ActionPlant.lucidum, name: 'lucidumAddAttNum', gives: 'att' },
  { id: ActionPlant.baiwuchang, name: 'bwcAddHPNum', gives: 'hp' },
  { id: ActionPlant.mandela, name: 'mandelaAddAttNum', gives: 'att' },
] as const;

import { sheets } from '#content/sheets';
import { freeTalents } from '../accounts/talents';
import { bandOf } from '../standings/modes';
import type { Terms } from './Search';

const allTalents = sheets.Talent_Talent.map(({ id }) => id);
/** Before this division, nobody has a talent that isn't free. */
const PASSES = 3;

export const rankedSearch: Terms = {
  mode: 'ranked',
  ladder: 'rooms',
  seats: 6,
  patience: 6000,
  talents: (score) => (bandOf('rooms', score).sectionId < PASSES ? freeTalents : allTalents),
};

import { sheets } from '#content/sheets';
import { randomList } from '#src/framework/data/random';
import { freeTalents } from '../accounts/talents';
import { bandOf } from '../standings/modes';
import { rivalGuest } from './guests';
import type { Terms } from './Search';

const allTalents = sheets.Talent_Talent.map(({ id }) => id);
/** Before this division, nobody has a talent that isn't free. */
const PASSES = 3;

export const rankedSearch: Terms = {
  mode: 'ranked',
  ladder: 'rooms',
  seats: 6,
  patience: 6000,
  invite(rival) {
    const talents = bandOf('rooms', rival.score).sectionId < PASSES ? freeTalents : allTalents;
    return rivalGuest(rival, randomList(talents));
  },
};

import { sheets } from '#content/sheets';
import type { RandomSource } from '#engine';
import { randomList } from '#src/framework/data/random';
import { freeTalents } from '../accounts/talents';
import type { Rival } from '../ladders/Ladder';
import { bandOf } from '../standings/modes';
import { rivalGuest } from './guests';
import type { Guest } from './Room';
import type { Terms } from './Search';

const allTalents = sheets.Talent_Talent.map(({ id }) => id);
/** Before this division, nobody has a talent that isn't free. */
const PASSES = 3;

/** Somebody of the ladder, with a talent. */
export function inviteRival(rival: Rival, random?: RandomSource): Guest {
  const talents = bandOf('rooms', rival.score).sectionId < PASSES ? freeTalents : allTalents;
  return rivalGuest(rival, randomList(talents, random));
}

export const rankedSearch: Terms = {
  mode: 'ranked',
  ladder: 'rooms',
  seats: 6,
  patience: 6000,
  invite: (rival) => inviteRival(rival),
};

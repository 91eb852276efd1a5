import { sheets } from '#content/sheets';
import { type RandomSource, services } from '#engine';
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
/**
 * The share of rivals whose cards are a level lower than usual for their score, so that each room has somebody to beat.
 */
const BEHIND = 0.4;

/** A rival of the ladder as a guest of a room, with a random talent. */
export function inviteRival(rival: Rival, random: RandomSource = services.random): Guest {
  const talents = bandOf('rooms', rival.score).sectionId < PASSES ? freeTalents : allTalents;
  const talent = randomList(talents, random);
  const cardLevel = Math.max(1, rival.cardLevel - Number(random() < BEHIND));
  return rivalGuest({ ...rival, cardLevel }, talent);
}

export const rankedSearch: Terms = {
  mode: 'ranked',
  ladder: 'rooms',
  seats: 6,
  patience: 6000,
  attention: 4000,
  invite: (rival) => inviteRival(rival),
};

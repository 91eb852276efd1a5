import { number } from '../fields';
import type { Area } from './Area';

/** Opponents for runs. */
export const match = {
  'match/getMatchingUserV2': { body: { rounds: number, numberOfGames: number } },
  'match/removeUserScore': {},
} satisfies Area<'match'>;

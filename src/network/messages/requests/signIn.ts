import { string } from '../fields';
import type { Area } from './Area';

export const signIn = {
  'signIn/homePageV1': {},
  'signIn/signInV1': {},
  /** Makes up a missed day. */
  'signIn/supplementarySignInV1': { body: { days: string } },
} satisfies Area<'signIn'>;

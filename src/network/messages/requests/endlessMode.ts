import { number } from '../fields';
import type { Area } from './Area';

export const endlessMode = {
  'endlessMode/getWinRankV1': {},
  'endlessMode/updateWinNumV1': { body: { winNum: number } },
} satisfies Area<'endlessMode'>;

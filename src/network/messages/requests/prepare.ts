import { boolean, number, optional } from '../fields';
import type { Area } from './Area';

/** The run's sunshine; `function` is the game mode. */
export const prepare = {
  'prepare/setSunshineV1': {
    body: { function: number, round: number, isUseItem: boolean, plantId: optional(number), num: number },
  },
  'prepare/addSunshineV1': {
    body: { function: number, reason: optional(number), isUseItem: boolean, plantId: optional(number), num: number },
  },
} satisfies Area<'prepare'>;

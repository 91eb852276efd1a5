import { number } from '../fields';
import type { Area } from './Area';

export const noviceLevel = {
  'noviceLevel/getNoviceLevelRewardV1': { body: { gameId: number, id: number } },
} satisfies Area<'noviceLevel'>;

import { number } from '../fields';
import type { Area } from './Area';

const bought = { userPhysicalStrength: number, physicalStrengthLastRecoveryTime: number };

/** Stamina. */
export const physicalStrength = {
  'physicalStrength/spendPhysicalStrengthV1': { body: { spendNum: number } },
  'physicalStrength/adBuyPhysicalStrengthV1': { once: true, reply: bought },
  'physicalStrength/diamondsBuyPhysicalStrengthV1': { once: true, reply: bought },
} satisfies Area<'physicalStrength'>;

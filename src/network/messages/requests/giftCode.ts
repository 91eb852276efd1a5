import { number, string } from '../fields';
import type { Area } from './Area';

export const giftCode = {
  'giftCode/getGiftCodeRewardV1': { body: { gameId: number, code: string } },
} satisfies Area<'giftCode'>;

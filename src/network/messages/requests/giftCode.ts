import { number, string } from '../fields';
import type { Area } from './Area';

export const giftCode = {
  'giftCode/getGiftCodeRewardV1': { once: true, body: { gameId: number, code: string } },
} satisfies Area<'giftCode'>;

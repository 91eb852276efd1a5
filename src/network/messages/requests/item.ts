import type { Area } from './Area';

export const item = {
  'item/buyDiamondsByAdV1': { once: true },
  'item/rewardDiamondsByActivityV1': { once: true },
} satisfies Area<'item'>;

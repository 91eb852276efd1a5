import type { Area } from './Area';

export const item = {
  'item/buyDiamondsByAdV1': {},
  'item/rewardDiamondsByActivityV1': {},
} satisfies Area<'item'>;

import type { AwardItem } from '#src/enums/EAwardType';
import { list, number } from '../fields';
import type { Area } from './Area';

export const item = {
  /** Videos left today, and the diamonds of this one. */
  'item/buyDiamondsByAdV1': {
    once: true,
    reply: { adBuyDiamondsRemainderNum: number, currentBuyDiamondsNum: number },
  },
  'item/rewardDiamondsByActivityV1': { once: true, reply: { rewards: list<AwardItem>() } },
} satisfies Area<'item'>;

import type { AwardItem } from '#src/enums/EAwardType';
import { list, number } from '../fields';
import type { Area } from './Area';

export const item = {
  /** Diamonds for a watched video. The reply has the videos left today, and the diamonds that this one has brought. */
  'item/buyDiamondsByAdV1': {
    once: true,
    reply: { adBuyDiamondsRemainderNum: number, currentBuyDiamondsNum: number },
  },
  'item/rewardDiamondsByActivityV1': { once: true, isPlain: true, reply: { rewards: list<AwardItem>() } },
} satisfies Area<'item'>;

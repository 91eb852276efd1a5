import { DIAMONDS_A_VIDEO } from '#content/rewards/videoGifts';
import { notNow } from './Refusal';
import type { Requests } from './Requests';

export const item: Requests = {
  'item/buyDiamondsByAdV1': ({ account }) => {
    if (account.adBuyDiamondsRemainderNum <= 0) notNow();
    account.adBuyDiamondsRemainderNum--;
    account.diamonds += DIAMONDS_A_VIDEO;
    return {
      adBuyDiamondsRemainderNum: account.adBuyDiamondsRemainderNum,
      currentBuyDiamondsNum: DIAMONDS_A_VIDEO,
    };
  },
};

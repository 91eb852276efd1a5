import { EAwardType } from '#src/framework/names/EAwardType';
import type { PlayerRef } from '#src/network/messages/http';
import { spend } from '../accounts/holdings';
import type { Requests } from './Call';

export interface SpendRequest extends PlayerRef {
  spendNum: number;
}

interface SpendItemRequest extends SpendRequest {
  /** An `EAwardType`. */
  itemId: number;
}

export const items: Requests = {
  'itemSpend/spendGoldCoinV1': ({ account }, { spendNum }: SpendRequest) => {
    spend(account, EAwardType.GOLD, spendNum);
    return {};
  },

  'itemSpend/spendItemV1': ({ account }, { itemId, spendNum }: SpendItemRequest) => {
    spend(account, itemId, spendNum);
    return {};
  },
};

import { EAwardType } from '#src/enums/EAwardType';
import { spend } from '../accounts/holdings';
import type { Requests } from './Requests';

export const itemSpend: Requests = {
  'itemSpend/spendGoldCoinV1': ({ account }, { spendNum }) => {
    spend(account, EAwardType.GOLD, spendNum);
    return {};
  },

  'itemSpend/spendItemV1': ({ account }, { itemId, spendNum }) => {
    spend(account, itemId, spendNum);
    return {};
  },
};

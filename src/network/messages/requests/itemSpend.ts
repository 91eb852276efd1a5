import type { ServerReward } from '#src/framework/data/rewards';
import { list, number, optional } from '../fields';
import type { Area } from './Area';

export const itemSpend = {
  'itemSpend/spendGoldCoinV1': { body: { spendNum: number } },
  /** An item is named by its `EAwardType`. */
  'itemSpend/spendItemV1': { once: true, body: { itemId: number, spendNum: number } },
  /** Counts of the items that let the player choose a plant. */
  'itemSpend/homePageV1': {
    reply: {
      selfSelectExistedNormalItemNum: optional(number),
      selfSelectAllNormalItemNum: optional(number),
      selfSelectExistedRareItemNum: optional(number),
      selfSelectAllRareItemNum: optional(number),
      selfSelectExistedSuperRareItemNum: optional(number),
      selfSelectAllSuperRareItemNum: optional(number),
    },
  },
  'itemSpend/spendSelfSelectedItemV1': {
    once: true,
    body: { selectCardId: number, spendNum: number, itemId: number },
    reply: { rewardInfoBeans: list<ServerReward>() },
  },
} satisfies Area<'itemSpend'>;

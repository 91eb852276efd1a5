import { number } from '../fields';
import type { Area } from './Area';

export const itemSpend = {
  'itemSpend/spendGoldCoinV1': { body: { spendNum: number } },
  /** An item is named by its `EAwardType`. */
  'itemSpend/spendItemV1': { once: true, body: { itemId: number, spendNum: number } },
} satisfies Area<'itemSpend'>;

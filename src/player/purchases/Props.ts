import { EAwardType } from '#src/enums/EAwardType';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { topic } from '../topic';
import { isProp, propCounters } from './propCounters';

/** Items that help in battle. */
export const props = topic({
  getPropNum(type: number): number {
    return isProp(type) ? this.getServerData()[propCounters[type]] : 0;
  },

  /** Adds items. A negative amount is also reported to the server, as used up. */
  addPropNum(type: number, amount: number): void {
    if (!amount || Number.isNaN(Number(amount))) return;
    if (isProp(type)) this.getServerData()[propCounters[type]] += amount;
    if (amount > 0) return;
    if (type === EAwardType.ADFREE) this.dailyUseAdCard -= amount;
    CommonRequest.getInstance().toRequest(
      'itemSpend/spendItemV1',
      { itemId: type, spendNum: -amount },
      undefined,
      undefined,
      false,
    );
  },
});

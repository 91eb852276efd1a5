import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';
import { single } from './single';

const common = CommonRequest.getInstance();

export class DrawCardRequest {
  static readonly getInstance = single(() => new DrawCardRequest());

  reqGetRewards(draw: Fields<'card/drawCardV1'>, ok?: Ok<'card/drawCardV1'>, fail?: Fail, toast = true): void {
    common.request('card/drawCardV1', draw, { drawCardResult: 'list' }, ok, fail, toast);
  }

  getChooseGiftReward(
    choice: Fields<'card/getChooseGiftRewardV1'>,
    ok?: Ok<'card/getChooseGiftRewardV1'>,
    fail?: Fail,
  ): void {
    const holds = { chooseGiftRewardStateMap: 'object', chooseGiftProgressMap: 'object' } as const;
    common.request('card/getChooseGiftRewardV1', choice, holds, ok, fail);
  }

  syncUpCardId(choice: Fields<'card/syncUpCardIdV1'>, ok?: Ok<'card/syncUpCardIdV1'>, fail?: Fail): void {
    const holds = { drawCardUpCardIdMap: 'object', drawCardUpDailySyncNumMap: 'object' } as const;
    common.request('card/syncUpCardIdV1', choice, holds, ok, fail);
  }
}

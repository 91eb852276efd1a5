import { single } from '#src/framework/single';
import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';

export class DrawCardRequest {
  static getInstance(): DrawCardRequest {
    return single(DrawCardRequest);
  }

  reqGetRewards(draw: Fields<'card/drawCardV1'>, ok?: Ok<'card/drawCardV1'>, fail?: Fail, toast = true): void {
    CommonRequest.getInstance().toRequest('card/drawCardV1', draw, ok, fail, toast);
  }

  getChooseGiftReward(
    choice: Fields<'card/getChooseGiftRewardV1'>,
    ok?: Ok<'card/getChooseGiftRewardV1'>,
    fail?: Fail,
  ): void {
    CommonRequest.getInstance().toRequest('card/getChooseGiftRewardV1', choice, ok, fail);
  }

  syncUpCardId(choice: Fields<'card/syncUpCardIdV1'>, ok?: Ok<'card/syncUpCardIdV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('card/syncUpCardIdV1', choice, ok, fail);
  }
}

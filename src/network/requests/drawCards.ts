import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';
import { single } from './single';

const common = CommonRequest.getInstance();

export class DrawCardRequest {
  static readonly getInstance = single(() => new DrawCardRequest());

  reqGetRewards(draw: Fields<'card/drawCardV1'>, ok?: Ok<'card/drawCardV1'>, fail?: Fail, toast = true): void {
    common.toRequest('card/drawCardV1', draw, ok, fail, toast);
  }

  getChooseGiftReward(
    choice: Fields<'card/getChooseGiftRewardV1'>,
    ok?: Ok<'card/getChooseGiftRewardV1'>,
    fail?: Fail,
  ): void {
    common.toRequest('card/getChooseGiftRewardV1', choice, ok, fail);
  }

  syncUpCardId(choice: Fields<'card/syncUpCardIdV1'>, ok?: Ok<'card/syncUpCardIdV1'>, fail?: Fail): void {
    common.toRequest('card/syncUpCardIdV1', choice, ok, fail);
  }
}

import { single } from '#src/framework/single';
import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';

export class DrawCardRequest {
  static getInstance(): DrawCardRequest {
    return single(DrawCardRequest);
  }

  /** A caller that keeps the id can ask for the same draw again after the game was closed. */
  reqGetRewards(
    draw: Fields<'card/drawCardV1'>,
    ok?: Ok<'card/drawCardV1'>,
    fail?: Fail,
    toast = true,
    id?: string,
  ): void {
    CommonRequest.getInstance().toRequest('card/drawCardV1', draw, ok, fail, toast, id);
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

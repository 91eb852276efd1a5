import { single } from '#src/framework/single';
import type { Fields, Told } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';

/** Requests of the adventure's pass book. */
export class LuanDouBookRequest {
  static getInstance(): LuanDouBookRequest {
    return single(LuanDouBookRequest);
  }

  /** The last replies; the panels put them here. */
  meleeBookConfig: Told<'meleeBook/getConfigV1'> | null = null;
  meleeBookHomeData: Told<'meleeBook/homepageV1'> | null = null;

  private _isExpLimit: boolean | undefined;

  reqMeleeBookConfig(ok?: Ok<'meleeBook/getConfigV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('meleeBook/getConfigV1', {}, ok, fail);
  }

  reqHomepage(ok?: Ok<'meleeBook/homepageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('meleeBook/homepageV1', {}, ok, fail);
  }

  reqGetRewards(claim: Fields<'meleeBook/getRewardsV1'>, ok?: Ok<'meleeBook/getRewardsV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('meleeBook/getRewardsV1', claim, ok, fail);
  }

  reqSetLuanDouPlant(choice: Fields<'meleeBook/chooseCardV1'>, ok?: Ok<'meleeBook/chooseCardV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('meleeBook/chooseCardV1', choice, ok, fail);
  }

  reqBuyLevel(buyNum: number, ok?: Ok<'meleeBook/buyLevelV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('meleeBook/buyLevelV1', { buyNum }, ok, fail);
  }

  /** Called on a new day: yesterday's answer no longer holds. */
  forgetLimit(): void {
    this._isExpLimit = undefined;
  }

  /** Has the player earned all of today's magic crystals? Without `refresh` an earlier answer will do. */
  async isExpLimit(refresh = true): Promise<boolean> {
    if (!refresh && this._isExpLimit !== undefined) return this._isExpLimit;
    return new Promise((resolve) => {
      this.reqHomepage(
        (home) => resolve((this._isExpLimit = home.dailyMagicCrystalNum >= home.dailyMagicCrystalMaxNum)),
        () => resolve(false),
      );
    });
  }
}

import { single } from '#src/framework/single';
import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';

/** Requests for the red points of the lobby. */
export class HallRequest {
  static getInstance(): HallRequest {
    return single(HallRequest);
  }

  reqRedPointData(ok?: Ok<'userInfo/getRedPointDataV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('userInfo/getRedPointDataV1', {}, ok, fail);
  }
}

export class LevelePackageRequest {
  static getInstance(): LevelePackageRequest {
    return single(LevelePackageRequest);
  }

  reqHomepage(ok?: Ok<'levelPackage/homepageV1'>, fail?: Fail, toast = true): void {
    CommonRequest.getInstance().toRequest('levelPackage/homepageV1', {}, ok, fail, toast);
  }

  reqGetRewards(ok?: Ok<'levelPackage/getRewardsV1'>, fail?: Fail, toast = true): void {
    CommonRequest.getInstance().toRequest('levelPackage/getRewardsV1', {}, ok, fail, toast);
  }
}

/** Requests of the trophy road. */
export class TrophyRewardRequest {
  static getInstance(): TrophyRewardRequest {
    return single(TrophyRewardRequest);
  }

  reqCupHomePage(ok?: Ok<'cup/homePageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('cup/homePageV1', {}, ok, fail);
  }

  reqGetCupFreeReward(step: Fields<'cup/getCupFreeRewardV2'>, ok?: Ok<'cup/getCupFreeRewardV2'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('cup/getCupFreeRewardV2', step, ok, fail);
  }

  reqHomepage(ok?: Ok<'cup/cupRewardHomPageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('cup/cupRewardHomPageV1', {}, ok, fail);
  }

  reqGetAll(step: Fields<'cup/getCupFreeRewardV1'>, ok?: Ok<'cup/getCupFreeRewardV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('cup/getCupFreeRewardV1', step, ok, fail);
  }
}

import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';
import { single } from './single';

const common = CommonRequest.getInstance();

/** Red points. */
export class HallRequest {
  static readonly getInstance = single(() => new HallRequest());

  reqRedPointData(ok?: Ok<'userInfo/getRedPointDataV1'>, fail?: Fail): void {
    common.toRequest('userInfo/getRedPointDataV1', {}, ok, fail);
  }
}

export class LevelePackageRequest {
  static readonly getInstance = single(() => new LevelePackageRequest());

  reqHomepage(ok?: Ok<'levelPackage/homepageV1'>, fail?: Fail, toast = true): void {
    common.toRequest('levelPackage/homepageV1', {}, ok, fail, toast);
  }

  reqGetRewards(ok?: Ok<'levelPackage/getRewardsV1'>, fail?: Fail, toast = true): void {
    common.toRequest('levelPackage/getRewardsV1', {}, ok, fail, toast);
  }
}

/** The trophy road. */
export class TrophyRewardRequest {
  static readonly getInstance = single(() => new TrophyRewardRequest());

  reqCupHomePage(ok?: Ok<'cup/homePageV1'>, fail?: Fail): void {
    common.toRequest('cup/homePageV1', {}, ok, fail);
  }

  reqGetCupFreeReward(step: Fields<'cup/getCupFreeRewardV2'>, ok?: Ok<'cup/getCupFreeRewardV2'>, fail?: Fail): void {
    common.toRequest('cup/getCupFreeRewardV2', step, ok, fail);
  }

  reqHomepage(ok?: Ok<'cup/cupRewardHomPageV1'>, fail?: Fail): void {
    common.toRequest('cup/cupRewardHomPageV1', {}, ok, fail);
  }

  reqGetAll(step: Fields<'cup/getCupFreeRewardV1'>, ok?: Ok<'cup/getCupFreeRewardV1'>, fail?: Fail): void {
    common.toRequest('cup/getCupFreeRewardV1', step, ok, fail);
  }
}

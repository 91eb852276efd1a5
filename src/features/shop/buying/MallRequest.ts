import { single } from '#src/framework/single';
import type { Fields } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from '#src/network/requests/CommonRequest';
import { PurchaseFlow } from './PurchaseFlow';

/** The mall: its pages and rewards here, buying in the flow below it. */
export class MallRequest extends PurchaseFlow {
  static getInstance(): MallRequest {
    return single(MallRequest);
  }

  reqCardState(ok?: Ok<'monthlyCard/getStateV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('monthlyCard/getStateV1', {}, ok, fail);
  }

  /** Takes the daily reward of a card; without `goodsId`, those of both monthly cards. */
  reqGetDailyReward(goodsId?: number, ok?: Ok<'monthlyCard/getDailyRewardV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('monthlyCard/getDailyRewardV1', { goodsId }, ok, fail);
  }

  reqGetFirstChargeDailyReward(
    pack: Fields<'shop/getFirstChargeDailyRewardV2'>,
    ok?: Ok<'shop/getFirstChargeDailyRewardV2'>,
    fail?: Fail,
  ): void {
    CommonRequest.getInstance().toRequest('shop/getFirstChargeDailyRewardV2', pack, ok, fail);
  }

  reqDiamondsShopState(ok?: Ok<'shop/getDiamondsShopStateV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/getDiamondsShopStateV1', {}, ok, fail);
  }

  reqShopData(ok?: Ok<'shop/getRandomShopInfoV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/getRandomShopInfoV1', {}, ok, fail);
  }

  reqRefresh(ok?: Ok<'shop/refreshRandomShopV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/refreshRandomShopV1', {}, ok, fail);
  }

  /** Buys what lies in the slot `index` of the random shop. */
  reqPayCardOrProp(index: number, ok?: Ok<'shop/buyRandomShopGoodsV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/buyRandomShopGoodsV1', { index }, ok, fail);
  }

  reqGetFreeGold(index: number, ok?: Ok<'shop/buyRandomShopGoodsV1'>, fail?: Fail): void {
    this.reqPayCardOrProp(index, ok, fail);
  }

  reqShopSkin(index: number, ok?: Ok<'shop/shopSkinV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/shopSkinV1', { index }, ok, fail);
  }

  reqDailyGoodsHomePage(ok?: Ok<'shop/dailyGoodsHomePageV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/dailyGoodsHomePageV1', {}, ok, fail);
  }

  reqRefreshDailyGoods(ok?: Ok<'shop/refreshDailyPicksV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('shop/refreshDailyPicksV1', {}, ok, fail);
  }
}

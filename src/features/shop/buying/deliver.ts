import { services, type WallTimer, wait } from '#engine';
import { getSessionKey } from '#src/framework/data/sessionKey';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode, ResCodeMap, undecided } from '#src/network/messages/NSErrorCode';
import type { Fields, RequestReply } from '#src/network/messages/requests/index';
import type { DeliveryPath } from '#src/network/messages/requests/shopDelivery';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { vq_common } from '#src/platform/vq_common';
import type { EShopChannel } from './EShopChannel';
import { deliveryPath } from './goods';
import { PurchaseFailure } from './PurchaseFailure';

/** What was paid for. */
export interface Purchase {
  goodsid: number;
  cpOrderNo?: string;
  configId?: number;
  purchaseToken?: string;
}

export type DeliveryReply = RequestReply<DeliveryPath>;

const maxDelayReqNum = 8;
const shortReqCount = 3;
const delayReq = 2000;
const delayReqBehind = 3000;
const OVERLAY_MS = 10_000;

/** Errors which mean that the platform hasn't told the game server of the payment yet. */
const pending: readonly number[] = [
  ResCode.ZI_JIE_COIN_NOT_ENOUGH,
  ResCode.ZI_JIE_ERROR,
  ResCode.IOS_PAY_SUCCESS_CALLBACK_ERROR,
  ResCode.TOO_OFTEN,
];

/**
 * Has the game server hand over the goods, and waits for it while the payment is on its way. An old order, `single`, is
 * tried again once only. Whatever goes wrong is shown to the player and thrown as a `PurchaseFailure`.
 */
export async function deliver(purchase: Purchase, channel: EShopChannel, single: boolean): Promise<DeliveryReply> {
  try {
    const path = deliveryPath(channel);
    if (!path) throw refusal({ error: ResCode.SHOP_ITEM_NOT_EXIST_ERROR }, single);
    const { goodsid: index, cpOrderNo, configId, purchaseToken } = purchase;
    const sessionKey = await askSessionKey();
    const body = { index, cpOrderNo, sessionKey, configId, purchaseToken };
    const reply = await askUntilKnown(path, body, single);
    if (reply.error === 0 || reply.error === ResCode.REWARDS_HAVE_BEEN_ISSUED_ERROR) consume(purchaseToken);
    if (reply.error !== 0) throw refusal(reply, single);
    return reply;
  } finally {
    if (!single) gg.tzUtils.hideWindowLoading();
  }
}

async function askUntilKnown(path: DeliveryPath, body: Fields<DeliveryPath>, single: boolean): Promise<DeliveryReply> {
  const limit = single ? 1 : maxDelayReqNum;
  let overlay: WallTimer | null = null;
  try {
    for (let attempt = 0; ; attempt++) {
      const reply = await ask(path, body);
      if (!pending.includes(reply.error)) return reply;
      if (attempt === limit) {
        gg.logger.log('订单号', body.cpOrderNo, '领取奖励失败');
        throw new PurchaseFailure(reply, true);
      }
      if (attempt === 1) {
        gg.tzUtils.showWindowLoading('充值结果查询中,请稍等......');
        // The fourth reply hides the overlay, but without a network that may never come.
        overlay = services.wall.setTimeout(() => gg.tzUtils.hideWindowLoading(), OVERLAY_MS);
      }
      if (attempt === shortReqCount) gg.tzUtils.hideWindowLoading();
      gg.logger.log('订单号', body.cpOrderNo, '第', attempt, '次重试领取奖励...');
      await wait(attempt < shortReqCount ? delayReq : delayReqBehind);
    }
  } finally {
    services.wall.clear(overlay);
  }
}

/** Asks until the server answers: it may have delivered although the reply was lost. */
const ask = (path: DeliveryPath, body: Fields<DeliveryPath>): Promise<DeliveryReply> =>
  new Promise((resolve) => CommonRequest.getInstance().toRequest(path, body, resolve, resolve, false));

function refusal(reply: ServerReply, single: boolean): PurchaseFailure {
  const { error, msg } = reply;
  const isOpen = undecided.includes(error);
  // For an old order this is all that the player hears, so there is always a message, unless the goods may still come.
  const reason = single && isOpen ? '' : (ResCodeMap[error] ?? (single ? msg || '领取奖励失败' : ''));
  if (reason && error !== ResCode.HW_BUY_DONOTHING) gg.tzUtils.showToast(reason);
  return new PurchaseFailure(reply, isOpen);
}

/** Lets the runtime forget a purchase that was delivered, now or earlier. Only two runtimes keep any. */
function consume(purchaseToken: string | undefined): void {
  if (!purchaseToken) return;
  vq_common.platform.consumeOwnedPurchase(purchaseToken);
  vq_common.platform.finishOrder(purchaseToken).catch((error) => gg.logger.error('finishOrder', String(error)));
}

function askSessionKey(): Promise<string> {
  return new Promise((resolve, reject) => {
    getSessionKey(resolve, () => {
      gg.tzUtils.showToast('设备sessionKey获取失败');
      reject(new PurchaseFailure(undefined, true));
    });
  });
}

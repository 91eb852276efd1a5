import { guarded } from '#engine';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode, ResCodeMap } from '#src/network/messages/NSErrorCode';
import { ETrackType } from '#src/platform/adapters/vq_platform_interface';
import { vq_common_def_report } from '#src/platform/names/vq_common_def_report';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { type DeliveryReply, deliver, type Purchase } from './deliver';
import type { EShopChannel } from './EShopChannel';
import type { Goods } from './findGoods';
import { deliveryPath, getConfigInfo, getConfigTableType } from './goods';
import { createOrder, findUnfinishedOrders, getUnissuedOrder, type Order, type UnfinishedOrder } from './orders';
import { PurchaseFailure } from './PurchaseFailure';
import { applyDelivery, rewardsOf, showGiftPackReward, showPayFinishAward, showRewards } from './rewards';

/** Gets the refusal or the error when there is one. `isOpen`: paid, but the server neither delivered nor refused. */
export type OnPurchaseFail = (reason?: ServerReply | Error, isOpen?: boolean) => void;

export interface PurchaseRequest {
  goodsId: number;
  channel: EShopChannel;
  /** The option that the player chose, for goods that offer a choice. */
  configId?: number;
  /** In place of the table's price. */
  goodsPrice?: number;
  /** Called after the purchase. It has to show the rewards; without it, the usual popup does. */
  success?(reply: DeliveryReply): void;
  fail?: OnPurchaseFail;
}

/** An old order on its way to the player. */
export interface Claim {
  data: Purchase;
  channel: EShopChannel;
}

/** Everything that is bought with money. */
export abstract class PurchaseFlow {
  /** Orders that were delivered, or refused by the server once more, since the start of the game. They need no further claim. */
  private readonly _closed = new Set<string>();
  /** Orders whose delivery the server is being asked for. */
  private readonly _underWay = new Set<string>();

  /** Old orders come first: while there are any, they are claimed in place of the purchase, which then fails. */
  toPay(request: PurchaseRequest): void {
    const show = (reply: DeliveryReply) => showPayFinishAward(rewardsOf(reply));
    run(this._pay(request).catch(tellFailure), request.success ?? show, request.fail);
  }

  private async _pay(request: PurchaseRequest): Promise<DeliveryReply> {
    const { goodsId, channel, configId, goodsPrice } = request;
    const old = await this._findOldOrders();
    if (old.length) {
      await this.requestPayFinishOrderAward(this.getOrderInfo(old));
      if (old.some(({ orderId }) => !this._closed.has(orderId))) gg.tzUtils.showToast('领取奖励失败');
      throw new PurchaseFailure();
    }
    const goods = getConfigInfo(goodsId, channel);
    if (!goods || !deliveryPath(channel)) {
      const error = ResCode.SHOP_ITEM_NOT_EXIST_ERROR;
      gg.logger.log('商店支付时未获取到相应的配置信息goodsId:', goodsId, 'channel:', channel);
      gg.tzUtils.showToast(ResCodeMap[error]!);
      throw new PurchaseFailure({ error });
    }
    const price = goodsPrice ?? goods.payNum;
    const order = await createOrder(goodsId, configId);
    const purchaseToken = await payOnPlatform(goodsId, goods, price, order);
    const purchase = { goodsid: goodsId, cpOrderNo: order.indent, configId, purchaseToken };
    const reply = await this._deliver(purchase, channel, false);
    // delivered is delivered, whatever goes wrong from here on
    guarded('delivered purchase', () => {
      applyDelivery(reply);
      gg.eventManager.emit('MoneyBuyChange', price);
      reportPayment(goodsId, order.indent, price);
    });
    return reply;
  }

  createOrderId(
    goodsId: number,
    configId: number | undefined,
    ok: (indent: string, prePayId?: string) => void,
    fail?: OnPurchaseFail,
  ): void {
    run(createOrder(goodsId, configId), ({ indent, prePayId }) => ok(indent, prePayId), fail);
  }

  /** Finds orders that nobody has delivered yet. Those of a purchase that still waits for its goods are left to it. */
  getPayFinishOrder(ok: (orders: UnfinishedOrder[]) => void, fail?: OnPurchaseFail): void {
    const left = async () => (await this._findOldOrders()).filter(({ orderId }) => !this._underWay.has(orderId));
    run(left(), ok, fail);
  }

  /** Returns the claims for old orders, whose numbers name their goods. */
  getOrderInfo(orders: readonly UnfinishedOrder[]): Claim[] {
    const checked = orders.filter(({ isUnchecked }) => !isUnchecked);
    return checked.map(({ orderId, purchaseToken }) => {
      const goodsid = Number(orderId.split('_')[1]);
      return { data: { goodsid, cpOrderNo: orderId, purchaseToken }, channel: getConfigTableType(goodsid) };
    });
  }

  /** Claims old orders one after the other; a refused one doesn't stop the rest. */
  async requestPayFinishOrderAward(claims: readonly Claim[]): Promise<void> {
    for (const { data, channel } of claims) {
      gg.logger.log('订单号:', data.cpOrderNo, '开始领取奖励...');
      const reply = await this._deliver(data, channel, true).catch(() => null);
      if (!reply) continue;
      guarded('old order', () => {
        applyDelivery(reply);
        gg.eventManager.emit('MoneyBuyChange', getConfigInfo(data.goodsid, channel)?.payNum ?? 0);
        // Open pages still offer what has come.
        showRewards(rewardsOf(reply), { shown: () => gg.eventManager.emit('TransskyUpdate') });
      });
    }
  }

  /** Only has the goods delivered, as they are paid for in another way. */
  requestSessionKey(
    data: Purchase,
    ok: ((reply: DeliveryReply) => void) | undefined,
    fail: OnPurchaseFail | undefined,
    channel: EShopChannel,
    single = false,
  ): void {
    run(this._deliver(data, channel, single), ok, fail);
  }

  readonly getUnissuedOrder = getUnissuedOrder;
  readonly showPayFinishAward = showPayFinishAward;
  readonly showGiftPackReward = showGiftPackReward;
  readonly getConfigInfo = getConfigInfo;
  readonly getConfigTableType = getConfigTableType;

  private async _findOldOrders(): Promise<UnfinishedOrder[]> {
    return (await findUnfinishedOrders()).filter(({ orderId }) => !this._closed.has(orderId));
  }

  private async _deliver(purchase: Purchase, channel: EShopChannel, single: boolean): Promise<DeliveryReply> {
    const order = purchase.cpOrderNo ?? '';
    const close = () => this._closed.add(order);
    this._underWay.add(order);
    try {
      const reply = await deliver(purchase, channel, single);
      close();
      return reply;
    } catch (failure) {
      if (single && failure instanceof PurchaseFailure && !failure.isOpen) close();
      throw failure;
    } finally {
      this._underWay.delete(order);
    }
  }
}

/** Tells the player of errors that haven't been told yet, such as a platform that doesn't answer. */
function tellFailure(failure: unknown): never {
  if (!(failure instanceof PurchaseFailure)) gg.tzUtils.showToast('支付服务繁忙，请稍后再试');
  throw failure;
}

function payOnPlatform(goodsId: number, goods: Goods, price: number, order: Order): Promise<string | undefined> {
  return new Promise((resolve, reject) => {
    vq_common.platform.requestGamePayment({
      price,
      productId: String(goodsId),
      productName: goods.name,
      productDesc: goods.goodsInfo || goods.name,
      customId: order.prePayId || order.indent,
      success: resolve,
      fail: () => reject(new PurchaseFailure()),
    });
  });
}

function reportPayment(goodsId: number, indent: string, price: number): void {
  const device = vq_adapter.inst;
  const { REPORT_IOS_PAY_SUCCESS, REPORT_ANDROID_PAY_SUCCESS, REPORT_PC_PAY_SUCCESS } = vq_common_def_report;
  if (device.onWx()) {
    if (device.onIOS()) vq_common.platform.reportEvent(REPORT_IOS_PAY_SUCCESS, indent);
    else {
      const id = device.onAndroid() ? REPORT_ANDROID_PAY_SUCCESS : REPORT_PC_PAY_SUCCESS;
      vq_common.platform.reportEvent(id, String(goodsId));
    }
  }
  vq_common.platform.trackDevice(vq_common.mpsdk.openid ?? '', ETrackType.PAY, Math.round(price * 100));
}

/** Runs one of the two callbacks, once. Errors that they throw don't affect the purchase. */
function run<T>(work: Promise<T>, ok: ((value: T) => void) | undefined, fail: OnPurchaseFail | undefined): void {
  work.then(
    (value) => guarded('purchase', () => ok?.(value)),
    (failure) => {
      const isKnown = failure instanceof PurchaseFailure;
      if (!isKnown) gg.logger.error('purchase', String(failure));
      guarded('purchase', () => (isKnown ? fail?.(failure.reply, failure.isOpen) : fail?.(failure)));
    },
  );
}

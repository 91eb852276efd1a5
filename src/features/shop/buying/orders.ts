import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { ServerReply } from '#src/network/messages/http';
import type { Told } from '#src/network/messages/requests/index';
import { CommonRequest, type Fail, type Ok } from '#src/network/requests/CommonRequest';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { upper } from '#src/upper/index';
import { platformKeepsOrders } from './goods';
import { PurchaseFailure } from './PurchaseFailure';

export interface Order {
  /** "" where the platform keeps the orders. */
  indent: string;
  prePayId?: string;
}

/** An order that was paid, but never delivered. */
export interface UnfinishedOrder {
  orderId: string;
  /** Only where the runtime keeps purchases. */
  purchaseToken?: string;
  /** The receipt couldn't be checked yet: the order can't be delivered, and nothing else may be paid. */
  isUnchecked?: boolean;
}

type UnissuedOrders = Told<'shop/getUnissuedOrderV1'>;

/** The server's refusal when a minor has spent what the law allows. */
const RECHARGE_LIMIT = 5000;

export async function createOrder(goodsId: number, configId = 0): Promise<Order> {
  if (platformKeepsOrders()) return { indent: '' };
  const common = CommonRequest.getInstance();
  const order = { index: goodsId, configId };
  if (vq_adapter.inst.onQQ()) {
    const sessionKey = await vq_common.platform.getCurrentSessionKey();
    return new Promise((resolve, reject) => {
      const fail = (reply: ServerReply) => reject(new PurchaseFailure(reply));
      common.toRequest('shop/getPreOrderV1', { ...order, sessionKey }, resolve, fail);
    });
  }
  const path = vq_adapter.inst.onHuaWei() ? 'shop/generateHwOrderV1' : 'shop/generateOrderV1';
  return new Promise((resolve, reject) => {
    const fail = (reply: ServerReply) => {
      if (reply.error === RECHARGE_LIMIT) upper.navigation.showResViewWindow(PanelConfigs.GameRechargeTips, null, {});
      reject(new PurchaseFailure(reply));
    };
    common.toRequest(path, order, ({ indent }) => resolve({ indent }), fail);
  });
}

/**
 * Finds orders that were paid but never delivered, in the runtime's own list where it has one, otherwise at the game
 * server.
 */
export async function findUnfinishedOrders(): Promise<UnfinishedOrder[]> {
  const device = vq_adapter.inst;
  if (device.onHuaWei()) {
    const { inAppPurchaseDataList } = await vq_common.platform.obtainOwnedPurchases();
    return inAppPurchaseDataList.flatMap((entry) => {
      const { developerPayload, purchaseToken } = fieldsOf(entry);
      return readOrder(fieldsOf(developerPayload).customId, purchaseToken);
    });
  }
  if (device.onNativeIOS()) {
    const orders = await vq_common.platform.getUnfinishedOrders();
    return orders.flatMap((entry) => {
      const { customId, transactionId, isUnchecked } = fieldsOf(entry);
      return readOrder(customId, transactionId).map((order) => (isUnchecked ? { ...order, isUnchecked: true } : order));
    });
  }
  const reply = await new Promise<UnissuedOrders>((resolve, reject) => {
    getUnissuedOrder(resolve, (refusal) => {
      gg.logger.log('获取已支付完成订单列表失败');
      reject(new PurchaseFailure(refusal));
    });
  });
  return (ownList(reply) ?? []).map((orderId) => ({ orderId }));
}

export function getUnissuedOrder(ok?: Ok<'shop/getUnissuedOrderV1'>, fail?: Fail): void {
  CommonRequest.getInstance().toRequest('shop/getUnissuedOrderV1', {}, ok, fail);
}

function ownList(orders: UnissuedOrders): readonly string[] | undefined {
  const device = vq_adapter.inst;
  if (device.onTt()) return orders.unissuedOrder;
  if (device.onWx() && device.onIOS()) return orders.unissuedOrderIos;
  if (device.onWx() && device.onAndroid()) return orders.unissuedOrderAndroid;
  return device.onNativeAndroid() ? orders.unissuedOrderAppAndroid : undefined;
}

/** Reads an entry of a runtime's list, which is a record or its JSON text. */
function fieldsOf(entry: unknown): Readonly<Record<string, unknown>> {
  try {
    return Object(typeof entry === 'string' ? JSON.parse(entry) : entry);
  } catch {
    return {};
  }
}

/**
 * Returns the order, or none when the record isn't one of ours: it could never be delivered, and must not block the
 * others.
 */
function readOrder(orderId: unknown, purchaseToken: unknown): UnfinishedOrder[] {
  if (typeof orderId === 'string' && typeof purchaseToken === 'string') return [{ orderId, purchaseToken }];
  gg.logger.error('订单无法识别', typeof orderId === 'string' ? orderId : '');
  return [];
}

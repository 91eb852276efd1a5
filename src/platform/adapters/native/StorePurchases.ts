import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { Line } from '#src/framework/Line';
import type { ServerReply } from '#src/network/messages/http';
import { undecided } from '#src/network/messages/NSErrorCode';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import type { vq_common_user_payinfo } from '../requests';
import { listen, readFields, readJson } from './entries';
import { NativePlatform } from './NativePlatform';

/** What the store says of a purchase. */
type Purchase = Readonly<Record<string, unknown>>;

/** Why a purchase can't be delivered. */
class ReceiptFailure extends Error {
  constructor(
    message: string,
    /** The game server has refused the receipt; otherwise the receipt hasn't been checked yet. */
    readonly isRefused: boolean,
    /** The order that it was paid for, where that is known. */
    readonly customId?: unknown,
  ) {
    super(message);
  }
}

/**
 * Purchases in the device's store. The store keeps a transaction until it is finished, which is the player's only proof
 * of having paid: that waits for the delivery, unless the game server refuses the receipt.
 */
export abstract class StorePurchases extends NativePlatform {
  _timeoutID: WallTimer | null = null;
  _checkPayResultTimeout = 60_000;
  // the app's answers don't name their transaction
  private readonly _receipts = new Line();
  private readonly _finishing = new Line();
  private _unfinished: Promise<unknown[]> | null = null;
  /** Orders whose receipts the app didn't hand over in time. They may still come while the app is asked for others. */
  private readonly _late = new Set<unknown>();

  override requestGamePayment(request: vq_common_user_payinfo): void {
    const payment = this.openPayment(request);
    if (!payment) return;
    const fail = () => {
      this._stopGuard();
      payment.fail();
    };
    // a purchase whose receipt is being checked hasn't failed
    listen('vq_jsbridge_payfail', () => this._receipts.run(async () => fail()));
    listen('vq_jsbridge_update_transactions', async (answer) => {
      const list = readJson(answer);
      if (!Array.isArray(list) || !list.length) return;
      const { transactionId, customId } = readFields(list.at(-1));
      const id = String(transactionId ?? '');
      // an older purchase says nothing about this payment; it is delivered before the next one
      const isOwn = (order: unknown) => !order || order === request.customId;
      try {
        const purchase = await this.checkReceipt(id, customId);
        if (isOwn(purchase.customId)) payment.succeed(id);
      } catch (error) {
        console.warn('StorePurchases::requestGamePayment->', String(error));
        const isAnswered = error instanceof ReceiptFailure;
        if (!isOwn(isAnswered ? error.customId : customId)) return;
        if (!isAnswered) this._late.add(request.customId);
        fail();
      }
    });
    this._startGuard();
    const { customId, productId, productName, productDesc, price } = request;
    const order = { 1: customId, 2: productId, 3: productName, 4: productDesc, 5: price };
    if (!this.tell('vq_jsbridge_pay', JSON.stringify(order))) fail();
  }

  /**
   * Purchases that were paid and not delivered. Those whose receipts couldn't be checked are marked with `isUnchecked`.
   */
  override getUnfinishedOrders(): Promise<unknown[]> {
    this._unfinished ??= this._findUnfinished().finally(() => {
      this._unfinished = null;
    });
    return this._unfinished;
  }

  private async _findUnfinished(): Promise<unknown[]> {
    if (!this.bridge) throw new Error('getUnfinishedOrders->bridge is null');
    const entry = 'vq_jsbridge_getunfinishedorders_complete';
    const list = readJson(await this.answerOf(entry, 'vq_jsbridge_getunfinishedorders'));
    const found: unknown[] = [];
    for (const transaction of Array.isArray(list) ? list : []) {
      const { transactionId, customId } = readFields(transaction);
      try {
        await this.checkReceipt(String(transactionId ?? ''), customId);
        found.push(transaction);
      } catch (error) {
        console.warn('StorePurchases::getUnfinishedOrders->', String(error));
        const isRefused = error instanceof ReceiptFailure && error.isRefused;
        if (!isRefused) found.push({ ...readFields(transaction), isUnchecked: true });
      }
    }
    return found;
  }

  override finishOrder(transactionId: unknown): Promise<void> {
    return this._finishing.run(async () => {
      try {
        if (!this.bridge || !transactionId) throw new Error('finishOrder->nothing to finish');
        const entry = 'vq_jsbridge_finish_transaction_complete';
        const answer = await this.answerOf(entry, 'vq_jsbridge_finish_transaction', String(transactionId));
        if (!answer) throw new Error('finishOrder->refused');
      } catch (error) {
        console.log('StorePurchases::finishOrder->', String(error));
        this._stopGuard();
        throw error;
      }
    });
  }

  /**
   * Has the game server check a purchase's receipt. Rejects when there is no receipt or the server doesn't accept it.
   * `order` is the transaction's order, where the store tells it.
   */
  checkReceipt(transactionId: string, order?: unknown): Promise<Purchase> {
    return this._receipts.run(async () => {
      const purchase = readFields(await this._askReceipt(transactionId, order));
      const { receipt, customId = order } = purchase;
      if (!receipt) throw new ReceiptFailure(`no receipt of ${transactionId}`, false, customId);
      const refusal = await this.checkPayResult(purchase, String(receipt));
      if (!refusal) return purchase;
      const isRefused = !undecided.includes(refusal.error);
      if (isRefused) await this.finishOrder(transactionId).catch(() => {});
      throw new ReceiptFailure(`the game server answered the receipt with ${refusal.error}`, isRefused, customId);
    });
  }

  private async _askReceipt(transactionId: string, order: unknown): Promise<string> {
    const isAsked = (answer: string): boolean => {
      const { customId } = readFields(answer);
      return !customId || (order ? customId === order : !this._late.has(customId));
    };
    const [entry, method] = ['vq_jsbridge_getreceipt_complete', 'vq_jsbridge_getreceipt'];
    try {
      return await this.answerOf(entry, method, transactionId, isAsked);
    } catch (error) {
      if (order) this._late.add(order);
      throw error;
    }
  }

  /** Has the game server check a receipt: null when it accepts the receipt, else why it doesn't. */
  checkPayResult({ productId, customId }: Purchase, receipt: string): Promise<ServerReply | null> {
    const fields = { index: String(productId), cpOrderNo: String(customId), receipt };
    return new Promise((resolve) => {
      CommonRequest.getInstance().toRequest('shop/receiptVerifyAppIosV1', fields, () => resolve(null), resolve);
    });
  }

  /** Shows a loading window while the store works, so that the player can't buy anything else. */
  private _startGuard(): void {
    this._stopGuard();
    gg.tzUtils.showWindowLoading('交易进行中,请稍等......');
    this._timeoutID = services.wall.setTimeout(() => {
      console.log('StorePurchases::requestGamePayment->超时');
      this._stopGuard();
    }, this._checkPayResultTimeout);
  }

  private _stopGuard(): void {
    services.wall.clear(this._timeoutID);
    this._timeoutID = null;
    gg.tzUtils.hideWindowLoading();
  }
}

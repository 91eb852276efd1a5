import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import type { vq_common_user_payinfo } from '../requests';
import { listen, readFields, readJson } from './entries';
import { Line } from './Line';
import { NativePlatform } from './NativePlatform';

/** What the store says of a purchase. */
type Purchase = Readonly<Record<string, unknown>>;

const BUSY = -2;

/** The server didn't look at the receipt, so it has refused nothing. */
const undecided: readonly number[] = [
  BUSY,
  ResCode.TOO_OFTEN,
  ResCode.SERVER_ERROR,
  ResCode.TOKEN_EXPIRED,
  ResCode.TOKEN_INVALID,
  ResCode.TOKEN_NOT_FOUND,
  ResCode.IOS_PAY_SUCCESS_CALLBACK_ERROR,
];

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
      const id = String(readFields(list.at(-1)).transactionId ?? '');
      try {
        const { customId } = await this.checkReceipt(id);
        // an older purchase comes to the player before the next payment
        if (!customId || customId === request.customId) payment.succeed(id);
      } catch (error) {
        console.warn('StorePurchases::requestGamePayment->', String(error));
        fail();
      }
    });
    this._startGuard();
    const { customId, productId, productName, productDesc, price } = request;
    const order = { 1: customId, 2: productId, 3: productName, 4: productDesc, 5: price };
    if (!this.tell('vq_jsbridge_pay', JSON.stringify(order))) fail();
  }

  /** Paid and not delivered, as far as the game server agrees. */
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
    const good: unknown[] = [];
    for (const transaction of Array.isArray(list) ? list : []) {
      const check = this.checkReceipt(String(readFields(transaction).transactionId ?? ''));
      await check.then(
        () => good.push(transaction),
        (error) => console.warn('StorePurchases::getUnfinishedOrders->', String(error)),
      );
    }
    return good;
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

  /** Rejects when there is no receipt or the game server doesn't accept it. */
  checkReceipt(transactionId: string): Promise<Purchase> {
    return this._receipts.run(async () => {
      const answer = await this.answerOf('vq_jsbridge_getreceipt_complete', 'vq_jsbridge_getreceipt', transactionId);
      const purchase = readFields(answer);
      if (!purchase.receipt) throw new Error(`no receipt of ${transactionId}`);
      const refusal = await this.checkPayResult(purchase, String(purchase.receipt));
      if (!refusal) return purchase;
      if (!undecided.includes(refusal.error)) await this.finishOrder(transactionId).catch(() => {});
      throw new Error(`the game server answered the receipt with ${refusal.error}`);
    });
  }

  /** Null when the game server accepts the receipt, else why it doesn't. */
  checkPayResult({ productId, customId }: Purchase, receipt: string): Promise<ServerReply | null> {
    const fields = { index: String(productId), cpOrderNo: String(customId), receipt };
    return new Promise((resolve) => {
      CommonRequest.getInstance().toRequest('shop/receiptVerifyAppIosV1', fields, () => resolve(null), resolve);
    });
  }

  /** The store takes its time; meanwhile nothing else may be bought. */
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

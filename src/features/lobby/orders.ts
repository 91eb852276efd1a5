import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { topic } from './topic';

/** The server isn't asked more often than this. */
const PAUSE_MS = 10_000;
const LATER_SECONDS = 5;

/**
 * Fetches what was paid and not delivered when the player returns to the game, and new mail on returning to the lobby.
 */
export const orders = topic(['_backMainTime'], {
  /** Called when the game comes back to the foreground. */
  platFromOnShow(): void {
    const { inst } = vq_adapter;
    // On Huawei and in the phone apps the payment covers the game, and delivers by itself what it has sold.
    if (!inst.onHuaWei() && !inst.onNative()) this.checkPayOrder();
  },

  checkPayOrder(): void {
    this._soon(this._claimOrders);
  },

  _refreshMail(): void {
    gg.logger.log('更新邮件');
    this._backMainTime = vq_common.servertime.now;
    void this._updateMail();
  },

  async _updateMail(): Promise<void> {
    const isThere = await MailMgr.Inst.requestData();
    if (!isThere && this.isValid) this.scheduleOnce(this._updateMail, LATER_SECONDS);
  },

  _soon(task: () => void): void {
    this.unschedule(task);
    if (vq_common.servertime.now - this._backMainTime > PAUSE_MS) task.call(this);
    else this.scheduleOnce(task, LATER_SECONDS);
  },

  _claimOrders(): void {
    const mall = MallRequest.getInstance();
    mall.getPayFinishOrder((found) => {
      if (found.length === 0) return;
      gg.logger.log('请求支付完成的订单');
      this._backMainTime = vq_common.servertime.now;
      void mall.requestPayFinishOrderAward(mall.getOrderInfo(found));
    });
  },
});

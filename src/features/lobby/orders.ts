import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { topic } from './topic';

/** Nobody asks more often than this. */
const PAUSE_MS = 10_000;
const LATER_SECONDS = 5;

/** What was paid and not delivered comes when the player returns to the game, and new mail when he returns to the lobby. */
export const orders = topic(['_backMainTime'], {
  /** The game comes back to the foreground. */
  platFromOnShow(): void {
    const { inst } = vq_adapter;
    // Their payment covers the game, and delivers what it has sold itself.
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

import type { ClickEvent } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import type { FeadBackPage } from './FeadBack';
import { FeadBackMgr } from './FeadBackMgr';
import { type FeadBackHistoryChatData, FeadBackOrderStatus } from './tickets';

/** The choice of a subject: an open ticket about it goes on, otherwise a new one begins. */
export class FeadBackChoose extends BaseClass<FeadBackPage> {
  static override readonly className: string = 'FeadBackChoose';

  private _ways: FeadBackPage | null = null;
  /** The newest tickets, once they are known. */
  private _tickets: FeadBackHistoryChatData[] | null = null;

  override show({ data, onShowed }: ShowRequest<FeadBackPage>): void {
    onShowed();
    this._ways = data ?? null;
    this._tickets = null;
    void this._load();
  }

  private async _load(): Promise<void> {
    const tickets = await FeadBackMgr.Inst.getOrderAllHistory(1);
    if (!this.isValid) return;
    this._tickets = tickets;
    const { orderLimit } = FeadBackMgr.Inst;
    if (tickets) setText(this.$('_leastTime'), `今日剩余次数:${gg.userMgr.feadBackOrderNum}/${orderLimit}`);
  }

  async _onBtQuestion(_event: ClickEvent, data: string): Promise<void> {
    if (!this._tickets) await this._load();
    if (!this.isValid) return;
    if (!this._tickets) gg.tzUtils.showToast('网络异常!');
    else if (FeadBackMgr.Inst.isMuted()) gg.tzUtils.showToast('您已被禁言!');
    else if (gg.userMgr.feadBackOrderNum >= FeadBackMgr.Inst.orderLimit) gg.tzUtils.showToast('今日反馈已达上限!');
    else this._talk(Number(data), this._tickets);
  }

  private _talk(chatType: number, tickets: readonly FeadBackHistoryChatData[]): void {
    const open = tickets.find(({ type, status }) => type === chatType && status < FeadBackOrderStatus.Processed);
    this._ways?.talk(open ? { chatType, key: open.key, status: open.status } : { chatType, key: null });
  }
}

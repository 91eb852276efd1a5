import { type ClickEvent, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { gSlen } from '#src/framework/text/numbers';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList, setText } from '#src/ui/kit/fill';
import type { FeadBackPage } from './FeadBack';
import { FeadBackMgr } from './FeadBackMgr';
import type { FeadBackHistoryChatData } from './tickets';

const TITLE_LETTERS = 19;
const MESSAGE_LETTERS = 47;
/** The next page is fetched when so many rows are left. */
const AHEAD = 2;

/** All tickets, the newest first. */
export class FeadBackChatHistory extends BaseClass<FeadBackPage> {
  static override readonly className: string = 'FeadBackChatHistory';

  private _ways: FeadBackPage | null = null;
  private _tickets: FeadBackHistoryChatData[] = [];
  /** The next page of tickets to fetch; null while one is on its way, and once all are there. */
  private _next: number | null = null;

  override show({ data, onShowed }: ShowRequest<FeadBackPage>): void {
    onShowed();
    this._ways = data ?? null;
    this._tickets = [];
    this._next = 1;
    this._draw();
    void this._loadNext();
  }

  private async _loadNext(): Promise<void> {
    const { _next: page, _tickets: tickets } = this;
    if (page === null) return;
    this._next = null;
    const found = await FeadBackMgr.Inst.getOrderAllHistory(page);
    // The list may have been opened anew meanwhile.
    if (!this.isValid || this._tickets !== tickets) return;
    if (!found) {
      this._next = page;
      gg.tzUtils.showToast('网络异常!');
      return;
    }
    // The site may repeat what has moved on to this page meanwhile.
    const fresh = found.filter(({ key }) => !tickets.some((known) => known.key === key));
    if (fresh.length > 0) this._next = page + 1;
    tickets.push(...fresh);
    this._draw();
  }

  private _draw(): void {
    this.$('_none')!.active = this._next === null && this._tickets.length === 0;
    fillList(this.$('_list', VirtualList), this._tickets, (cell, ticket, i) => {
      void cell.$('_head')!.needComponent(HeadIcon).setData(vq_common.mpsdk.userinfo?.avatarUrl, 0);
      setText(cell.$('_title'), cut(ticket.title, TITLE_LETTERS));
      setText(cell.$('_date'), ticket.create_date);
      setText(cell.$('_text'), cut(ticket.desc, MESSAGE_LETTERS));
      cell.$('_red')!.active = FeadBackMgr.Inst.feadBackHistoryHasRed(ticket.key);
      if (i === this._tickets.length - AHEAD) void this._loadNext();
    });
  }

  _onBtLookAll({ target }: ClickEvent): void {
    const ticket = this.getJs(target)?.getData<FeadBackHistoryChatData>();
    if (!ticket) return;
    const { key, status, type: chatType } = ticket;
    FeadBackMgr.Inst.setFeadBackHistoryRedData(key, 0);
    gg.eventManager.emit('OnUpdateRedPot', {});
    this._ways?.talk({ chatType, key, status });
  }
}

/** Latin letters are half as wide as Chinese ones. */
const cut = (text: string, letters: number): string =>
  Math.ceil(gSlen(text) / 2) > letters ? [...text].slice(0, letters).join('') : text;

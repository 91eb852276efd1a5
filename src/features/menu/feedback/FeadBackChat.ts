import { type ClickEvent, EditBox, Sprite, VirtualList, wait } from '#engine';
import { gg } from '#src/framework/gg';
import { clearPicture } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList, setText } from '#src/ui/kit/fill';
import { showRemote } from '../notices/showRemote';
import type { Conversation, FeadBackPage } from './FeadBack';
import { FeadBackMgr } from './FeadBackMgr';
import { drawMessage } from './message';
import { type FeadBackChatData, FeadBackOrderStatus, site } from './tickets';

const REFRESH_SECONDS = 30;
/** The site orders messages by their time, so a picture and its text are sent this far apart. */
const BETWEEN_MS = 500;
/** Height of the list, with and without the input field below it. */
const [LOW, HIGH] = [330, 414];

/** What the player and the customer service write to each other about one ticket. */
export class FeadBackChat extends BaseClass<FeadBackPage & { conversation: Conversation }> {
  static override readonly className: string = 'FeadBackChat';

  private _ways: FeadBackPage | null = null;
  private _talk: Conversation | null = null;
  /** Path of the chosen picture on this device. */
  private _picture: string | null = null;

  private get _field(): EditBox {
    return this.$('_words', EditBox)!;
  }

  override show({ data, onShowed }: ShowRequest<FeadBackPage & { conversation: Conversation }>): void {
    onShowed();
    if (!data) return;
    this._ways = data;
    this._talk = { ...data.conversation };
    const isOver = this._talk.status === FeadBackOrderStatus.Processed;
    setText(this.$('_title'), FeadBackMgr.Inst.getTitleName(this._talk.chatType));
    this._field.text = '';
    this.$('_input')!.active = !isOver;
    this.$('_btBack')!.active = isOver;
    this.$('_list')!.height = isOver ? HIGH : LOW;
    this.$('_photoArea')!.active = false;
    this._choose(null);
    this._draw([]);
    this._count();
    void this._refresh();
    this.unschedule(this._refresh);
    this.schedule(this._refresh, REFRESH_SECONDS);
  }

  private async _refresh(): Promise<void> {
    const talk = this._talk;
    if (!talk?.key || !this.node.active) return;
    const messages = await FeadBackMgr.Inst.getOrderHistory(talk.key);
    if (!this.isValid || !messages || this._talk !== talk) return;
    this._draw(messages);
    const service = FeadBackMgr.Inst;
    if (!service.feadBackHistoryHasRed(talk.key)) return;
    service.setFeadBackHistoryRedData(talk.key, 0);
    gg.eventManager.emit('OnUpdateRedPot', {});
  }

  private _draw(messages: readonly FeadBackChatData[]): void {
    const list = this.$('_list', VirtualList)!;
    fillList(list, messages, drawMessage);
    if (messages.length > 0) list.scrollToRow(messages.length - 1);
  }

  private get _sent(): number {
    return this._talk?.key ? gg.userMgr.getFeadBackChatMapNum(this._talk.key) : 0;
  }

  private _count(): void {
    setText(this.$('_leastTime'), `今日剩余次数:${this._sent}/${FeadBackMgr.Inst.chatLimit}`);
  }

  _onBtBack(): void {
    this._ways?.showHistory();
  }

  // Choosing a picture

  _onBtPhoto(): void {
    const area = this.$('_photoArea')!;
    area.active = !area.active;
    this._choose(null);
  }

  /** Chooses a picture; null removes the chosen one. */
  private _choose(path: string | null): void {
    this._picture = path;
    setText(this.$('_btPhoto'), `上传图片${path ? 1 : 0}/1`);
    clearPicture(this.$('_photo', Sprite)!);
    showRemote(this.$('_photo'), path ?? '');
  }

  /** Lets the player choose a picture, which only WeChat supports. */
  _onBtChoosePhoto(): Promise<void> | undefined {
    if (!vq_adapter.inst.onWx()) return undefined;
    return new Promise((resolve) =>
      vq_common.platform.chooseMedia({
        sucess: (path) => this.isValid && this._choose(path),
        complete: resolve,
      }),
    );
  }

  _onBtCheckImg({ target }: ClickEvent): void {
    const photo = this.getJs(target, 3)?.getData<FeadBackChatData>()?.photo;
    if (photo) vq_common.platform.previewMedia({ sources: [{ url: photo }] });
  }

  // Sending: what didn't arrive stays in its place, so that the player can send it again

  async _onBtSend(): Promise<void> {
    if (FeadBackMgr.Inst.isMuted()) gg.tzUtils.showToast('您已被禁言!');
    else if (this._sent >= FeadBackMgr.Inst.chatLimit) gg.tzUtils.showToast('已达聊天最大数量');
    else if (!(await this._sendAll())) gg.tzUtils.showToast('网络异常!');
  }

  private async _sendAll(): Promise<boolean> {
    const { _field: field, _picture: picture } = this;
    // Another conversation may be opened meanwhile.
    const talk = this._talk!;
    const words = field.text;
    if (picture && vq_adapter.inst.onWx()) {
      const photo = await site.upload(picture);
      if (!photo || !(await this._send(talk, '', photo))) return false;
      if (!words.trim()) return true;
      await wait(BETWEEN_MS);
    }
    if (!words.trim()) return true;
    if (!(await this._send(talk, words, null))) return false;
    // The player may have gone on writing meanwhile.
    if (this.isValid && this._talk === talk && field.text.startsWith(words))
      field.text = field.text.slice(words.length);
    return true;
  }

  private async _send(talk: Conversation, desc: string, photo: string | null): Promise<boolean> {
    const message = { type: talk.chatType, desc, photo };
    if (talk.key) {
      if (!(await FeadBackMgr.Inst.sendQuestionAgain(talk.key, message))) return false;
    } else {
      const key = await FeadBackMgr.Inst.sendQuestion(message);
      if (!key) return false;
      talk.key = key;
    }
    if (!this.isValid || this._talk !== talk) return true;
    if (photo) this._choose(null);
    this._count();
    void this._refresh();
    return true;
  }
}

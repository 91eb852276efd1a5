import { director } from '#engine';
import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { Broadcast } from '#src/framework/notice/Broadcast';
import { ENoticeType } from '#src/framework/notice/ENoticeType';
import { single } from '#src/framework/single';
import { ChatType, MsgType } from '#src/network/messages/chat';
import { type Notice, Player, type ResMsg } from '#src/network/proto/messages';
import { ReqMsgC2S } from '#src/network/proto/ProtoChat';
import type { ServerAnswer } from '#src/network/proto/ProtoEventS2C';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { EmojiClient_Config } from '#src/tables/configs';
import { upper } from '#src/upper/index';

/** Chat with other players, and the notices that wait for the notice bar. */
export class ChatMgr {
  static get inst(): ChatMgr {
    return single(ChatMgr);
  }

  /** The player's own switch for marquees; on again at every start. */
  isNoticeOpen = true;
  private _broadcast: Broadcast | null = null;
  /** The waiting notices, by type. The one on the bar stays first in its queue until the bar has finished with it. */
  private _noticeMap = new Map<number, Notice[]>();
  private readonly _showOrder = [ENoticeType.SystemNotice, ENoticeType.Marquee];
  private _showNoticeType: ENoticeType | null = null;
  private _isLoadingBroadcast = false;

  init(): void {
    this._noticeMap.clear();
    gg.eventManager.on('ProtoChatResMsgS2C', this._resMsgS2C, this);
    gg.eventManager.on('ProtoChatNoticeS2C', this._noticeS2C, this);
  }

  /**
   * Sends a message to one other player. `userId` is the id of their seat in a room, by which the socket server knows
   * them.
   */
  sendMsg(userId: string, msgType: MsgType, chatType: ChatType, content: string): void {
    const message = new ReqMsgC2S();
    const gameId = Number(vq_common.config.channelGameId);
    message.player = new Player({ gameId, openId: userId, serverId: serverId() });
    NetMgr.instance.send(Object.assign(message, { msgType, chatType, content }));
  }

  /** Sends a message to the tournament's chat room, or one that appears over the watched fight `otherId`. */
  sendPeakBattleMsg(msgType: MsgType, chatType: ChatType, content: string, otherId?: number): void {
    const message = new ReqMsgC2S();
    message.player = new Player({ serverId: serverId() });
    NetMgr.instance.send(Object.assign(message, { msgType, chatType, content, otherId }));
  }

  /** Hands the bar the next notice that may be shown. */
  showNotice(): void {
    const type = this._showOrder.find((type) => this._isAllowed(type) && this._noticeMap.get(type)?.length);
    const bar = this._broadcast;
    if (!bar) {
      if (type) this._loadBroadcast();
      return;
    }
    if (!type) {
      this._showNoticeType = null;
      bar.hide();
      return;
    }
    const queue = this._noticeMap.get(type)!;
    const notice = queue[0]!;
    const onBar = this._showNoticeType;
    // set before the call, since an empty notice ends inside it and the next one follows
    this._showNoticeType = type;
    const isTaken = bar.showNotice(notice, mayBeSeen(), () => {
      if (queue[0] === notice) queue.shift();
      this.showNotice();
    });
    if (!isTaken) this._showNoticeType = onBar;
  }

  /** Shows or hides a marquee after the open panels or `isNoticeOpen` have changed. */
  checkShowNotice(): void {
    if (!this._broadcast || this._showNoticeType !== ENoticeType.Marquee) return;
    if (mayBeSeen() && this.isNoticeOpen) this._broadcast.show();
    else this._broadcast.hide();
  }

  private _isAllowed(type: ENoticeType): boolean {
    return type === ENoticeType.SystemNotice || (this.isNoticeOpen && vq_common.config.isNoticeOpen);
  }

  private _resMsgS2C(answer: ServerAnswer<ResMsg>): void {
    gg.logger.log('ChatMgr resMsgS2C ', answer);
    const { errorCode, obj } = answer;
    if (errorCode !== 0) return;
    if (obj.msgType === MsgType.emoji) {
      upper.emoji.showEmoji(false, EmojiClient_Config.getDataByKey(Number(obj.content)));
    } else if (obj.msgType === MsgType.text) {
      if (obj.chatType === ChatType.hall) gg.eventManager.emit('WordBarrageChatRoomPush', obj);
      if (obj.chatType === ChatType.match) gg.eventManager.emit('WordBarrageItemPush', obj);
    }
  }

  private _noticeS2C({ errorCode, obj }: ServerAnswer<Notice>): void {
    if (errorCode !== 0) return;
    const queue = this._noticeMap.get(obj.type);
    if (queue) queue.push(obj);
    else this._noticeMap.set(obj.type, [obj]);
    this.showNotice();
  }

  private async _loadBroadcast(): Promise<void> {
    if (this._isLoadingBroadcast) return;
    this._isLoadingBroadcast = true;
    const prefab = await loadBundleConfig(prefabs.broadcast, 'prefab');
    const layer = director.scene?.find('Canvas/NoticeLayer');
    if (!prefab || !layer) {
      // The next notice tries to load the bar again.
      this._isLoadingBroadcast = false;
      return;
    }
    const node = prefab.instantiate();
    layer.addChild(node);
    this._broadcast = node.getComponent(Broadcast);
    this.showNotice();
  }
}

const serverId = (): number => vq_common.platform.getServerId() ?? 0;

/** Whether every open panel allows the notice bar. */
const mayBeSeen = (): boolean => gg.panelRouter.showingPanelList.every(({ isShowNotice }) => isShowNotice);

import { Label, type Node, tween, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import { ChatType, MsgType } from '#src/network/messages/chat';
import { PlayerInfo, ResMsg } from '#src/network/proto/messages';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList, setText } from '#src/ui/kit/fill';
import { shortName } from '../shortName';
import { SayBar } from './SayBar';
import { WordBarrageMgr } from './WordBarrageMgr';

const SLIDE = 0.25;
/** Pixels by which a bubble is higher than its text, and wider at each side. */
const MARGIN = 20;
/** Longer texts wrap. */
const LINE = 405;
/** The most width of a name in the ticker, and the distance from it to the text. */
const NAME = 108;
const BEHIND_NAME = 8;
/** Pixels from a bubble's head to the upper edge. */
const HEAD_ROOM = 42;

const welcome = new ResMsg({ content: '欢迎来到巅峰战场!', playerInfo: new PlayerInfo({ name: '系统' }) });

/** Those who look at the bracket talk to each other: in a panel at the side, and in a few lines at the lower edge. */
export class PeakBattleChatRoom extends BaseClass {
  static override readonly className: string = 'PeakBattleChatRoom';

  private _isRoomOpen = false;
  private _isTickerOpen = true;
  private _sliding = new Set<Node>();

  override start(): void {
    super.start();
    this.$('_say', SayBar)!.say = (text) => ChatMgr.inst.sendPeakBattleMsg(MsgType.text, ChatType.hall, text);
    gg.eventManager.on('WordBarrageChatRoomPush', this._hear, this);
    this._draw();
    this._scrollToEnd('_list');
  }

  /** Only the player's own messages scroll the room to its end: others don't interrupt reading. */
  private _hear(message: ResMsg): void {
    WordBarrageMgr.Inst.addChat(message);
    this._draw();
    this._scrollToEnd('_ticker');
    if (isOwn(message)) this._scrollToEnd('_list');
  }

  private _draw(): void {
    const { chatDataArray: words } = WordBarrageMgr.Inst;
    const lines = words.length > 0 ? words : [welcome];
    fillList(this.$('_ticker', VirtualList), lines, drawLine);
    fillList(this.$('_list', VirtualList), words, (cell, message) => drawBubble(cell, message));
  }
  private _scrollToEnd(name: '_list' | '_ticker'): void {
    const list = this.$(name, VirtualList)!;
    if (list.count > 0) list.scrollToRow(list.count - 1);
  }

  // The room and the ticker both slide out of sight to the left.

  _onBtRoom(): void {
    const room = this.$('_room')!;
    if (this._sliding.has(room)) return;
    this._isRoomOpen = !this._isRoomOpen;
    this.$('_block')!.active = this._isRoomOpen;
    this._slide(room, this._isRoomOpen);
  }
  _onBtTicker(): void {
    const lines = this.$('_lines')!;
    if (this._sliding.has(lines)) return;
    this._isTickerOpen = !this._isTickerOpen;
    const isOpen = this._isTickerOpen;
    const opener = this.$('_btTicker#open')!;
    this.$('_btTicker#close')!.active = isOpen;
    opener.active = false;
    this._slide(lines, isOpen, () => {
      opener.active = !isOpen;
    });
  }
  private _slide(node: Node, isOpen: boolean, done?: () => void): void {
    this._sliding.add(node);
    tween(node)
      .to(SLIDE, { x: isOpen ? 0 : -node.width }, 'cubicOut')
      .call(() => {
        this._sliding.delete(node);
        done?.();
      })
      .start();
  }
}

const isOwn = ({ playerInfo }: ResMsg): boolean => playerInfo?.userId === gg.userMgr.userSocketId;

/** Draws a message of the ticker: its text begins right behind the player's name. */
function drawLine(cell: BaseClass, { content, playerInfo }: ResMsg): void {
  const name = cell.$('_name')!;
  const text = cell.$('_text')!;
  const label = name.needComponent(Label);
  label.grow = 'width';
  label.text = shortName(playerInfo?.name);
  if (name.width > NAME) {
    name.width = NAME;
    label.grow = 'shrink';
  }
  text.x = name.x + name.width + BEHIND_NAME;
  text.width = cell.node.width / 2 - text.x;
  setText(text, content);
  cell.node.height = text.height + 4;
  for (const part of [name, text]) part.y = cell.node.height / 2 - 2;
}

function drawBubble(cell: BaseClass, message: ResMsg): void {
  const { content, playerInfo } = message;
  const own = isOwn(message);
  for (const side of ['_own', '_other']) cell.$(side)!.active = (side === '_own') === own;
  const part = cell.$(own ? '_own' : '_other')!;
  setText(part.need('name'), shortName(playerInfo?.name));
  void part.need('head').needComponent(HeadIcon).setData(playerInfo?.avatar, 0);
  const bubble = part.need('bubble');
  const text = bubble.need('text');
  const label = text.needComponent(Label);
  label.grow = 'width';
  label.text = content;
  if (text.width > LINE) {
    text.width = LINE;
    label.grow = 'height';
  }
  bubble.setSize(text.width + 2 * MARGIN, text.height + MARGIN);
  cell.node.height = bubble.height + 44;
  part.y = cell.node.height / 2 - HEAD_ROOM;
}

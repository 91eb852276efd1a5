import { beforeEach, expect, test } from 'vitest';
import { director, Node, use } from '#engine';
import { gg } from '#src/framework/gg';
import { Broadcast } from '#src/framework/notice/Broadcast';
import { Notice, Player, ReqMsg, ResMsg } from '#src/network/proto/messages';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { ChatMgr } from '#src/start/chat/ChatMgr';
import { EmojiClient_Config } from '#src/tables/configs';
import { answer } from '#tests/kit/answer';
import { serveBundles } from '#tests/kit/bundles';
import { socketWorld } from '#tests/network/socket/fixture';

/** Shows what it is told; the test ends each notice. */
class TestBar extends Broadcast {
  isSeen = false;
  current: Notice | null = null;
  end = () => {};

  override onLoad(): void {}

  override showNotice(notice: Notice, visible: boolean, done: () => void): boolean {
    if (this.current) return false;
    this.isSeen = visible;
    this.current = notice;
    this.end = () => {
      this.current = null;
      done();
    };
    if (!notice.content) this.end();
    return true;
  }

  override show(): void {
    this.isSeen = true;
  }

  override hide(): void {
    this.isSeen = false;
  }
}

const resComm = { 'resComm/prefabs/notice/broadcast': { name: 'broadcast', components: [use(TestBar)] } };
const [MARQUEE, SYSTEM] = [1, 2];
let world: ReturnType<typeof socketWorld>;
let chat: ChatMgr;
let panels: { isShowNotice?: boolean }[];
let isOpenToAll: boolean;

const bar = () => director.scene!.find('Canvas/NoticeLayer')!.getComponentInChildren(TestBar)!;
const notice = (type: number, content: string) =>
  world.socket.say('ProtoChatNoticeS2C', Notice.encode({ type, content }));

beforeEach(async () => {
  world = socketWorld();
  panels = [];
  isOpenToAll = true;
  Object.defineProperty(gg.panelRouter, 'showingPanelList', { get: () => panels });
  Object.defineProperty(vq_common.config, 'isNoticeOpen', { get: () => isOpenToAll });
  director.scene!.addChild(new Node('Canvas')).addChild(new Node('NoticeLayer'));
  serveBundles(resComm);
  chat = new ChatMgr();
  chat.init();
  NetMgr.instance.connect();
  world.socket.open();
});

test('system notices come first, each after the one on the bar, which hides after the last', async () => {
  notice(MARQUEE, 'a');
  notice(MARQUEE, 'b');
  await world.pass(0);
  notice(SYSTEM, 'c');
  const shown: (string | undefined)[] = [];
  while (bar().current) {
    shown.push(bar().current?.content);
    bar().end();
  }
  expect(shown).toEqual(['a', 'c', 'b']);
  expect(bar().isSeen).toBe(false);
});

test.each([
  ['player', (isOpen: boolean) => void (chat.isNoticeOpen = isOpen)],
  ['operator', (isOpen: boolean) => void (isOpenToAll = isOpen)],
])('without the consent of the %s marquees wait, system notices do not', async (_who, consent) => {
  consent(false);
  notice(MARQUEE, 'a');
  notice(SYSTEM, 'b');
  await world.pass(0);
  expect(bar().current?.content).toBe('b');
  bar().end();
  expect(bar().current).toBe(null);
  consent(true);
  notice(MARQUEE, 'c');
  expect(bar().current?.content).toBe('a');
});

test('a panel or a player who allows no notices hides a marquee, also one that followed an empty notice', async () => {
  notice(SYSTEM, '');
  notice(MARQUEE, 'a');
  await world.pass(0);
  expect(bar().isSeen).toBe(true);
  panels = [{ isShowNotice: true }, {}];
  chat.checkShowNotice();
  expect(bar().isSeen).toBe(false);
  panels.pop();
  chat.checkShowNotice();
  expect(bar().isSeen).toBe(true);
  chat.isNoticeOpen = false;
  chat.checkShowNotice();
  expect(bar().isSeen).toBe(false);
});

test('a bar that could not be loaded is tried again with the next notice', async () => {
  serveBundles({});
  notice(SYSTEM, 'a');
  await world.pass(0);
  serveBundles(resComm);
  notice(SYSTEM, 'b');
  await world.pass(0);
  expect(bar().current?.content).toBe('a');
});

test('chat reaches the screen that shows it', () => {
  const heard: unknown[] = [];
  EmojiClient_Config.InitDataWith([{ id: 7, Name: '笑' } as never]);
  answer({ emoji: { showEmoji: (isOwnSide, row) => void heard.push([isOwnSide, row?.Name]) } });
  gg.eventManager.on('WordBarrageChatRoomPush', ({ content }) => void heard.push(`room ${content}`));
  gg.eventManager.on('WordBarrageItemPush', ({ content }) => void heard.push(`fight ${content}`));
  const say = (msgType: number, chatType: number, content: string, status = 0) =>
    world.socket.say('ProtoChatResMsgS2C', ResMsg.encode({ msgType, chatType, content }), status);
  say(2, 1, '7');
  for (const chatType of [1, 2, 3]) say(1, chatType, '你好');
  say(1, 2, 'refused', -1000);
  expect(heard).toEqual([[false, '笑'], 'room 你好', 'fight 你好']);
});

test('a message names its receiver, and one to everybody only the server', () => {
  vq_common.config._init('10001', '10001');
  chat.sendMsg('rival', 2, 1, '7');
  chat.sendPeakBattleMsg(1, 3, '你好', 5);
  const [toRival, toAll] = world.socket.frames.map(({ data }) => ReqMsg.decode(data));
  expect(toRival).toEqual(
    new ReqMsg({
      player: new Player({ gameId: 10001, openId: 'rival', serverId: 201 }),
      msgType: 2,
      chatType: 1,
      content: '7',
    }),
  );
  expect(toAll).toEqual(
    new ReqMsg({ player: new Player({ serverId: 201 }), msgType: 1, chatType: 3, content: '你好', otherId: 5 }),
  );
});

import { expect, test } from 'vitest';
import { Patience, sayable } from '#localserver/socket/talk';
import { ChatType } from '#src/network/messages/chat';
import { ReqMsgC2S } from '#src/network/proto/ProtoChat';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { evening } from './evening';
import { Finalist } from './Finalist';

const MESSAGE = ProtoEventType.ProtoChatResMsgS2C;

function say(from: Finalist, chatType: number, content: string, otherId = 0): void {
  from.socket.send(Object.assign(new ReqMsgC2S(), { msgType: 1, chatType, content, otherId }));
}

test.each([
  ['你好', '你好'],
  ['<size=90>#大#', '<size=90>#大#'],
  ['  一行\n两行  ', '一行 两行'],
  ['\u200b\u202e豆\u3164豆', '豆豆'],
  ['\u200b\u3164 \n', null],
  ['长'.repeat(50), '长'.repeat(50)],
  ['长'.repeat(51), null],
  ['x'.repeat(5000), null],
])('the message %j is passed on as %j', (text, told) => expect(sayable(text)).toBe(told));

test('a player can send two messages in five seconds', () => {
  const patience = new Patience();
  const heard = [0, 10, 20, 4990, 5005, 5006, 5011].filter((time) => patience.allows('me', ChatType.hall, time));
  expect(heard).toEqual([0, 10, 5005, 5011]);
  expect(patience.allows('other', ChatType.hall, 5011)).toBe(true);
});

test('the hall can chat only in the evening, and shouts reach only those who watch the same match', async () => {
  const { clock, player } = await evening();
  const [me, other, outside] = [
    await Finalist.enter(player('a')),
    await Finalist.enter(player('b')),
    await Finalist.enter(player('c')),
  ];
  const { battleInfoList } = await me.joinHall();
  await other.joinHall();
  for (let i = 0; i < 50; i++) say(me, 2, `第${i}句`);
  say(me, 2, '还有');
  expect(await other.socket.next(MESSAGE)).toMatchObject({ content: '第0句', otherId: 0 });
  expect(await other.socket.next(MESSAGE)).toMatchObject({ content: '第1句' });

  const [first, second] = battleInfoList;
  me.watch(first!.id);
  other.watch(first!.id);
  outside.watch(second!.id);
  await outside.joinHall();
  say(me, 3, '加油', second!.id);
  expect(await other.socket.next(MESSAGE)).toMatchObject({ content: '加油', otherId: first!.id });

  clock.now += 2 * 3_600_000;
  say(other, 2, '晚了');
  await other.joinHall();
  for (const { socket } of [me, other, outside]) expect(socket.count(MESSAGE)).toBe(socket === me.socket ? 3 : 0);
});

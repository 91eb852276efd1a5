import { expect, test } from 'vitest';
import { serverTables } from '#content/serverTables';
import { newAccount } from '#localserver/accounts/newAccount';
import { luckIdOf } from '#localserver/services/player';
import { LuckyRivals, noticeOf } from '#localserver/socket/notices';
import { Session } from '#localserver/socket/Session';
import { Store } from '#localserver/store';
import { placeOf } from '#localserver/tournament/finals';
import { Hall } from '#localserver/tournament/Hall';
import { marqueeText } from '#src/framework/notice/noticeText';
import type { Fields } from '#src/network/proto/codec';
import { ExternalMessage, Notice } from '#src/network/proto/messages';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { folder, localServer } from './client';
import { SocketClient } from './socketClient';
import { World } from './tournament/World';

const NOTICE = ProtoEventType.ProtoChatNoticeS2C;
const nameOf = (plant: number): string => serverTables.cardConfig.find(({ id }) => id === plant)!.name;

/** The text of a notice as players read it. */
function textOf({ msgId, params }: Fields<Notice>): string {
  const row = serverTables.noticeConfig.find(({ id }) => id === msgId)!;
  return marqueeText(row, params as string[]).replace(/<[^>]*>/g, '');
}

test('all players are told when somebody draws a super-rare plant', async () => {
  const dataDir = folder();
  const store = new Store(dataDir);
  const floors = { rareFloorsRemainderNum: 10, superFloorsRemainderNum: 1 };
  const account = { ...newAccount(0), diamonds: 100, drawCardFloorsDataMap: { 1: floors } };
  await store.accounts.put(['1', 'me', '201'], JSON.stringify({ ...account, nick: '豆豆' }));
  await store.close();
  const { address, player } = await localServer({ dataDir });
  const [me, other] = [player('me'), player('other')];
  await me.login();
  await other.login();
  const socket = await SocketClient.login(address, 'other');
  const { drawCardResult } = await me.ask('card/drawCardV1', { cardPoolId: 1, drawCardNum: 1 });
  // A rival may have been lucky just before.
  let text = '';
  while (!text.includes('豆豆')) text = textOf(await socket.next(NOTICE));
  expect(text).toBe(`恭喜豆豆在神树下唤醒了超稀有精灵${nameOf(drawCardResult[0]!.rewardDetailType)}！`);
});

test('a champion without a name is told of like others', () => {
  expect(textOf(noticeOf('champion', ''))).toBe('恭喜匿名玩家夺得本周巅峰战场冠军！');
});

test('a rival’s lucky draw is announced every ten minutes', () => {
  const rivals = new LuckyRivals();
  const begin = new Date(2026, 4, 20, 12).getTime();
  const told = Array.from({ length: 3600 }, (_, second) => rivals.news(begin + 1000 * second)).flat();
  expect(told.map(textOf)).toEqual(Array(6).fill(expect.stringMatching(/^恭喜.+在神树下唤醒了超稀有精灵.+！$/)));
});

test('players who are online when the tournament ends are told its champion once', async () => {
  const world = new World();
  const player = await world.enter('me', 0);
  await world.jump(24, 20);
  const told: string[] = [];
  const session = new Session({
    on() {},
    close() {},
    terminate() {},
    bufferedAmount: 0,
    send(frame) {
      const { cmdMerge, data } = ExternalMessage.decode(frame);
      if (cmdMerge === NOTICE) told.push(textOf(Notice.decode(data)));
    },
  });
  Object.assign(session, { player, userId: luckIdOf(player) });
  const hall = new Hall(world.store, () => world.now);
  hall.tell([session]);
  await world.live(24, 20, 59);
  hall.tell([session]);
  hall.tell([session]);
  const entrants = world.store.tournaments.entrants(world.week.number)!;
  const champion = entrants.find((_, i) => placeOf(world.week, i) === 1)!;
  expect(told).toEqual([`恭喜${champion.guest.name}夺得本周巅峰战场冠军！`]);
});

import { expect, test } from 'vitest';
import type { ServerMessage } from '#src/network/proto/classes';
import { ResSoloArenaPrepareData } from '#src/network/proto/messages';
import { ProtoEventS2C } from '#src/network/proto/ProtoEventS2C';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ProtoMsgId } from '#src/network/proto/ProtoMsgId';
import { ReqSoloArenaEndPrepareC2S, ResSoloArenaPrepareDataS2C } from '#src/network/proto/ProtoSoloArena';

test('every event stands for the message that it names', () => {
  const names = Object.values(ProtoEventS2C);
  expect(names).toHaveLength(29);
  for (const name of names) {
    const reader: ServerMessage & { name?: string } = ProtoMsgId[ProtoEventType[name]];
    expect(name).toMatch(new RegExp(`^Proto(Account|Chat|Championships|SoloArena)${reader.name}$`));
  }
  expect(ProtoEventType.ProtoChampionshipsNoticeOpenS2C).toBe(262145);
  expect(ProtoEventType.ProtoSoloArenaResRivalIsRetireRaceS2C).toBe(327703);
});

test('times arrive as numbers, and a copy of a message has every field', () => {
  const stopTime = Date.UTC(2026, 4, 20);
  const bytes = ResSoloArenaPrepareData.encode({ id: -7, stopTime, rivalInfo: { name: '豆豆' } }).finish();
  const copy = { ...ResSoloArenaPrepareDataS2C.decode(bytes) };
  expect(copy).toMatchObject({
    id: -7,
    stopTime,
    battleTime: 0,
    isLeft: false,
    battleData: null,
    selectTalentList: [],
  });
  expect({ ...copy.rivalInfo }).toEqual({ userId: '', avatar: '', name: '豆豆', headBox: 0 });
});

test('a message to the server carries what was filled in, and nothing else', () => {
  const message = new ReqSoloArenaEndPrepareC2S();
  message.battleData.sunshine = 3;
  expect([...message.encodeData()]).toEqual([0x0a, 2, 0x08, 3]);
  expect(message).toMatchObject({ cmdCode: 5, route: 9 });
});

import { expect, test } from 'vitest';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { vq_common } from '#src/platform/vq_common';

const answering = (reply: object): void => {
  const post = (_path: string, _fields: object, answered: (text: string) => void): void =>
    answered(JSON.stringify(reply));
  Object.assign(vq_common, { serverdata: { post } });
};

test.each([
  ['is too busy is asked again', -2, UNHEARD],
  ['has closed the room has spoken', 9, 9],
])('a server that %s', async (_what, error, told) => {
  answering({ error });
  expect(await askRoom('room/syncBattleResultV1', { roomId: 'room1' })).toEqual({ reply: null, error: told });
});

test('a room tells how it stands also before it has a row of the player', async () => {
  answering({ error: 0, startTime: 1, waitTime: 1, combatTime: 1, roomBattleResult: 2, roomState: 1 });
  const { reply } = await askRoom('room/getRoomUserInfoV1', { roomId: 'room1', enterRequest: true });
  expect(reply?.userRoundInfo).toEqual([]);
});

import { expect, test } from 'vitest';
import { askRoom, UNHEARD } from '#src/network/requests/askRoom';
import { vq_common } from '#src/platform/vq_common';

test.each([
  ['is too busy is asked again', -2, UNHEARD],
  ['has closed the room has spoken', 9, 9],
])('a server that %s', async (_what, error, told) => {
  const post = (_path: string, _fields: object, answered: (text: string) => void): void =>
    answered(JSON.stringify({ error }));
  Object.assign(vq_common, { serverdata: { post } });
  expect(await askRoom('room/syncBattleResultV1', { roomId: 'room1' })).toEqual({ reply: null, error: told });
});

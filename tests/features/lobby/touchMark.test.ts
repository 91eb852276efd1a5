import { expect, test } from 'vitest';
import { findCanvas } from '#src/framework/feedback/canvas';
import { inLobby } from './fixture';

test('a light answers each touch for a moment, also when the lobby opens anew', async () => {
  const { lobby, run, tap } = await inLobby();
  lobby.show({ data: undefined as never, onShowed() {} });
  await run(1);
  const marks = findCanvas()!.children.filter(({ name }) => name === 'touchMark');
  const light = marks[0]!.children[0]!;
  tap({ x: 640, y: 300 });
  expect([marks.length, light.active]).toEqual([1, true]);
  await run(0.6);
  expect(light.active).toBe(false);
});

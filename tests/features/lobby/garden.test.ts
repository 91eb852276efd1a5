import { expect, test } from 'vitest';
import { Skeleton } from '#engine';
import { newPlant } from '#src/player/record/ServerRecord';
import { inLobby } from './fixture';

test('a spirit of the garden jumps for joy when it is tapped, and rests again', async () => {
  const { node, run, tap } = await inLobby({ server: { userCardMap: { 1: JSON.stringify(newPlant(1, 1)) } } });
  await run(1);
  const spirit = node.need('spirits/spirit0');
  const living = spirit.need('living').needComponent(Skeleton);
  tap(spirit);
  expect(living.data!.animations[living.animation]?.motion).toBe('joy');
  await run(2);
  expect(living.animation).toBe('idle');
});

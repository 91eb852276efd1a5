import { expect, test } from 'vitest';
import { Skeleton, toWorld } from '#engine';
import { newPlant } from '#src/player/record/ServerRecord';
import { inLobby } from './fixture';

test('a spirit of the garden jumps for joy when it is tapped, and rests again', async () => {
  const { node, run, tap } = await inLobby({ server: { userCardMap: { 1: JSON.stringify(newPlant(1, 1)) } } });
  await run(1);
  const spirit = node.need('spirits/spirit0');
  const living = spirit.need('living').needComponent(Skeleton);
  // On its head, which is close to the cards of the modes.
  tap(toWorld(spirit, { x: 0, y: 100 }));
  expect(living.data!.animations[living.animation]?.motion).toBe('joy');
  await run(2);
  expect(living.animation).toBe('idle');
});

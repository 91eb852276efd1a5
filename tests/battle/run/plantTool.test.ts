import { expect, test } from 'vitest';
import { plantTool } from '#src/battle/run/plantTool';
import { playerWorld } from '#tests/player/fixture';

test('the tables are gone through once, also before the runes are there', async () => {
  await playerWorld();
  expect(plantTool()).toBe(plantTool());
});

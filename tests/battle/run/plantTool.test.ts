import { expect, test } from 'vitest';
import { plantTool } from '#src/battle/run/plantTool';
import { playerWorld } from '#tests/player/fixture';

test('the plant tool is built from the tables once, also before the runes are loaded', async () => {
  await playerWorld();
  expect(plantTool()).toBe(plantTool());
});
